import { expect, test } from 'vitest'
import { timeText } from '../figures'
import type { StockOrder } from '../records'
import { endLines, orderLines } from './order-details'

const order = {
  id: '1',
  market: 'US',
  orderType: 'BUY',
  algoStrategy: 0,
  entruType: 0,
  priceoramount: '10',
  estimate: '1500',
  wtPrice: '150.00',
  dealpercent: '0%',
  status: 2,
} as unknown as StockOrder

const filledAt = ['nc.fullFilledTime', timeText(1_700_000_000)]
const cancelledAt = ['nc.cancelTime', timeText(1_700_000_500)]
const inPart = ['nc.fullFilledTime', 'us.partiallyFilled']

test.each([
  ['filled for less than its estimate', { status: 3, dealpercent: '100%', filledQuantity: '9' }, [filledAt]],
  ['filled, but nobody says when', { status: 3, tradeTime: undefined }, [['nc.fullFilledTime', '--']]],
  ['never filled', { status: 2 }, [cancelledAt]],
  ['filled in part', { status: 5, dealpercent: '30%' }, [inPart, cancelledAt]],
  ['open', { status: 0 }, []],
])('an order that was %s says so', (_, changes, lines) => {
  const times = { tradeTime: 1_700_000_000, cancelAt: 1_700_000_500 }
  const told = endLines({ ...order, ...times, ...changes } as StockOrder).filter(({ value }) => value !== undefined)
  expect(told.map(({ label, value }) => [label, value])).toEqual(lines)
})

test('what was ordered in one unit is only estimated in the other', () => {
  const labelled = (changes: object) =>
    orderLines({ ...order, ...changes } as StockOrder, () => {})
      .filter(({ label }) => label.endsWith('nc.estimatedShort'))
      .map(({ value }) => value)
  expect(labelled({})).toEqual(['1,500 USD'])
  expect(labelled({ entruType: 1, priceoramount: '1500', estimate: '10' })).toEqual(['10 pr.shares'])
})
