/*
 * Supplies stock charts with bars of an hour and longer, and with the minutes of one trading
 * session. Both sources load their history in one request and answer a question for older bars
 * with an empty list. The first then moves its newest bar with the store's price and loads again
 * once that bar is outdated, so its history has to be loaded before live prices have an effect.
 * The second loads again at a fixed interval while its session runs.
 */
import { watch } from 'vue'
import { $api, serverNow } from '@/api'
import type { StockMarket } from '@/lib/market-calendar'
import { sessionOf } from '@/market/stocks/chart'
import type { TradeSession } from '@/market/stocks/records'
import { useStock } from '@/market/stocks/stock'
import type { Bar, BarSource } from '../candles/engine'
import { sessionAxis, sessionBars } from './session'

export type StockPeriod = 'min60' | 'min240' | 'day' | 'week' | 'month' | 'year'

const hour = 3_600_000
/** Longer bars begin with a day of trade. */
const lengths: Partial<Record<StockPeriod, number>> = { min60: hour, min240: 4 * hour }
/**
 * Milliseconds between two loads of a session, and the least wait before outdated bars are asked
 * for again.
 */
const pause = 15_000
/** The chart itself says what couldn't be had. */
const quietly = { isQuiet: true }

/** Bars of a share. While its market trades the newest one follows the price, and further ones are asked for. */
export function stockBars(symbol: string, period: StockPeriod, chartPeriod: number): BarSource {
  const stock = useStock()
  // Shared by the load, which sets it to the last bar of a reply, and the live watcher, which
  // replaces it at each price.
  let newest: Bar | undefined
  let askedAt = 0

  async function load(): Promise<Bar[]> {
    // Set before the request, so that a failed one also counts for the pause.
    askedAt = Date.now()
    const reply = await $api.marketkline({ symbol, period, chartPeriod, tradeSession: 'Regular' }, quietly)
    if (reply?.code !== 200) throw new Error(`No bars of ${symbol}`)
    const bars = reply.result?.[0]?.items ?? []
    newest = bars.at(-1)
    return bars
  }

  return {
    history: async before => (before ? [] : load()),
    live(listener) {
      let hasEnded = false
      /** A further bar has begun, and a price must not go into the one before. */
      let isBehind = false
      async function catchUp(): Promise<void> {
        // Read before the load, which moves `newest` on. From hour 100, the bars of 100 and 101
        // are told, the former with its final figures.
        const from = newest?.time ?? 0
        const bars = await load().catch(() => undefined)
        // After a failure `isBehind` stays set, and a later price tries again. The listener may
        // also have been stopped during the request.
        if (!bars || hasEnded) return
        isBehind = false
        bars.filter(({ time }) => time >= from).forEach(listener)
      }
      const stop = watch(
        () => [stock.price, stock.marketStatus?.status] as const,
        ([price, status], [, before]) => {
          if (stock.code !== symbol || status !== 'TRADING' || !newest || !price) return
          // A 60-minute bar ends 3,600,000 ms after its time. Periods without a length never end
          // by the clock, only when the status turns to TRADING from another known one.
          isBehind ||= (before && before !== status) || serverNow() >= newest.time + (lengths[period] ?? Infinity)
          if (isBehind) return void (Date.now() - askedAt > pause && catchUp())
          const close = Number(price)
          // A copy, so that the bars already handed out stay as they were.
          newest = { ...newest, close, high: Math.max(newest.high, close), low: Math.min(newest.low, close) }
          listener(newest)
        },
      )
      return () => {
        hasEnded = true
        stop()
      }
    },
  }
}

/** The minutes of a trading session, on an axis that has its first and its last one. */
export function sessionMinutes(symbol: string, market: StockMarket, tradeSession: TradeSession, dayBefore: boolean) {
  const minuteAxis = sessionAxis(market, tradeSession)

  async function load(): Promise<Bar[]> {
    const request = { symbol, period: 'day', tradeSession, preDayTimeLine: dayBefore } as const
    const reply = await $api.stockmarkettimeline(request, quietly)
    if (reply?.code !== 200) throw new Error(`No session of ${symbol}`)
    const { preClose, preMarket, intraday, afterHours } = reply.result?.[0] ?? {}
    // Set on the axis object that the caller already holds. A missing or zero close becomes
    // undefined.
    minuteAxis.previousClose = Number(preClose) || undefined
    // An empty part is still an object, so the choice goes by the number of its records.
    const records = [preMarket, intraday, afterHours].find(part => part?.items.length)?.items ?? []
    return sessionBars(
      records.flatMap(({ time, ...record }) => (time ? { time, ...record } : [])),
      minuteAxis,
    )
  }

  const source: BarSource = {
    history: async before => (before ? [] : load()),
    live(listener) {
      // Starting at 0, the first reply is told whole; later ones from the last known minute on,
      // which may have changed since.
      let newest = 0
      const timer = setInterval(async () => {
        // The day before gets no new minutes, and neither does a session that isn't running.
        if (dayBefore || sessionOf(market, useStock().marketStatus?.status) !== tradeSession) return
        const bars = await load().catch(() => [])
        bars.filter(({ time }) => time >= newest).forEach(listener)
        newest = bars.at(-1)?.time ?? newest
      }, pause)
      return () => clearInterval(timer)
    },
  }
  return { source, minuteAxis }
}
