import { Dice, seedOf } from './dice.ts'
import { type Instrument, instrumentOf } from './instruments.ts'
import { day, minute, quoteAt, type Span, spanOf, tick } from './prices.ts'
import { lastTrade } from './sessions.ts'

/** What a price did in the last 24 hours. */
export function lastDay(code: string, time: number): Span & { change: number } {
  const start = Math.floor((time - day) / minute) * minute
  const span = spanOf(code, start, time + 1)
  if (!span) throw new Error(`${code} had no price yet`)
  return { ...span, change: span.close / span.open - 1 }
}

export interface Trade {
  /** Rises with every trade of an instrument. */
  id: number
  time: number
  price: number
  volume: number
  side: 'BUY' | 'SELL'
}

/** The last so many trades, the newest first. Together they are the volume of the bars. */
export function lastTrades(code: string, count: number, time: number): Trade[] {
  const market = instrumentOf(code)?.market
  const newest = Math.floor((market ? lastTrade(market, time) : time) / tick)
  const trades: Trade[] = []
  // From the old to the new, for so the path is walked fastest.
  for (let id = newest - count + 1; id <= newest; id++) {
    const span = spanOf(code, id * tick, (id + 1) * tick)
    if (!span) continue
    const { open, close, volume } = span
    trades.unshift({ id, time: id * tick, price: close, volume, side: close < open ? 'SELL' : 'BUY' })
  }
  return trades
}

export type Level = [price: number, amount: number]

export interface Book {
  /** The best bid, the highest, comes first. */
  bids: Level[]
  /** The best ask, the lowest, comes first. */
  asks: Level[]
}

/** How long an order at one price stays as it is. */
const patience = 1500

/** Orders on both sides of the last price; with a step above 0 they are put together in tens, hundreds and so on. */
export function bookAt(instrument: Instrument, time: number, levels: number, step = 0): Book {
  const { code, decimals, market, level, turnover } = instrument
  const moment = market ? lastTrade(market, time) : time
  const scale = 10 ** decimals
  const width = 10 ** step
  const last = Math.round(quoteAt(code, moment) * scale)
  const [{ side }] = lastTrades(code, 1, moment)
  // A buyer pays the best ask, a seller gets the best bid.
  const bestBid = Math.floor((side === 'BUY' ? last - 1 : last) / width) * width

  const seed = seedOf(code)
  const usual = ((turnover * 1e6) / level / 100_000) * width ** 0.7
  const sideOf = (best: number, direction: 1 | -1) =>
    Array.from({ length: levels }, (_, index): Level => {
      const price = best + index * width * direction
      const dice = new Dice(seed, price, step, Math.floor(moment / patience + ((price * 0.37) % 1)))
      return [price / scale, usual * (0.05 + 2.4 * dice.next() ** 3) * (1 + index / 20)]
    }).filter(([price]) => price > 0)
  return { bids: sideOf(bestBid, -1), asks: sideOf(bestBid + width, 1) }
}
