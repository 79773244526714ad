import { t, type TextKey } from '@/i18n'
import { amountText } from '@/lib/amounts'
import { dec, type Figure } from '@/lib/decimal'
import type { Side } from '@/market/contracts/records'
import { sharesText } from '@/trading/stocks/figures'
import {
  buyableShares,
  type Costs,
  costsOf,
  currencyOf,
  fromDollars,
  isUnsellable,
  isWholeLots,
  leastMoney,
  sellableShares,
  sharesBoughtFor,
  sharesSoldFor,
  type Units,
} from '@/trading/stocks/ordering'

/** What the user has entered. */
export interface Entry {
  side: Side
  isLimit: boolean
  /** Of a limit order. */
  price: string
  /** Counts money instead of shares. */
  byAmount: boolean
  amount: string
  /** The slider stands at its end: all that can be sold is sold, whatever it is worth by then. */
  sellsAll?: boolean
}

/** What an order is held to. A figure that is unknown is missing, and then the platform alone decides about it. */
export interface Terms extends Units {
  /** Decimals of a price. */
  decimals: number
  last?: Figure
  /** What the account holds that pays, and what trial funds pay beside it. */
  cash?: string
  gift?: string
  /** Shares that are free, and those that open orders are about to sell. */
  held?: Figure
  bound?: Figure
  /** The largest single orders, in US dollars. */
  mostBought?: Figure
  mostSold?: Figure
  /** What a purchase of exactly the entered shares would be charged. */
  fees?: string
}

export interface Problem {
  key: TextKey
  params?: Record<string, string>
}

/** The price by which an order is sized; nothing while it is unknown or missing. */
export function priceOf({ isLimit, price }: Entry, { last }: Pick<Terms, 'last'>): string | undefined {
  const chosen = dec.plain(isLimit ? price : last)
  return dec.isPositive(chosen) ? chosen : undefined
}

export const buyable = (entry: Entry, terms: Terms): string | undefined =>
  buyableShares(terms, terms.cash, priceOf(entry, terms), fromDollars(terms.market, terms.mostBought))

export const sellable = (entry: Entry, terms: Terms): string | undefined =>
  sellableShares(terms, terms.held, priceOf(entry, terms), fromDollars(terms.market, terms.mostSold))

const isMore = (a: Figure, b: Figure) => dec.compare(a, b) === 1
const isLess = (a: Figure, b: Figure) => dec.compare(a, b) === -1

/** The money doesn't reach for one trading unit. */
export function isBelowOneLot(entry: Entry, terms: Terms): boolean {
  const { worth, fees } = costsOf(terms, 'BUY', terms.lot, priceOf(entry, terms)) ?? {}
  const isAsked = entry.side === 'BUY' && !entry.byAmount && dec.isPositive(terms.cash)
  return isAsked && isLess(dec.add(terms.cash, terms.gift ?? 0), dec.add(worth, fees))
}

/** A purchase needs more than the account holds. The platform decides whether it takes it. */
export function isShort(entry: Entry, terms: Terms): boolean {
  const { side, isLimit, byAmount, amount } = entry
  if (side !== 'BUY') return false
  const cost = byAmount ? amount : dec.mul(dec.mul(amount, priceOf(entry, terms)), isLimit ? '1.05' : 1)
  return isMore(dec.sub(cost, terms.gift ?? 0), terms.cash)
}

export const hasNothingToSell = ({ held, bound }: Terms): boolean => dec.isZero(held) && !dec.isPositive(bound)

function findHoldingProblem({ amount }: Entry, { held, bound }: Terms): Problem | undefined {
  if (!isMore(amount, held)) return undefined
  if (dec.isPositive(bound)) return { key: 'ct.sellQuantityExceedsAvailable' }
  return dec.isPositive(held)
    ? { key: 'ct.sellQuantityExceedsHolding', params: { holdNum: sharesText(held) } }
    : { key: 'ct.noStockToSell' }
}

function findUnitProblem({ side, amount }: Entry, terms: Terms): Problem | undefined {
  const params = { lot: sharesText(terms.lot) }
  if (side === 'SELL' && isLess(terms.held, terms.lot)) return { key: 'stockOrder.onlyRemainder', params }
  if (terms.market === 'HK') {
    return isWholeLots(amount, terms) ? undefined : { key: 'ct.minTradeUnit', params: { lot: amountText(terms.lot) } }
  }
  return isLess(amount, terms.lot) ? { key: 'stockOrder.fewestShares', params } : undefined
}

