import { serverNow } from '@/api'
import type { TextKey } from '@/i18n'
import { dec, type Figure } from '@/lib/decimal'
import type { StockMarket } from '@/lib/market-calendar'
import { marketBell, openingText } from '@/market/stocks/hours'
import type { StockMarketStatus } from '@/market/stocks/records'
import { couponOf } from './coupon'
import { isUnsellable, isWholeLots } from './ordering'
import type { StockCloseInfo, StockHolding, StockOrderRequest } from './records'

/** Above so many shares the user is asked once more: the market's price may give way. */
const manyShares = 1000

export const needsSecondLook = ({ quantity }: Pick<StockOrderRequest, 'quantity'>): boolean =>
  dec.compare(quantity, manyShares) === 1

/** So many are traded at a time, and what one costs; unknown when absent. */
export interface Trade {
  lot?: string
  price?: Figure
}

/**
 * The key of what is wrong with the entered number of shares. Where they are traded in lots, whole ones are sold, or all
 * that is held; while `lot` isn't known, the platform alone decides about it. Of a coupon's shares no rest is left that
 * nobody can sell, for then the coupon never ends.
 */
export function findProblem(holding: StockHolding, shares: string, { lot, price }: Trade = {}): TextKey | undefined {
  const { holdTotal } = holding
  if (!shares) return undefined
  if (!dec.isPositive(shares)) return 'stocks.enterShares'
  const order = dec.compare(shares, holdTotal)
  if (order === 1) return 'stocks.moreThanHeld'
  if (order === 0) return undefined
  if (lot && !isWholeLots(shares, { lot })) return 'stocks.wholeLots'
  return couponOf(holding) && isUnsellable(holding, dec.sub(holdTotal, shares), price) ? 'stocks.couponRest' : undefined
}

/** Sells at the market's price. Nothing while the number of shares is missing or wrong. */
export function createSale(holding: StockHolding, shares: string, trade?: Trade): StockOrderRequest | undefined {
  const quantity = dec.plain(shares)
  if (!quantity || !dec.isPositive(quantity) || findProblem(holding, quantity, trade)) return undefined
  const { market, symbol, userCouponId } = holding
  return {
    market,
    symbol,
    isClosePosition: true,
    orderType: 'MKT',
    actionType: 'SELL',
    orderingMethod: 'byQuantity',
    quantity,
    ...(userCouponId ? { sellUserCouponId: userCouponId } : {}),
  }
}

/** Shares that the platform gave away. */
export const isGift = ({ coupon, userCouponType }: StockHolding): boolean =>
  coupon?.type === 'STOCK' || userCouponType === 'STOCK'

/** What the platform expects of a sale of so many shares. */
export interface SalePreview {
  shares: string
  isTrading: boolean
  /** When its market opens next. */
  opens: string
  info: StockCloseInfo
}

/** Keys of what the button says. */
export function saleButton({ isTrading, info }: Pick<SalePreview, 'isTrading' | 'info'>): TextKey {
  const cancels = info.orderCancel === 1
  if (isTrading) return cancels ? 'ct.cancelOrderAndClose' : 'ct.closeImmediately'
  return cancels ? 'ct.cancelOrderAndCloseAfterOpen' : 'ct.closeAfterOpen'
}

/** When the market of some shares opens next: by the phone's clock, or as the platform writes it. */
export function opensAt(market: StockMarket, told: StockMarketStatus | undefined, info: StockCloseInfo): string {
  const { isOpen, time } = marketBell(market, serverNow(), told)
  if (time && !isOpen) return openingText(time)
  return (market === 'HK' ? info.nextTradeTimeHk : info.nextTradeTimeUs) || '--'
}
