import { expect, test } from 'vitest'
import { valueHolding } from '@/trading/stocks/holding-value'
import { demoHolding } from './demo-holding'

test.each([
  ['TSLA', 250.5, '243.49', '70.1', '2.87'],
  ['AAPL', undefined, '93.4', '66', '7.06'],
])('the holding that explains %s has a small gain that is always the same', (code, price, cost, profit, rate) => {
  const holding = demoHolding({ code, name: code, market: 'US' }, price)
  expect(holding.avgPrice).toBe(cost)
  expect(valueHolding(holding, holding.lastPrice)).toMatchObject({ profit, rate })
})
