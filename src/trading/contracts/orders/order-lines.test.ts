import { expect, test } from 'vitest'
import type { ContractOrder, ContractPositionHistory } from '../records'
import { contractOutcome, orderLines, positionLines } from './order-lines'

const valuesOf = (lines: { label: string; value?: unknown }[]) =>
  Object.fromEntries(lines.filter(({ value }) => value !== undefined).map(({ label, value }) => [label, value]))

test.each([
  [1, undefined, undefined],
  [2, 'nc.fullFilledTime', undefined],
  [4, undefined, 'order.cancelTime'],
] as const)('an order of status %i tells a time only for what has happened', (status, filled, cancelled) => {
  const order = { status, kind: 'OPEN', type: 1, volume: 3, margin: '4.35', updateAt: 1, createAt: 1, id: 'o' }
  const values = valuesOf(orderLines(order as ContractOrder))
  expect(['nc.fullFilledTime' in values, 'order.cancelTime' in values]).toEqual([Boolean(filled), Boolean(cancelled)])
  expect(values['order.margin']).toBe('4.35 USDT')
})

test.each([
  ['0', 'nt.cancelled', 'coupon.refunded', 'failed'],
  ['21', 'ct.restCancelled', undefined, 'done'],
] as const)('a cancelled order of which %s contracts were filled', (dealVolume, status, coupon, outcome) => {
  const order = { status: 4, kind: 'OPEN', type: 1, volume: 42, dealVolume, trailCouponInfo: { type: 'TRIAL' } }
  const values = valuesOf(orderLines(order as ContractOrder))
  expect([values['nt.orderStatus'], values['us.trialFunds']]).toEqual([status, coupon])
  expect(contractOutcome(order as ContractOrder)).toBe(outcome)
})

const position = {
  contractName: 'E-ETH-USDT',
  multiplier: '0.01',
  closeVolume: 57,
  volume: 0,
  openPrice: 100,
  closePrice: 90,
  realizedPnl: '-120',
  pnlPercent: -0.12345,
  isForceClose: false,
} as ContractPositionHistory

test('a closed position names its own coin, and a loss that trial funds bore is not the user’s', () => {
  const values = valuesOf(positionLines(position))
  expect(values['order.dealVolume']).toBe('0.57 ETH')
  expect([values['order.closeProfit'], values['order.closeProfitRate']]).toEqual(['-120 USDT', '-12.35%'])
  const borne = { ...position, trailCouponInfo: { type: 'TRIAL' } }
  const ofBorne = valuesOf(positionLines(borne))
  expect([ofBorne['order.closeProfit'], ofBorne['order.closeProfitRate']]).toEqual(['0 USDT', '0.00%'])
})

test.each([
  [{ trailCouponInfo: { type: 'TRIAL' }, openTradeFee: 1, closeTradeFee: 2 }, '-3 USDT', '-0.31%'],
  [{ couponInfo: { type: 'COMPENSATE', extraInfo: { compensationAmount: 60 } } }, '-60 USDT', '-6.17%'],
])('what %o leaves of a loss is the user’s, in money and in percent', (more, money, percent) => {
  const values = valuesOf(positionLines({ ...position, ...more }))
  expect([values['order.closeProfit'], values['order.closeProfitRate']]).toEqual([money, percent])
})
