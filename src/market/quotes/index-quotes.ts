import { computed } from 'vue'
import { $api } from '@/api'
import { onPullDown } from '@/host/page'
import type { TextKey } from '@/i18n'
import { useLoaded } from '@/kit/loaded'
import { fixedText } from '@/lib/amounts'
import { dec } from '@/lib/decimal'
import type { StockMarket } from '@/lib/market-calendar'
import type { Timeline } from '../stocks/records'
import type { Quote } from './quotes'

export interface MarketIndex {
  symbol: string
  title: TextKey
  market: StockMarket
}

export const marketIndexes: MarketIndex[] = [
  { symbol: '.DJI', title: 'market.stock.dji', market: 'US' },
  { symbol: '.IXIC', title: 'market.stock.nasdaq', market: 'US' },
  { symbol: 'HSI', title: 'market.stock.hsi', market: 'HK' },
]

/** A line of fewer prices ends before the card's edge. */
const fullLine = 11

/** An index as the day went. Before the first trade its line is flat and its price unknown. */
export function toIndexQuote({ symbol, title }: MarketIndex, timeline?: Timeline): Quote {
  const before = timeline?.preClose
  const prices = (timeline?.intraday?.items ?? []).map(({ price }) => Number(price))
  const last = prices.at(-1)
  const change = dec.div(dec.sub(last, before), before)
  const flat = Number(before) || 100
  return {
    code: symbol,
    title,
    price: fixedText(last),
    change: change === undefined ? undefined : Number(change) * 100,
    prices: prices.length ? prices : Array<number>(fullLine).fill(flat),
  }
}

const day = { period: 'day', tradeSession: 'Regular', totalLine: 100, isFilterLine: true } as const

/** Nothing until something is known of each; one that can't be had reads "--" until it comes. */
export function useIndexQuotes() {
  const timelines = marketIndexes.map(({ symbol }) =>
    useLoaded((_, options) => $api.stockmarkettimeline({ symbol, ...day }, options), {
      visitors: true,
      lifetime: 60_000,
    }),
  )
  onPullDown(() => Promise.all(timelines.map(({ load }) => load())))
  return computed(() =>
    timelines.some(({ state }) => state.value === 'loading')
      ? undefined
      : marketIndexes.map((index, place) => toIndexQuote(index, timelines[place]?.answer.value?.[0])),
  )
}
