import { expect, test } from 'vitest'
import type { ContractPosition } from '@/market/contracts/records'
import { createClosing, expectedProfit, findProblem } from './close-position'
import { createProtection, findProblems } from './protection'

const long = {
  positionId: '7',
  contractId: 31,
  side: 'BUY',
  volume: '50',
  pendingCloseVolume: '8',
  avgPrice: '0.01211',
  multiplier: 1000,
  reducePrice: '0.0111',
} as ContractPosition
const short = { ...long, side: 'SELL', reducePrice: '0.0134' } as ContractPosition
const market = { isLimit: false, price: '', volume: '42' }

test('a small price is sent and counted to its last digit', () => {
  expect(createClosing(long, market, 0.01234)).toEqual({
    contractId: 31,
    positionId: '7',
    orderType: 2,
    price: '0.01234',
    volume: '42',
  })
  expect(expectedProfit(long, market, 0.01234)).toBe('9.66')
  expect(expectedProfit(short, { ...market, isLimit: true, price: '0.01201' }, 0.01234)).toBe('4.2')
  // Nobody sells below the market: this limit has been reached.
  expect(expectedProfit(long, { ...market, isLimit: true, price: '0.001' }, 0.01234)).toBe('9.66')
})

test.each([
  ['more than open orders leave', { volume: '43' }, 0.01234, 'nt.closeAmountExceedsLimit'],
  ['nothing', { volume: '0' }, 0.01234, 'ct.ctNew.enterCloseQuantity'],
  ['a part of a contract', { volume: '1.5' }, 0.01234, undefined],
  ['no quantity', { volume: '' }, 0.01234, undefined],
  ['at the market without a price', {}, undefined, undefined],
  ['at a limit without one', { isLimit: true }, 0.01234, undefined],
])('%s is not closed', (_, change, last, problem) => {
  const form = { ...market, ...change }
  expect(createClosing(long, form, last)).toBeUndefined()
  expect(findProblem(long, form)).toBe(problem)
})

test.each([
  ['profit below the price', long, '0.0122', '', { takeProfit: 'ct.longTakeProfitHigher' }],
  ['stop at the price', long, '', '0.0123', { stopLoss: 'ct.longStopLossLower' }],
  ['stop that comes too late', long, '0.02', '0.011', { stopLoss: 'nt.longStopLossBelowLiquidation' }],
  ['profit above it', short, '0.0124', '', { takeProfit: 'ct.shortTakeProfitLower' }],
  ['stop below it', short, '', '0.0122', { stopLoss: 'ct.shortStopLossHigher' }],
  ['late stop', short, '', '0.0135', { stopLoss: 'nt.shortStopLossAboveLiquidation' }],
])('%s of a position protects nothing', (_, position, takeProfit, stopLoss, problems) => {
  expect(findProblems(position, { takeProfit, stopLoss }, '0.0123')).toEqual(problems)
  expect(createProtection(position, { takeProfit, stopLoss }, '0.0123')).toBeUndefined()
})

test('protection covers the whole position, and waits for a price', () => {
  const form = { takeProfit: '', stopLoss: '0.0112' }
  expect(createProtection(long, form, '0.0123')).toMatchObject({
    stopLossPrice: '0.0112',
    takeProfitPrice: '',
    volume: '50',
  })
  expect(createProtection(long, form, undefined)).toBeUndefined()
  expect(createProtection(long, { takeProfit: '', stopLoss: '' }, '0.0123')).toBeUndefined()
})
