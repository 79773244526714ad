/*
 * Supplies a contract's bars from requested pages and from the live feed. History and live share
 * the time of the newest bar: when the feed opens, everything from that time on is requested and
 * told in order before live frames count again. Times are milliseconds here and seconds in
 * requests and records.
 */
import { readFrame } from '@/api'
import type { Bar, BarSource } from '../charts/candles/engine'
import { onFeedOpen, onFrame, subscribe } from '../feed'
import { GetPeriodName } from '../periods'
import { requestBars } from './history'
import type { KlineBar } from './records'

const toBar = ({ idx, open, high, low, close, vol }: KlineBar): Bar => ({
  time: idx * 1000,
  open,
  high,
  low,
  close,
  volume: vol,
})

/** The bars of a contract: history by request, the newest bar live, and after a lost connection what passed meanwhile. */
export function contractBars(symbol: string, period: number | string): BarSource {
  // A period without a name falls back to 15 minutes.
  const channel = `market_e_${symbol.toLowerCase()}_kline_${GetPeriodName(period) ?? '15min'}`
  // Infinity stands for no bar yet; a catch-up then finds nothing to tell.
  let newest = Infinity

  async function history(before?: number): Promise<Bar[]> {
    const bars = await requestBars(channel, before === undefined ? undefined : before / 1000)
    if (!bars) throw new Error(`No history of ${channel}`)
    return bars.map(toBar)
  }

  async function barsSince(time: number): Promise<Bar[]> {
    let bars = await history()
    // Pages are put in front until they reach back to `time`. An empty page means there is nothing
    // older, and without the break the loop would go on asking.
    while (bars[0] && bars[0].time > time) {
      const older = await history(bars[0].time)
      if (!older.length) break
      bars = [...older, ...bars]
    }
    // The bar at `time` itself is included, since it may have changed after it was last told.
    return bars.filter(bar => bar.time >= time)
  }

  return {
    async history(before) {
      const bars = await history(before)
      // Only the latest page sets the mark; an older one would move it back.
      if (before === undefined) newest = bars.at(-1)?.time ?? Infinity
      return bars
    },
    live(listener) {
      let isBehind = false
      let hasEnded = false
      function tell(bar: Bar): void {
        newest = bar.time
        listener(bar)
      }
      /** The live bar waits for those before it, or the chart would have a hole. */
      async function catchUp(): Promise<void> {
        // While this is set, live frames are dropped and another opening of the feed starts no
        // second catch-up.
        isBehind = true
        const missed = await barsSince(newest).catch(() => undefined)
        // Tested before the retry, so that stopping also ends the attempts.
        if (hasEnded) return
        if (!missed) return catchUp()
        isBehind = false
        missed.forEach(tell)
      }
      const stops = [
        subscribe(channel, 'e_aaveusdt'),
        onFeedOpen(() => isBehind || catchUp()),
        onFrame(frame => {
          const bar = frame.channel === channel && !isBehind && readFrame('contractBar', frame.tick)
          if (bar) tell(toBar(bar))
        }),
      ]
      return () => {
        hasEnded = true
        stops.forEach(stop => stop())
      }
    },
  }
}
