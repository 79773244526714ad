/*
 * Brings a stock's order book into the shape that the trading book takes: bids become buy, asks
 * become sell, and volume becomes amount. Without a book both sides are empty lists.
 */
import { fixedText, shortText } from '@/lib/amounts'
import type { StockDepth, StockLevel } from '@/market/stocks/records'
import type { Levels, Writing } from '@/trading/book/offers'

const toLevel = ({ price, volume }: StockLevel) => ({ price, amount: volume })

export const levelsOf = (book: StockDepth | undefined): Levels => ({
  buy: book?.bids.map(toLevel) ?? [],
  sell: book?.asks.map(toLevel) ?? [],
})

export const writing = (decimals: number): Writing => ({
  price: price => fixedText(price, decimals),
  amount: ({ amount }) => shortText(amount),
})
