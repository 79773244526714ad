/*
 * Works out what the app shows of a share: quote, company figures, order book, trades, minutes and
 * bars. Prices come from prices.ts and hours from sessions.ts; this code joins the two, choosing
 * the session or day that counts at a given time and then asking for the prices within it. The
 * time is always passed in, and nothing is stored between calls. Daily figures go through
 * latestDay, and those of one session through latestHours.
 */
import type { StockMarket } from '../../src/lib/market-calendar.ts'
import { companyOf } from './companies.ts'
import { Dice, seedOf } from './dice.ts'
import { bookAt, lastTrades } from './figures.ts'
import { type Instrument, instrumentOf, instruments } from './instruments.ts'
import { type Bar, bars, day, lastBars, minute, quoteAt, spanOf } from './prices.ts'
import { dateAt, type Hours, hoursOf, lastTrade, latestDate, statusAt, type TradeSession } from './sessions.ts'

/** A share, a fund or an index: whatever has a market with opening hours. */
export type Share = Instrument & { market: StockMarket }

const isShare = (instrument: Instrument | undefined): instrument is Share => instrument?.market !== undefined

/**
 * Finds indices as well; tradedShares is the one that leaves them out.
 */
export const shareOf = (code: string): Share | undefined => {
  const instrument = instrumentOf(code)
  return isShare(instrument) ? instrument : undefined
}

/** What can be bought: indices cannot. */
export const tradedShares = (market?: StockMarket): Share[] =>
  instruments
    .filter(isShare)
    .filter(share => share.kind === 'share' && (!market || share.market === market))
    .sort((a, b) => valueOfTurnover(b) - valueOfTurnover(a))

/**
 * Brings Hong Kong dollars to the scale of US dollars so that both markets share one ranking: 780
 * counts as 100. The rate is fixed, so the order does not shift with time.
 */
const valueOfTurnover = ({ turnover, quote }: Instrument) => (quote === 'HKD' ? turnover / 7.8 : turnover)

/** The latest regular day, which may still be going on, and the close before it. */
export function latestDay({ code }: Share, time: number): Bar & { preClose: number; change: number } {
  // The bars come oldest first. Before the opening there is no bar of today yet, so these are the
  // two trading days before. At least two daily bars must exist by then.
  const [before, latest] = lastBars(code, day, 2, time)
  return { ...latest, preClose: before.close, change: latest.close / before.close - 1 }
}

/** A price as it is shown. */
export const asText = (price: number, { decimals }: Instrument): string => price.toFixed(Math.max(2, decimals))

const tags = { PreMarket: 'PreMarket', Regular: 'Regular', AfterHours: 'PostMarket' }

/**
 * While the market is closed, the session that ended last still counts: on a Saturday that is
 * Friday's AfterHours in New York. lastTrade stays a millisecond before the close, so the moment
 * lies within its hours.
 */
function sessionAt(market: StockMarket, time: number): TradeSession {
  const moment = lastTrade(market, time)
  const hours = hoursOf(market, dateAt(market, moment)).find(({ from, to }) => from <= moment && moment < to)
  return hours?.session ?? 'Regular'
}

/** The quote of a share with its extended hours. */
export function shareQuote(share: Share, time: number) {
  const { code, kind, market } = share
  const { open, high, low, close, volume, preClose } = latestDay(share, time)
  const tag = kind === 'index' ? 'Regular' : tags[sessionAt(market, time)]
  // Outside regular hours the price is measured against the latest regular close. With closes of
  // 100 and 102 and 103 paid after hours, the quote says 102 against 100 and this part 103 against
  // 102.
  const hourTrading =
    tag === 'Regular'
      ? { tag, latestPrice: asText(close, share), preClose: asText(preClose, share) }
      : { tag, latestPrice: asText(quoteAt(code, time), share), preClose: asText(close, share) }
  return {
    symbol: code,
    latestPrice: asText(close, share),
    preClose: asText(preClose, share),
    open: asText(open, share),
    close: asText(close, share),
    high: asText(high, share),
    low: asText(low, share),
    volume: Math.round(volume),
    amount: Math.round(volume * close),
    turnover: Math.round(volume * close),
    hourTrading,
    hourTradingTag: tag,
    marketStatus: statusAt(market, time),
  }
}

export function companyFigures(share: Share, time: number) {
  const { volume, close } = latestDay(share, time)
  const { shares, earnings } = companyOf(share.code)
  // The live week is among the 52, so a new high or low shows at once.
  const year = lastBars(share.code, 'week', 52, time)
  return {
    market: share.market,
    volume: Math.round(volume),
    amount: Math.round(volume * close),
    turnoverRate: volume / shares,
    marketValue: Math.round(shares * close),
    week52High: Math.max(...year.map(({ high }) => high)),
    week52Low: Math.min(...year.map(({ low }) => low)),
    halfYearHolderNumsRatio: Number((new Dice(seedOf(share.code)).sway() * 0.06).toFixed(4)),
    peTTM: earnings,
  }
}

