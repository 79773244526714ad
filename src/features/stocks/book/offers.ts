import { fixedText, shortText } from '@/lib/amounts'
import { dec } from '@/lib/decimal'
import type { StockDepth, StockLevel } from '@/market/stocks/records'

export interface Offer {
  /** As it would be ordered. */
  value: string
  price: string
  amount: string
  share: number
}

/** The best levels of both sides, as many as are shown, written with the stock's decimals. */
export function offersOf(book: StockDepth | undefined, count: { sell: number; buy: number }, decimals: number) {
  const [sell, buy] = [book?.asks.slice(0, count.sell) ?? [], book?.bids.slice(0, count.buy) ?? []]
  const largest = Math.max(...[...sell, ...buy].map(({ volume }) => Number(volume)))
  const toOffer = ({ price, volume }: StockLevel): Offer => ({
    value: dec.plain(price) ?? '',
    price: fixedText(price, decimals),
    amount: shortText(volume),
    share: Math.max(0.03, Number(volume) / largest),
  })
  const side = (levels: StockLevel[], length: number) =>
    Array.from({ length }, (_, place) => levels[place] && toOffer(levels[place]))
  return { sell: side(sell, count.sell).toReversed(), buy: side(buy, count.buy) }
}

const total = (levels: StockLevel[]) => dec.sum(levels.map(({ volume }) => volume))

/** How much of all that the book holds is wanted by buyers, in percent. */
export function buyerShare({ bids, asks }: StockDepth): string | undefined {
  const wanted = total(bids)
  return dec.round(dec.mul(dec.div(wanted, dec.add(wanted, total(asks))), 100), 0)
}
