/*
 * Checks the sums behind an order form: how many contracts the funds allow, what an amount in each
 * unit comes to, and which margin and limits follow. Most cases start from one sizing and change
 * single fields. Amounts are cut to whole contracts here, so that an order never exceeds what was
 * entered.
 */
import { expect, test } from 'vitest'
import {
  capacityOf,
  contractsAt,
  contractsIn,
  largestAmount,
  limitsOf,
  marginOf,
  ownMargin,
  type Sizing,
  toStep,
} from './order-amounts'

const rules = { multiplier: 0.001, minPiece: 1, maxPiece: 150, pricePrecision: 1 }
const btc: Sizing = { rules, unit: 'CONTRACT', price: '50000', balance: '1000', leverage: 10 }
/**
 * Single rules are changed through the second argument; a rules object among the fields would be
 * overwritten.
 */
const of = (fields: Partial<Sizing>, more: Partial<Sizing['rules']> = {}): Sizing => ({
  ...btc,
  ...fields,
  rules: { ...rules, ...more },
})

// One contract takes 50000 × 0.001 = 50, so 1000 × 10 opens 200, and 10 of trial funds add 2. A
// debt gives "0", whereas an unknown balance or price gives undefined.
test.each([
  ['balance times leverage', btc, '200'],
  ['trial funds on top, each for whole contracts', of({ trial: '10' }), '202'],
  ['exactly three', of({ balance: 30, price: 100, leverage: 1 }, { multiplier: 0.1 }), '3'],
  ['a debt opens nothing', of({ balance: '-5' }), '0'],
  ['no price', of({ price: '' }), undefined],
  ['a price of nothing', of({ price: '0' }), undefined],
  ['no balance yet', of({ balance: undefined }), undefined],
])('capacity: %s', (_, sizing, contracts) => expect(capacityOf(sizing)).toBe(contracts))

// The funds would open 200, but maxPiece stops at 150.
test.each([
  ['CONTRACT', '150'],
  ['BASE', '0.15'],
  ['QUOTE', '7500'],
] as const)('the largest order in %s is %s', (unit, amount) => expect(largestAmount(of({ unit }))).toBe(amount))

test('who types the largest amount of money opens all that is possible', () => {
  const sizing = of({ unit: 'QUOTE', price: '97266.3', balance: '2977.89' }, { multiplier: 0.0001, maxPiece: 9999 })
  // One contract costs 9.72663, and the 3061 that are possible cost 29773.21443. The amount is
  // raised to the next cent, because 29773.21 would be cut to 3060 contracts.
  expect(largestAmount(sizing)).toBe('29773.22')
  expect(contractsIn(largestAmount(sizing), sizing)).toBe(capacityOf(sizing))
})

// The share is taken of the 200 that the funds allow, not of the limit of 150: half is 100, and
// only the full 200 is capped.
test.each([
  ['half of seven contracts', of({ balance: 35, price: 5000, leverage: 1 }), 50, '3', false],
  ['half of the money', of({ unit: 'QUOTE' }), 50, '100', false],
  ['all of it, above the limit', of({ unit: 'QUOTE' }), 100, '150', true],
  ['trial funds alone', of({ unit: 'QUOTE', balance: 0, trial: 60 }), 50, '6', false],
])('the slider: %s', (_, sizing, percent, contracts, isCapped) => {
  expect(contractsAt(percent, sizing)).toEqual({ contracts, isCapped })
})

// 20 contracts × 50 / leverage 10 = 100.
test.each([
  ['20', '100'],
  ['', undefined],
  ['0', undefined],
])('%j contracts need a margin of %j', (contracts, margin) => expect(marginOf(contracts, btc)).toBe(margin))

test('trial funds pay first', () => {
  expect([ownMargin('100', '30'), ownMargin('100', '150'), ownMargin('100', undefined)]).toEqual(['70', '0', '100'])
})

test.each([
  ['CONTRACT', '1', '150'],
  ['BASE', '0.002', '0.15'],
  ['QUOTE', '55', '7500'],
] as const)('orders in %s go from %s to %s', (unit, least, most) => {
  expect(limitsOf(of({ unit }))).toEqual({ least, most })
})

test.each([
  ['0.00016', 'BASE', 'BTC', '0.0002'],
  ['0.00014', 'BASE', 'BTC', '0.0001'],
  ['0.00014', 'BASE', 'ETH', '0.00014'],
  ['100.00014', 'QUOTE', 'BTC', '100.00014'],
] as const)('%s in %s of %s becomes %s', (amount, unit, base, kept) => expect(toStep(amount, unit, base)).toBe(kept))

// 0.3 / 0.1 falls just below 3 in floating point and would be cut to 2. With 0.003155 coins a
// contract costs 157.75, so 310 buys 1 and 473.25 exactly 3.
test.each([
  ['BASE', '15000', 10000, '1'],
  ['BASE', '0.3', 0.1, '3'],
  ['CONTRACT', '2.5', 0.001, '2'],
  ['QUOTE', '310', 0.003155, '1'],
  ['QUOTE', '473.25', 0.003155, '3'],
  ['QUOTE', '49.99', 0.001, '0'],
] as const)('in %s %s orders, with %s coins in a contract, %s contracts', (unit, amount, multiplier, contracts) => {
  expect(contractsIn(amount, of({ unit }, { multiplier }))).toBe(contracts)
})
