import { defineStore } from 'pinia'
import { computed, ref, watch } from 'vue'
import { useContract } from '@/market/contracts/contract'
import type { MarketTickerMap } from './contracts/records'

/** What a coin costs in dollars now and cost a day ago, and how it went in between. */
export interface Ticker {
  open: number
  close: number
  closes: number[]
}

type Point = number | { close: number }

/** The feed's prices by coin code: "b2c2_btcusd" speaks of BTC. */
export function readTickers(map: MarketTickerMap): Record<string, Ticker> {
  const tickers: Record<string, Ticker> = {}
  for (const [key, { open, close, kline }] of Object.entries(map)) {
    const code = /^b2c2_(.+)usd$/i.exec(key)?.[1]?.toUpperCase()
    if (!code || !close) continue
    const points = kline as Point[]
    tickers[code] = {
      open,
      close,
      closes: points.map(point => Number(typeof point === 'object' ? point.close : point)),
    }
  }
  return tickers
}

/** The change since a day ago in percent; unknown without a price of then. */
export const changeOf = ({ open, close }: Pick<Ticker, 'open' | 'close'>): number | undefined =>
  open > 0 ? ((close - open) / open) * 100 : undefined

/** Live prices of coins, read once for all who show them. */
export const useTickers = defineStore('tickers', () => {
  const contract = useContract()
  const byCoin = computed(() => readTickers(contract.tickers))
  /** When they arrived. */
  const time = ref(0)
  watch(
    () => contract.tickers,
    () => (time.value = Date.now()),
    { flush: 'sync' },
  )
  return { byCoin, time }
})
