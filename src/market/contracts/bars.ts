import type { Bar, BarSource } from '../charts/candles/engine'
import { onFrame, subscribe } from '../feed'
import { GetPeriodName } from '../periods'
import { requestFrame } from '../questions'
import type { KlineBar } from './records'

const toBar = ({ idx, open, high, low, close, vol }: KlineBar): Bar => ({
  time: idx * 1000,
  open,
  high,
  low,
  close,
  volume: vol,
})

/** The bars of a contract: history by request, the newest bar live. */
export function contractBars(symbol: string, period: number | string): BarSource {
  const channel = `market_e_${symbol.toLowerCase()}_kline_${GetPeriodName(period) ?? '15min'}`
  return {
    async history(before) {
      const endIdx = before === undefined ? undefined : before / 1000
      const reply = await requestFrame({ channel, cb_id: '1', endIdx })
      if (!reply) throw new Error(`No history of ${channel}`)
      return ((reply.data ?? []) as KlineBar[]).map(toBar)
    },
    live(listener) {
      const release = subscribe(channel, 'e_aaveusdt')
      const stop = onFrame(frame => {
        if (frame.channel === channel && frame.tick) listener(toBar(frame.tick as KlineBar))
      })
      return () => {
        stop()
        release()
      }
    },
  }
}
