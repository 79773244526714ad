import { computed, ref } from 'vue'
import { storage } from '@/host/storage'
import { dec } from '@/lib/decimal'
import { sessionEnd } from '@/store/session-life'

const key = 'slippage_setting'
const least = '0.1'
const most = '100'

export const isTolerance = (percent: string) => dec.isAtLeast(percent, least) && dec.isAtLeast(most, percent)

function read(): string {
  const stored = dec.plain(storage.get<string | number>(key))
  return stored && isTolerance(stored) ? stored : '1'
}

/** In percent, how much worse than the mark price a market order may be filled; beyond that it is cancelled. */
export const slippage = ref(read())
sessionEnd.add(() => (slippage.value = read()))

export const slippageText = computed(() => `${dec.pad(slippage.value, 1)}%`)

export function setSlippage(percent: string): void {
  storage.set(key, percent)
  slippage.value = percent
}

const isMajor = (symbol: string) => ['btcusdt', 'ethusdt', 'solusdt'].includes(symbol.toLowerCase())

/** What is usual for a contract, by its symbol such as "btcusdt": prices of small coins jump further. */
export const usualTolerances = (symbol: string) => (isMajor(symbol) ? ['0.1', '0.5', '1'] : ['1', '2', '5'])

/** Whether orders would be filled at any price, or hardly ever. */
export function judgeTolerance(percent: string, symbol: string): 'high' | 'low' | undefined {
  const [low, high] = isMajor(symbol) ? [0.1, 5] : [0.5, 8]
  if (dec.compare(percent, high) === 1) return 'high'
  return dec.compare(percent, low) === -1 ? 'low' : undefined
}
