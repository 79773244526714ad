import { shallowRef } from 'vue'
import { $api } from '@/api'
import { onPullDown } from '@/host/page'
import type { TextKey } from '@/i18n'
import { useCatchUp } from '@/kit/catch-up'
import { useLatest } from '@/kit/latest'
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

async function ask(index: MarketIndex): Promise<Quote> {
  const wanted = { period: 'day', tradeSession: 'Regular', totalLine: 100, isFilterLine: true } as const
  const reply = await $api.stockmarkettimeline({ symbol: index.symbol, ...wanted })
  return toIndexQuote(index, reply?.code === 200 ? reply.result?.[0] : undefined)
}

export function useIndexQuotes() {
  const quotes = shallowRef<Quote[]>()
  const latest = useLatest()

  async function load(): Promise<void> {
    const reply = await latest(Promise.all(marketIndexes.map(ask)))
    if (reply) quotes.value = reply.answer
  }
  void load()
  onPullDown(load)
  useCatchUp(load)
  return quotes
}
