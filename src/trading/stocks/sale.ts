import type { TextKey } from '@/i18n'
import { dec, type Figure } from '@/lib/decimal'
import { formatTimestampShort } from '@/lib/times'
import type { StockCloseInfo, StockHolding, StockOrderRequest } from './records'

/** Above so many shares the user is asked once more: the market's price may give way. */
const manyShares = 1000

export const needsSecondLook = ({ quantity }: Pick<StockOrderRequest, 'quantity'>): boolean =>
  dec.compare(quantity, manyShares) === 1

/** Shares in the United States come in parts. What is held can always be sold to its last digit. */
export function sharesDecimals({ holdTotal, market }: Pick<StockHolding, 'holdTotal' | 'market'>): number {
  const held = dec.plain(holdTotal)?.split('.')[1]?.length ?? 0
  return Math.max(held, market === 'HK' ? 0 : 5)
}

/** The key of what is wrong with the entered number of shares. */
export function findProblem({ holdTotal }: StockHolding, shares: string): TextKey | undefined {
  if (!shares) return undefined
  if (!dec.isPositive(shares)) return 'stocks.enterShares'
  return dec.compare(shares, holdTotal) === 1 ? 'stocks.moreThanHeld' : undefined
}

/** Sells at the market's price. Nothing while the number of shares is missing or wrong. */
export function createSale(holding: StockHolding, shares: string): StockOrderRequest | undefined {
  const quantity = dec.plain(shares)
  if (!quantity || !dec.isPositive(quantity) || findProblem(holding, quantity)) return undefined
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
  const cancels = Number(info.orderCancel) === 1
  if (isTrading) return cancels ? 'ct.cancelOrderAndClose' : 'ct.closeImmediately'
  return cancels ? 'ct.cancelOrderAndCloseAfterOpen' : 'ct.closeAfterOpen'
}

/** When the market of some shares opens next: by the phone's clock, or as the platform writes it. */
export function openingText(market: string, openTime: Figure, info: StockCloseInfo): string {
  if (dec.isPositive(openTime)) return formatTimestampShort(openTime).slice(0, -3)
  return (market === 'HK' ? info.nextTradeTimeHk : info.nextTradeTimeUs) || '--'
}

/** A part of a holding's figure, for so many of its shares. */
export const shareOfHolding = (figure: Figure, { holdTotal }: StockHolding, shares: Figure): string | undefined =>
  dec.round(dec.div(dec.mul(figure, shares), holdTotal), 4)
