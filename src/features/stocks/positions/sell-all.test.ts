import { expect, test } from 'vitest'
import type { StockHolding, StockOrder } from '@/trading/stocks/records'
import { findObstacle, noticeOfClearance, planClearance } from './sell-all'

const holdings = (count: number) =>
  Array.from({ length: count }, (_, place) => ({
    symbol: `S${place}`,
    market: 'HK',
    holdTotal: '1.1',
    marketValue: '700000',
  })) as StockHolding[]
const plan = (rows: StockHolding[], largest = 100_000) =>
  planClearance(rows, [{ orderType: 'SELL' }, { orderType: 'BUY' }] as StockOrder[], {}, largest)

test('a company whose shares are held twice is named once, and limits are counted in its own currency', () => {
  const rows = holdings(2)
  expect(plan([...rows, rows[0]!])).toMatchObject({
    symbols: ['S0', 'S1'],
    shares: '3.3',
    cancelled: 1,
    isSplit: false,
  })
  expect(plan(rows, 90_000).isSplit).toBe(true)
})

test.each([
  [0, 'ct.noPositionToClose'],
  [20, undefined],
  [21, 'ct.max20Positions'],
])('with %i companies the obstacle is %s', (count, text) => {
  expect(findObstacle(plan(holdings(count)))?.text).toBe(text)
})

test.each([
  [{ closeResult: 1, closeCount: 3 }, 'stocks.allSold', 'past'],
  [{ closeResult: 2, closeCount: 1, waitCount: 2 }, 'stocks.partWaits', 'open'],
  [{ closeResult: 3, waitCount: 3 }, 'stocks.allWaits', 'open'],
  [{ closeResult: 4, closeCount: 1 }, 'stocks.partRefused', 'open'],
  [{ closeResult: 9, closeCount: 3 }, 'order.unknown', 'open'],
  [{ closeCount: 3 }, 'order.unknown', 'open'],
] as const)('%o reads %s', (result, title, leadsTo) => {
  expect(noticeOfClearance(result as Parameters<typeof noticeOfClearance>[0], 3)).toMatchObject({ title, leadsTo })
})

test.each([
  [{ closeCount: 1, waitCount: 1 }, 'nc.cta2.partialCloseFailed'],
  [{ closeCount: 1 }, 'stocks.someRefused'],
  [{ closeCount: 2, waitCount: 1 }, 'stocks.someRefused'],
])('of 3 positions, some of which were refused, %o reads %s', (counts, text) => {
  expect(noticeOfClearance({ closeResult: 4, ...counts }, 3).text).toBe(text)
})
