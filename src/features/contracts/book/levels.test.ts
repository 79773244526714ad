/*
 * Checks the steps, order and amounts with which the order book is shown.
 */
import { expect, it } from 'vitest'
import { levelsOf, offerText, priceSteps } from './levels'

it.each([
  [1, ['0.1', '1', '10']],
  [2, ['0.01', '0.1', '1']],
  [8, ['0.00000001', '0.0000001', '0.000001']],
])('merges prices of %i decimals by %j', (decimals, steps) => expect(priceSteps(decimals)).toEqual(steps))

it('puts the offers nearest to the market first, in whatever order they come', () => {
  // Prices come as text and as numbers. Compared as text, '99.5' would rank above '100', so the
  // sorting has to convert them.
  const [low, high] = [
    { price: '99.5', amount: 3 },
    { price: 100, amount: '9' },
  ]
  expect(levelsOf({ buy: [low, high], sell: [high, low] })).toEqual({ buy: [high, low], sell: [low, high] })
  expect(levelsOf({})).toEqual({ buy: [], sell: [] })
})

// With a multiplier of 0.01, 3 contracts are 0.03 of the base, and at a price of 100 worth 3.00 in
// the quote currency. Contracts themselves need no multiplier.
it.each([
  ['QUOTE', 0.01, '3.00'],
  ['BASE', 0.01, '0.03'],
  ['CONTRACT', 0.01, '3'],
  ['QUOTE', 1000, '300.00K'],
  // A guessed multiplier would be wrong by a factor of a thousand.
  ['QUOTE', undefined, '--'],
  ['BASE', undefined, '--'],
] as const)('tells 3 contracts at 100 in %s with a multiplier of %s as %s', (unit, multiplier, text) => {
  expect(offerText({ price: 100, amount: 3 }, unit, multiplier)).toBe(text)
})
