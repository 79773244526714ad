import { expect, test } from 'vitest'
import type { StockCloseFill } from '@/market/stocks/records'
import type { StockHolding, StockOrder } from '../records'
import { isWorthSharing, type StockResult, tellStory } from './story'

const share = { market: 'US', symbol: 'TSLA', symbolName: 'Tesla' }
const holding = (record: object) => ({ kind: 'holding', record: { ...share, ...record } as StockHolding }) as const
const closed = (record: Partial<StockCloseFill>) =>
  ({ kind: 'closed', record: { market: 'US', symbol: 'TSLA', ...record } as StockCloseFill }) as const
const sale = (record: object) => ({ kind: 'sale', record: { ...share, ...record } as StockOrder }) as const

test.each<[string, StockResult, profit: unknown, rate?: string]>([
  ['held', holding({ lastPrice: '55', avgPrice: 50, holdTotal: 100, ykAmount: 20 }), '500', '10'],
  ['just sold', closed({ sellAvgPrice: 12.5, buyAvgPrice: '10.1', quantity: 3 }), '7.2'],
  ['just sold at an unknown price', closed({ buyAvgPrice: '10.1', quantity: 3 }), undefined],
  ['sold', sale({ avgPrice: '9', holdAvgPrice: '10', filledQuantity: '2' }), '-2'],
  ['sold, of unknown cost', sale({ avgPrice: '9', filledQuantity: '2' }), undefined],
])('shares that are %s have earned what is known of them', (_, result, profit, rate) => {
  expect(tellStory(result)).toMatchObject({ profit, ...(rate && { rate }) })
  expect(isWorthSharing(result)).toBe(profit !== undefined)
})
