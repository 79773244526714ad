/*
 * Checks the orders that close a position and those that protect it with trigger prices. For
 * closing, an entered amount is turned into whole contracts, held against what open orders leave,
 * and only then made into an order. The way back, from contracts to the text in the field, has to
 * meet the same count again. For protection, each trigger is held against the market, the entry
 * price and reducePrice, and a form with any problem yields no order.
 */
import { expect, test } from 'vitest'
import type { ContractPosition } from './records'
import {
  amountOf,
  closableOf,
  contractsOf,
  createClosing,
  expectedProfit,
  findProblem,
  shareOf,
} from './close-position'
import { createProtection, findProblems as findProtectionProblems, priceAt, returnAt } from './protection'

/**
 * Of the 50 contracts, 8 are about to be closed by open orders, which leaves 42. One contract is
 * 1000 coins, worth 12.11 at the entry price.
 */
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
const market = { isLimit: false, price: '', amount: '42' }

test('a small price is sent and counted to its last digit', () => {
  expect(createClosing(long, market, 'CONTRACT', 0.01234)).toEqual({
    contractId: 31,
    positionId: '7',
    orderType: 2,
    price: '0.01234',
    volume: '42',
  })
  // (0.01234 - 0.01211) × 42 × 1000 = 9.66.
  expect(expectedProfit(long, market, 0.01234, 42)).toBe('9.66')
  // The short's limit lies below the market and has to wait, so its own price counts: (0.01211 -
  // 0.01201) × 42000 = 4.2.
  expect(expectedProfit(short, { ...market, isLimit: true, price: '0.01201' }, 0.01234, 42)).toBe('4.2')
  // Nobody sells below the market: this limit has been reached.
  expect(expectedProfit(long, { ...market, isLimit: true, price: '0.001' }, 0.01234, 42)).toBe('9.66')
})

// Coins are raised to whole contracts before the comparison: 42001 / 1000 becomes 43, one too
// many. 12.1 in money is short of the 12.11 for one contract. An empty or zero amount and a
// missing limit price give no order, yet findProblem stays silent about them.
test.each([
  ['more than open orders leave', { amount: '43' }, 'CONTRACT', 'range'],
  ['nothing', { amount: '0' }, 'CONTRACT', undefined],
  ['no amount', { amount: '' }, 'QUOTE', undefined],
  ['coins for more contracts than there are', { amount: '42001' }, 'BASE', 'most'],
  ['less money than one contract', { amount: '12.1' }, 'QUOTE', 'least'],
  ['at a limit without one', { isLimit: true }, 'CONTRACT', undefined],
] as const)('%s is not closed', (_, change, unit, problem) => {
  const form = { ...market, ...change }
  expect(createClosing(long, form, unit, 0.01234)).toBeUndefined()
  expect(findProblem(long, form.amount, unit)).toBe(problem)
})

test('a silent line keeps nobody in a position: the market says the price', () => {
  // Without a last price a market order still goes out, with an empty price. A limit order needs
  // its own.
  expect(createClosing(long, market, 'CONTRACT', undefined)).toMatchObject({ price: '', volume: '42', orderType: 2 })
  expect(createClosing(long, { ...market, isLimit: true }, 'CONTRACT', undefined)).toBeUndefined()
})

const btc = { ...long, multiplier: 0.001, avgPrice: '97412.813', pendingCloseVolume: 0 } as ContractPosition
// One contract is worth 97.412813, shown as 97.41. Raising makes that text 1 contract again, while
// 97.42 is already more than one and closes 2. Exact division keeps 4.001 / 0.001 from being
// lifted to 4002.
test.each([
  ['4.001', 'BASE', '4001'],
  ['0.0012', 'BASE', '2'],
  ['97.41', 'QUOTE', '1'],
  ['97.42', 'QUOTE', '2'],
] as const)('%s in %s closes %s contracts', (amount, unit, contracts) => {
  expect(contractsOf(amount, unit, btc)).toBe(contracts)
})

// Money is cut, not rounded, on its way into the field. Three contracts are worth 292.238439:
// 292.23 is raised back to 3, but 292.24 would become 4 and be refused as too much. The last
// position has contracts worth 0.000123, which need eight decimals.
test.each([
  ['8178', btc],
  ['104183', btc],
  ['3', btc],
  ['7', { ...btc, multiplier: 100, avgPrice: '0.00000123' } as ContractPosition],
])('all of %s contracts are closed, in whichever unit they are told', (volume, position) => {
  const all = { ...position, volume }
  for (const unit of ['CONTRACT', 'BASE', 'QUOTE'] as const) {
    const amount = amountOf(closableOf(all), unit, all) ?? ''
    // The unit stands in the comparison so that a failure inside the loop names it.
    expect([unit, createClosing(all, { ...market, amount }, unit, 97_000)?.volume]).toEqual([unit, volume])
  }
})

