import { dec, type Figure } from '@/lib/decimal'
import { cutShares } from '@/trading/stocks/ordering'
import { buyable, type Entry, priceOf, sellable, type Terms } from './checks'

/** All that the slider's right end stands for, in shares or in money; nothing while it is unknown. */
function whole(entry: Entry, terms: Terms): string | undefined {
  const isPurchase = entry.side === 'BUY'
  if (!entry.byAmount) return isPurchase ? buyable(entry, terms) : sellable(entry, terms)
  return isPurchase ? terms.cash : dec.mul(sellable(entry, terms), priceOf(entry, terms))
}

function allFor(entry: Entry, terms: Terms): string | undefined {
  const all = whole(entry, terms)
  return dec.isZero(all) ? '' : entry.byAmount ? dec.cut(all, 2) : all
}

/** What a place of the slider enters: whole trading units, or whole dollars. Nothing while it can't be said. */
export function amountAt(percent: number, entry: Entry, terms: Terms): string | undefined {
  // All means all, and not what is left of it in whole units.
  if (percent === 100 && entry.side === 'SELL') return allFor(entry, terms)
  const partOf = (figure: Figure) => dec.div(dec.mul(figure, percent), 100)
  const shares = () => cutShares(partOf(entry.side === 'BUY' ? buyable(entry, terms) : sellable(entry, terms)), terms)
  const money = () => (entry.side === 'BUY' ? partOf(terms.cash) : dec.mul(shares(), priceOf(entry, terms)))
  const amount = entry.byAmount ? dec.cut(money(), 0) : shares()
  return dec.isZero(amount) ? '' : amount
}

/** Where the slider stands for what was entered. */
export function placeOf(entry: Entry, terms: Terms): number {
  const percent: Figure = dec.round(dec.div(dec.mul(entry.amount, 100), whole(entry, terms)), 0)
  return Math.min(100, Math.max(0, Number(percent ?? 0)))
}
