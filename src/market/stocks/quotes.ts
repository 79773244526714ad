import { dec, type Figure } from '@/lib/decimal'
import type { StockDepth, StockLevel, StockQuote, StockQuoteRow } from './records'

/** What the platform pushes carries its time under one of several names, in seconds or milliseconds. */
export interface Dated {
  timestamp?: Figure
  latestPriceTimestamp?: Figure
  bidTimestamp?: Figure
  askTimestamp?: Figure
  mi?: { t?: Figure }
}

const longestDelay = 30_000

/** Whether a price was told just now by the platform's own clock. One without a time counts as new. */
export function isFresh(record: Dated, now: number): boolean {
  const told =
    record.timestamp ?? record.latestPriceTimestamp ?? record.bidTimestamp ?? record.askTimestamp ?? record.mi?.t
  const time = told === undefined || told === null || told === '' ? Number.NaN : Number(told)
  if (!Number.isFinite(time)) return true
  return Math.abs(now - (time < 1e10 ? time * 1000 : time)) <= longestDelay
}

/** Before and after the regular hours a share has a price and a close of its own; both come from the same hours. */
export function readQuote(row: StockQuoteRow): StockQuote {
  const { hourTrading, ...quote } = row
  const extended = /pre|post/i.test(hourTrading?.tag ?? '') ? hourTrading : undefined
  const pick = (field: 'latestPrice' | 'preClose') => [extended?.[field], row[field]].find(dec.isPositive)
  return { ...quote, latestPrice: pick('latestPrice'), preClose: pick('preClose') }
}

interface Columns {
  price?: Figure[]
  volume?: Figure[]
}

/** The order book as it is pushed: prices and amounts in columns. */
export function readColumns({ bid, ask }: { bid?: Columns; ask?: Columns }): StockDepth {
  const toLevels = ({ price = [], volume = [] }: Columns = {}) =>
    price.map((price, index) => ({ price, volume: volume[index] }))
  return readDepth({ bids: toLevels(bid), asks: toLevels(ask) })
}

/** The best price first on both sides, without empty levels. */
export function readDepth({ bids, asks }: Partial<StockDepth>): StockDepth {
  const side = (levels: StockLevel[] = [], best: 1 | -1) =>
    levels
      .filter(({ price, volume }) => dec.isPositive(price) && dec.isPositive(volume))
      .toSorted((a, b) => best * (dec.compare(a.price, b.price) ?? 0))
  return { bids: side(bids, -1), asks: side(asks, 1) }
}

/** A book that lies around the price, or within a hundredth of it. Any other one belongs to another moment. */
export function isNearPrice({ bids, asks }: StockDepth, price: Figure): boolean {
  const [bid, ask] = [bids[0]?.price, asks[0]?.price]
  if (!dec.isPositive(bid) || !dec.isPositive(ask)) return false
  if (!dec.isPositive(price)) return true
  if (dec.isAtLeast(price, bid) && dec.isAtLeast(ask, price)) return true
  const [low, high] = [dec.mul(price, '0.99'), dec.mul(price, '1.01')]
  return [bid, ask].every(level => dec.isAtLeast(level, low) && dec.isAtLeast(high, level))
}