// 50 % of 3 is cut from 1.5 to 1. 20 % would be cut to 0 and is lifted to 1; only zero percent
// gives nothing.
test.each([
  [50, '3', '1'],
  [20, '3', '1'],
  [100, '104183', '104183'],
  [0, '3', undefined],
])('%s %% of %s contracts are %s', (percent, volume, contracts) => {
  expect(shareOf(percent, { ...btc, volume })).toBe(contracts)
})

const noPrice = { takeProfit: '', stopLoss: '', volume: '42', isLimit: false }

// The market is at 0.0123 and both positions were entered at 0.01211. So 0.0122 is on the right
// side of the market as a long's stop or a short's profit, but on the wrong side of the entry. The
// late stops lie beyond reducePrice, 0.0111 for the long and 0.0134 for the short.
test.each([
  ['profit below the price', long, { takeProfit: '0.0122' }, { takeProfit: 'ct.longTakeProfitHigher' }],
  ['profit out of sight', long, { takeProfit: '0.0303' }, { takeProfit: 'nt.longTakeProfitLimit' }],
  ['stop at the price', long, { stopLoss: '0.0123' }, { stopLoss: 'ct.longStopLossLower' }],
  ['stop that still gains', long, { stopLoss: '0.0122' }, { stopLoss: 'nt.longStopLossTriggerBelowEntry' }],
  ['stop that comes too late', long, { stopLoss: '0.011' }, { stopLoss: 'nt.longStopLossBelowLiquidation' }],
  ['profit above it', short, { takeProfit: '0.0124' }, { takeProfit: 'ct.shortTakeProfitLower' }],
  ['profit that loses', short, { takeProfit: '0.0122' }, { takeProfit: 'nt.shortTakeProfitTriggerBelowEntry' }],
  ['stop below it', short, { stopLoss: '0.0122' }, { stopLoss: 'ct.shortStopLossHigher' }],
  ['late stop', short, { stopLoss: '0.0135' }, { stopLoss: 'nt.shortStopLossAboveLiquidation' }],
  ['more than there is', long, { stopLoss: '0.0112', volume: '43' }, { volume: 'nt.closeAmountExceedsLimit' }],
])('%s of a position protects nothing', (_, position, change, problems) => {
  const form = { ...noPrice, ...change }
  expect(findProtectionProblems(position, form, '0.0123')).toEqual(problems)
  expect(createProtection(position, form, '0.0123')).toBeUndefined()
})

test('protection needs no live price, and names that of a limit order only where one follows', () => {
  const form = { ...noPrice, takeProfit: '0.02', stopLoss: '0.0112' }
  const order = { positionId: '7', takeProfitPrice: '0.02', stopLossPrice: '0.0112', volume: '42' }
  expect(createProtection(long, form, '0.0123')).toEqual(order)
  expect(createProtection(long, { ...form, isLimit: true }, '0.0123')).toEqual({ ...order, closeProfitPrice: '0.02' })
  expect(createProtection(long, form, undefined)).toEqual(order)
  // The entry price is known without a live one, so a stop above it is refused all the same.
  expect(createProtection(long, { ...form, stopLoss: '0.0122' }, undefined)).toBeUndefined()
  expect(createProtection(long, noPrice, '0.0123')).toBeUndefined()
})

const even = { ...long, avgPrice: '100', leverageLevel: 10, pricePrecision: 2 } as ContractPosition
// The move from the entry is multiplied by the leverage, with its sign turned for a short: 103 is
// 3 % above 100, times 10 is 30 %. Each pair must hold in both directions.
test.each([
  ['BUY', '103', '30'],
  ['BUY', '107.5', '75'],
  ['BUY', '97.5', '-25'],
  ['SELL', '97', '30'],
  ['SELL', '102.5', '-25'],
] as const)('of a %s position, %s brings %s %%', (side, price, percent) => {
  const position = { ...even, side }
  expect(returnAt(price, position)).toBe(percent)
  expect(priceAt(percent, position)).toBe(price)
})