function findShareLimitProblem(entry: Entry, terms: Terms): Problem | undefined {
  const { market, cash, lot, mostBought, mostSold } = terms
  const isPurchase = entry.side === 'BUY'
  // What can be ordered leaves room for a price that rises before the button is tapped: this is that room.
  const limit = fromDollars(market, isPurchase ? mostBought : mostSold)
  const money = isPurchase ? dec.min(cash, limit ?? cash) : limit
  const most = (isPurchase ? buyable : sellable)(entry, terms)
  if (!isMore(dec.mul(entry.amount, priceOf(entry, terms)), money) || isLess(most, lot)) return undefined
  const key = isPurchase ? 'ct.exceedsSingleBuyLimitShares' : 'ct.exceedsSingleSellLimitShares'
  return { key, params: { maxOrder: sharesText(most) } }
}

function findShareProblem(entry: Entry, terms: Terms): Problem | undefined {
  const holding = entry.side === 'SELL' ? findHoldingProblem(entry, terms) : undefined
  return holding ?? findUnitProblem(entry, terms) ?? findShareLimitProblem(entry, terms)
}

/** So many shares the order is for. An amount of money stands for those that it pays, fees included, or sells. */
export function sharesOf(entry: Entry, terms: Terms): string | undefined {
  const { side, byAmount, amount, sellsAll } = entry
  if (!byAmount) return dec.plain(amount)
  const price = priceOf(entry, terms)
  if (side === 'SELL') return sellsAll ? sellable(entry, terms) : sharesSoldFor(terms, amount, price, terms.held)
  const shares = sharesBoughtFor(terms, amount, price)
  if (!isOrderedInShares(entry, terms) || isShort(entry, terms)) return shares
  return dec.min(shares, buyableShares(terms, dec.add(terms.cash, terms.gift ?? 0), price))
}

/**
 * Where shares come in parts, an amount buys as many as its last cent pays, whatever the price does. Everything else is
 * ordered by the number of shares that the user reads.
 */
export const isOrderedInShares = ({ side, byAmount }: Entry, { market }: Terms): boolean =>
  !byAmount || side === 'SELL' || market === 'HK'

/** A sale would leave shares that can't be sold by themselves. */
export const leavesUnsellable = (entry: Entry, terms: Terms): boolean =>
  entry.side === 'SELL' &&
  dec.isPositive(entry.amount) &&
  isUnsellable(terms, dec.sub(terms.held, sharesOf(entry, terms)), priceOf(entry, terms))

function findMoneyProblem(entry: Entry, terms: Terms): Problem | undefined {
  const { side, amount, sellsAll } = entry
  const { market, held, mostBought, mostSold } = terms
  const symbol = currencyOf(market)
  const price = priceOf(entry, terms)
  const isPurchase = side === 'BUY'
  if (!isPurchase && hasNothingToSell(terms)) return { key: 'ct.noStockToSell' }
  if (!isPurchase && isLess(held, terms.lot)) return findUnitProblem(entry, terms)

  if (isLess(sharesOf(entry, terms), terms.lot)) {
    const least = amountText(leastMoney(terms, side, price))
    return { key: 'amountTooLowWarning', params: { side: t(isPurchase ? '买入' : '卖出'), minAmount: least, symbol } }
  }
  if (sellsAll) return undefined
  const most = fromDollars(market, isPurchase ? mostBought : mostSold)
  if (isMore(amount, most)) {
    const limit = amountText(most)
    return isPurchase
      ? { key: 'ct.exceedsSingleBuyLimitAmount', params: { maxBuyUsdAmount: limit, symbol } }
      : { key: 'ct.exceedsSingleSellLimitAmount', params: { maxSellUsdAmount: limit, symbol } }
  }
  const worth = isPurchase ? undefined : dec.mul(held, price)
  // The price may fall a little after all of them were chosen.
  if (!isMore(amount, dec.mul(worth, '1.01'))) return undefined
  const params = { holdNum: sharesText(held), maxSellValue: amountText(worth, 0), symbol }
  return { key: 'ct.maxSellableAmount', params }
}

export interface Estimate extends Costs {
  /** What a purchase takes from the account, or what a sale brings. */
  total: string | undefined
}

/** What the order comes to by the price of now; nothing while nothing is ordered. */
export function estimate(entry: Entry, terms: Terms): Estimate | undefined {
  const shares = sharesOf(entry, terms)
  const costs = dec.isPositive(shares) ? costsOf(terms, entry.side, shares, priceOf(entry, terms)) : undefined
  if (!costs) return undefined
  const { worth } = costs
  if (entry.side === 'SELL') return { ...costs, total: dec.max(dec.sub(worth, costs.fees), 0) }
  const fees = terms.fees ?? costs.fees
  return { ...costs, fees, total: dec.max(dec.sub(dec.add(worth, fees), terms.gift ?? 0), 0) }
}

/** What keeps the entered quantity or amount from being ordered; nothing while it is empty. */
export function findProblem(entry: Entry, terms: Terms): Problem | undefined {
  if (!dec.isPositive(entry.amount)) return undefined
  return entry.byAmount ? findMoneyProblem(entry, terms) : findShareProblem(entry, terms)
}
