/*
 * Tests prices without a server, at fixed moments. Single quotes are held against bars of several
 * lengths, and a price is followed through being set, frozen and released. Such changes are kept
 * inside the module and not in a world, so everything is reset before each test.
 */
import { beforeEach, describe, expect, it } from 'vitest'
import {
  type Bar,
  bars,
  day,
  freeze,
  hour,
  lastBars,
  minute,
  priceAt,
  quoteAt,
  rate,
  release,
  resetPrices,
  setPrice,
} from './prices.ts'

const now = Date.UTC(2026, 2, 4, 15, 47, 23, 250) // a Wednesday; New York trades

beforeEach(resetPrices)

const highest = (list: Bar[]) => Math.max(...list.map(({ high }) => high))
const lowest = (list: Bar[]) => Math.min(...list.map(({ low }) => low))

describe('prices', () => {
  it.each(['BTC', 'PEPE', 'TSLA', '00700', 'EUR'])('of %s end the live bar of every period', code => {
    // At 15:47 UTC Hong Kong is closed, so its share is asked at 06:10 UTC, which is 14:10 there.
    const moment = code === '00700' ? Date.UTC(2026, 2, 4, 6, 10) : now
    for (const period of [minute, 15 * minute, hour, 4 * hour, day, 'week', 'month', 'year'] as const) {
      const [live] = lastBars(code, period, 1, moment)
      expect(live.close, String(period)).toBe(quoteAt(code, moment))
    }
  })

  it('stay as they were when live bars become history', () => {
    const start = Math.floor(now / minute) * minute
    const seen: number[] = []
    // Walks through the minute in its 120 ticks of 500 ms. The live bar may only know the quotes
    // seen so far, so a high that is still to come must not show early.
    for (let time = start; time < start + minute; time += 500) {
      seen.push(quoteAt('ETH', time))
      const [live] = bars('ETH', minute, time, time)
      expect([live.high, live.low]).toEqual([Math.max(live.open, ...seen), Math.min(live.open, ...seen)])
    }
    // Asked again over a wide range, the same minute must have kept its extremes and closed at its
    // last tick.
    const [past] = bars('ETH', minute, start, start + 9 * day)
    expect(past).toMatchObject({ time: start, high: Math.max(past.open, ...seen), close: seen.at(-1) })
  })

  // Coins trade all week, shares on five days. A New York session of six and a half hours gives
  // seven hourly bars, one of them partial.
  it.each([
    ['BTC', 'week', day, 7],
    ['BTC', day, 4 * hour, 6],
    ['BTC', hour, minute, 60],
    ['TSLA', 'week', day, 5],
    ['TSLA', day, hour, 7],
    ['00700', day, hour, 6],
  ] as const)('of %s add up: a bar of %s is made of those of %s', (code, long, short, count) => {
    // Of the last two bars the first is complete. Its parts reach up to a millisecond before the
    // next bar starts.
    const [whole] = lastBars(code, long, 2, now)
    const [next] = lastBars(code, long, 1, now)
    const parts = bars(code, short, whole.time, next.time - 1)
    expect(parts).toHaveLength(count)
    expect(whole).toMatchObject({
      time: parts[0].time,
      open: parts[0].open,
      high: highest(parts),
      low: lowest(parts),
      close: parts.at(-1)?.close,
    })
    // Volumes are sums of fractions, so they agree only up to rounding.
    expect(whole.volume).toBeCloseTo(
      parts.reduce((sum, { volume }) => sum + volume, 0),
      1,
    )
  })

  it('give one rate in both directions, and the pegged one exactly', () => {
    expect(rate('USD', 'HKD', now)).toBe(7.8)
    expect(rate('BTC', 'HKD', now)).toBeCloseTo(priceAt('BTC', now) * 7.8, 4)
    expect(rate('EUR', 'ETH', now) * rate('ETH', 'EUR', now)).toBeCloseTo(1, 9)
    // The quote is in Hong Kong dollars, while priceAt answers in US dollars.
    expect(priceAt('00700.HK', now)).toBeCloseTo(quoteAt('00700', now) / 7.8, 9)
  })

  it('of shares rest while the market is closed', () => {
    const friday = Date.UTC(2026, 2, 6, 21, 0) // 16:00 in New York
    // Right after the close the price still moves; only the weekend brings it to rest.
    const trading = [quoteAt('AAPL', friday), quoteAt('AAPL', friday + hour)]
    expect(trading[0]).not.toBe(trading[1])
    // These moments lie on Saturday and Sunday.
    expect(quoteAt('AAPL', friday + 20 * hour)).toBe(quoteAt('AAPL', friday + 50 * hour))
    expect(bars('AAPL', hour, friday, friday + 2 * day)).toEqual([])
  })

  it('can be set, stopped and let go, and leave the past alone', () => {
    const before = bars('BTC', hour, now - day, now - hour)
    setPrice('BTC', 50_000, now)
    expect(quoteAt('BTC', now)).toBe(50_000)
    expect(lastBars('BTC', day, 1, now)[0]).toMatchObject({ low: 50_000, close: 50_000 })
    // Setting a price doesn't hold it; it moves on from there.
    expect(quoteAt('BTC', now + minute)).not.toBe(50_000)
    freeze(now + minute)
    const stopped = quoteAt('BTC', now + minute)
    expect(quoteAt('BTC', now + day)).toBe(stopped)
    setPrice('BTC', 61_000, now + day)
    expect(quoteAt('BTC', now + 2 * day)).toBe(61_000)
    release(now + 2 * day)
    // Release continues from the price that stood, without jumping back to where it would have
    // been.
    expect(quoteAt('BTC', now + 2 * day)).toBe(61_000)
    expect(quoteAt('BTC', now + 2 * day + minute)).not.toBe(61_000)
    expect(bars('BTC', hour, now - day, now - hour)).toEqual(before)
  })
})