/** Shares are bought in lots in Hong Kong, singly in New York. */
export const lotOf = ({ market }: Share): number => (market === 'HK' ? 100 : 1)

export function shareBook(share: Share, time: number, levels = 15) {
  const lot = lotOf(share)
  const { bids, asks } = bookAt(share, time, levels)
  // Rounds to whole lots, but never to none: with lots of 100, an amount of 250 becomes 300 and
  // one of 20 becomes 100.
  const toRows = (side: typeof bids) =>
    side.map(([price, amount]) => ({ price, volume: Math.max(1, Math.round(amount / lot)) * lot }))
  return { bids: toRows(bids), asks: toRows(asks) }
}

/** The trades of the latest session of that kind. */
export function shareTrades({ code, market }: Share, session: TradeSession, time: number) {
  const hours = latestHours(market, session, time, false)
  if (!hours) return []
  // The close itself is outside the session, hence the millisecond less. Trades from before the
  // opening are dropped next, so there may be fewer than 60.
  return lastTrades(code, 60, Math.min(time, hours.to - 1))
    .filter(trade => trade.time >= hours.from)
    .map(({ time, price, volume }) => ({ time, price, volume: Math.max(1, Math.round(volume)) }))
}

/** A session's hours, from its first opening to its last close; the break of Hong Kong's market lies within. */
function latestHours(market: StockMarket, session: TradeSession, time: number, finished: boolean): Hours | undefined {
  // Hong Kong has no extended hours here, and latestDate would go back day after day without
  // finding any.
  if (market === 'HK' && session !== 'Regular') return undefined
  const isRunning = ({ from, to }: Hours) => from <= time && time < to
  const date = latestDate(market, time, hours => hours.session === session)
  const today = hoursOf(market, date).filter(hours => hours.session === session)
  // A running session is passed over by searching again from just before its opening. During the
  // midday break nothing runs, so that day's morning counts.
  if (finished && today.some(isRunning)) return latestHours(market, session, today[0].from - 1, false)
  // The end may lie in the future, so callers must cap it with the present time.
  return { session, from: today[0].from, to: today[today.length - 1].to }
}

const parts = { PreMarket: 'preMarket', Regular: 'intraday', AfterHours: 'afterHours' }

/**
 * The minutes of the latest session of that kind. With `finished` it is the latest that is over or rests, which the
 * app asks for while there is nothing of today to show.
 */
export function timeline(share: Share, session: TradeSession, time: number, finished: boolean, most = Infinity) {
  const { code, market } = share
  const hours = latestHours(market, session, time, finished)
  if (!hours) return { symbol: code, preClose: latestDay(share, time).preClose, [parts[session]]: { items: [] } }
  // The last regular close before the session: the previous day's for regular hours, the same
  // day's for AfterHours.
  const [{ close: preClose }] = lastBars(code, day, 1, hours.from - 1)
  return { symbol: code, preClose, [parts[session]]: { items: thin(minutesOf(share, hours, time), most) } }
}

function minutesOf({ code, market, decimals }: Share, { session, from, to }: Hours, time: number) {
  // Both sums run on through the midday break, so avgPrice is weighted over the whole session: 100
  // units at 10 and 300 at 11 give 10.75.
  let volumes = 0
  let amounts = 0
  // The given hours span the break, so the single stretches are looked up again; spanOf ignores
  // opening hours and would fill the break with prices.
  const open = hoursOf(market, dateAt(market, from)).filter(hours => hours.session === session)
  return open.flatMap(hours => {
    const items = []
    // The end is exclusive, so adding one millisecond lets the running minute in even when it
    // starts right now.
    for (let start = hours.from; start < Math.min(hours.to, to, time + 1); start += minute) {
      const span = spanOf(code, start, Math.min(start + minute, time + 1))
      if (!span) continue
      volumes += span.volume
      amounts += span.volume * span.close
      const avgPrice = Number((amounts / volumes).toFixed(decimals + 1))
      items.push({ time: start, price: span.close, volume: Math.round(span.volume), avgPrice })
    }
    return items
  })
}

/** Every so many rows, the last one always among them. */
function thin<Row>(rows: Row[], most: number): Row[] {
  // With 390 rows and at most 100 wanted the step is 4, which leaves 98. Counting from the end is
  // what keeps the newest row.
  const every = Math.max(1, Math.ceil(rows.length / most))
  return rows.filter((_, index) => (rows.length - 1 - index) % every === 0)
}

const periods = { min60: 60 * minute, min240: 240 * minute, day, week: 'week', month: 'month', year: 'year' } as const

export function shareBars({ code }: Share, period: string, time: number): Bar[] {
  const known = periods[period as keyof typeof periods]
  if (!known) return []
  // Years go back to the beginning, as bars raises the 0 to the first moment there is; other
  // periods stop at 1000 bars.
  return known === 'year' ? bars(code, known, 0, time) : lastBars(code, known, 1000, time)
}
