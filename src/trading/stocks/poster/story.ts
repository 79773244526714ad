import { dec, type Figure } from '@/lib/decimal'
import { valueHolding } from '../holding-value'
import type { StockCloseFill } from '@/market/stocks/records'
import type { StockHolding, StockOrder } from '../records'

/** What a picture to share can tell of: shares that are held, a position that was just closed, or a filled sale. */
export type StockResult =
  | { kind: 'holding'; record: StockHolding }
  | { kind: 'closed'; record: StockCloseFill }
  | { kind: 'sale'; record: StockOrder }

export interface StockStory {
  market: string
  symbol: string
  /** In English and in Chinese, as far as they are known. */
  names: { en?: string; zh?: string }
  isSold: boolean
  /** Of a share: now, or when it was sold. */
  price: Figure
  cost: Figure
  /** Unknown unless all that it is made of is known. */
  profit: Figure
  /** In percent, of shares that are still held. */
  rate?: Figure
}

export function tellStory({ kind, record }: StockResult): StockStory {
  const { market, symbol } = record
  if (kind === 'closed') {
    const { sellAvgPrice: price, buyAvgPrice: cost, quantity, usName, cnyName } = record
    const profit = dec.mul(dec.sub(price, cost), quantity)
    return { market, symbol, names: { en: usName, zh: cnyName }, isSold: true, price, cost, profit }
  }
  const names = { en: record.symbolName, zh: record.symbolName }
  if (kind === 'sale') {
    const { avgPrice: price, holdAvgPrice: cost, filledQuantity } = record
    const profit = dec.mul(dec.sub(price, cost), filledQuantity)
    return { market, symbol, names, isSold: true, price, cost, profit }
  }
  const { price, profit, rate } = valueHolding(record, record.lastPrice)
  return { market, symbol, names, isSold: false, price, cost: record.avgPrice, profit, rate }
}

/** A sale whose shares had no known cost has no profit to show around. */
export const isWorthSharing = (result: StockResult): boolean => tellStory(result).profit !== undefined
