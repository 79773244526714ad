import { dec } from '@/lib/decimal'
import type { Frequency } from '@/money/quotes/records'
import { frequencies } from '../choices/frequencies'

/** How a page of the exchange is opened by others. */
export interface Start {
  coin: string
  side: 'buy' | 'sell'
  /** A price to wait for; empty when the user is to choose one. */
  target?: string
  frequency: Frequency
  /** What one coin costs, as the page before this one showed it. */
  lastPrice?: string
  /** The user comes for this choice, so it opens at once. */
  asks?: 'target' | 'frequency'
}

export function readStart(options: Record<string, string | undefined>): Start {
  const mode = options.priceMode?.toLowerCase()
  const target = dec.isPositive(options.targetPrice) ? dec.plain(options.targetPrice) : undefined
  const frequency = frequencies.find(value => value !== 'no' && value === options.frequency)
  const start: Start = {
    coin: options.symbol?.toUpperCase() || 'BTC',
    side: options.action?.toLowerCase() === 'sell' ? 'sell' : 'buy',
    frequency: 'no',
    lastPrice: dec.isPositive(options.lastKnownPrice) ? dec.plain(options.lastKnownPrice) : undefined,
  }
  if (target) return { ...start, target }
  if (mode === 'custom') return { ...start, target: '', asks: 'target' }
  // Nothing is sold again and again.
  if (mode !== 'recurring' || start.side === 'sell') return start
  return frequency ? { ...start, frequency } : { ...start, frequency: '1W', asks: 'frequency' }
}
