import { dec, type Figure } from '@/lib/decimal'
import type { StockHolding } from './records'

export interface HoldingValue {
  price: Figure
  /** What the shares had cost, and what they are worth at the price. */
  cost?: string
  value?: string
  profit?: string
  /** In percent. */
  rate?: string
}

/** A gain on shares that cost nothing has no rate; the platform calls it so. */
const rateWithoutCost = '99.99'

/** What shares had cost: their average price is rounded, and what was paid had whole cents. */
export const costOf = (avgPrice: Figure, quantity: Figure) => dec.round(dec.mul(avgPrice, quantity), 2)

/** What a holding is worth at a price. Without a price nobody knows. */
export function valueHolding({ avgPrice, holdTotal }: StockHolding, price: Figure): HoldingValue {
  const gain = dec.sub(price, avgPrice)
  const rate = dec.isZero(avgPrice) ? gain && rateWithoutCost : dec.cut(dec.mul(dec.div(gain, avgPrice), 100), 2)
  return {
    price,
    cost: costOf(avgPrice, holdTotal),
    value: dec.mul(price, holdTotal),
    profit: dec.mul(gain, holdTotal),
    rate,
  }
}

/** The same shares may be held twice, once bought with a coupon. */
export const holdingKey = ({ id, symbol, userCouponId = '' }: StockHolding): string => id ?? `${symbol} ${userCouponId}`
