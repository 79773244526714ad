import type { TextKey } from '@/i18n'
import { dec } from '@/lib/decimal'
import type { StockMarket } from '@/lib/market-calendar'
import type { StockOrderRequest } from '@/trading/stocks/records'
import type { PaySource } from '@/money/bank/pay-sources'
import type { OrderCoupon } from '@/money/coupons/order-coupon'
import { type Entry, findProblem, isOrderedInShares, priceOf, sharesOf, type Terms } from './checks'

/** What has arrived about the stock on screen and from its market. */
export interface Known {
  isLive: boolean
  hasRule: boolean
}

/** The key of what the order still waits for: everything it is sized by must belong to the stock on screen. */
export function findMissing(entry: Entry, terms: Terms, { isLive, hasRule }: Known): TextKey | undefined {
  if (!isLive) return 'stockOrder.waitsForLine'
  if (!hasRule) return 'stockOrder.waitsForRule'
  if (!dec.isPositive(terms.last)) return 'stockOrder.waitsForPrice'
  if (!priceOf(entry, terms)) return 'stockOrder.waitsForLimit'
  const means = entry.side === 'BUY' ? terms.cash : terms.held
  return dec.plain(means) === undefined ? 'stockOrder.waitsForBalance' : undefined
}

export interface Choices {
  stock: { code: string; market: string }
  isForToday: boolean
  /** The account on screen. */
  payer?: Pick<PaySource, 'type' | 'id'>
  coupon?: Pick<OrderCoupon, 'id'>
}

const isMarket = (market: string): market is StockMarket => market === 'US' || market === 'HK'

/** Nothing while something is missing or wrong. */
export function createOrder(entry: Entry, terms: Terms, choices: Choices): StockOrderRequest | undefined {
  const { side, isLimit } = entry
  const { stock, isForToday, payer, coupon } = choices
  const [price, amount] = [priceOf(entry, terms), dec.plain(entry.amount)]
  if (!isMarket(stock.market) || !price || !amount || !dec.isPositive(amount) || findProblem(entry, terms)) {
    return undefined
  }
  const quantity = sharesOf(entry, terms)
  const isPurchase = side === 'BUY'
  if (!quantity || (isPurchase && !payer)) return undefined
  return {
    market: stock.market,
    symbol: stock.code,
    timeInForce: isForToday ? 'DAY' : 'GTC',
    orderType: isLimit ? 'LMT' : 'MKT',
    actionType: side,
    ...(isOrderedInShares(entry, terms)
      ? { orderingMethod: 'byQuantity', quantity }
      : { orderingMethod: 'byAmount', amount }),
    ...(isLimit && { limitPrice: price }),
    ...(isPurchase && { payType: payer?.type }),
    ...(isPurchase && payer?.type === 'BANK' && { accountId: payer.id }),
    ...(isPurchase && coupon && { userCouponId: coupon.id }),
  }
}

/** A message such as "Title, what to do" in its two parts. */
export function splitNotice(message: string): { title: string; desc: string } {
  const [, title = message, desc = ''] = /^([^,，]*)[,，]([^]*)$/.exec(message) ?? []
  return { title: title.trim(), desc: desc.trim() }
}
