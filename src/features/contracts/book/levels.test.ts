import { expect, it } from 'vitest'
import { bestOffers, buyerShare, offerText, priceSteps } from './levels'

it.each([
  [1, ['0.1', '1', '10']],
  [2, ['0.01', '0.1', '1']],
  [8, ['0.00000001', '0.0000001', '0.000001']],
])('merges prices of %i decimals by %j', (decimals, steps) => expect(priceSteps(decimals)).toEqual(steps))

const book = {
  buy: [
    { price: '99.5', amount: 3 },
    { price: 100, amount: '9' },
  ],
  sell: [
    { price: 101, amount: 1 },
    { price: '100.5', amount: 2 },
    { price: '1000', amount: 1 },
  ],
}
const prices = (side: 'buy' | 'sell', count: number) => bestOffers(book, side, count).map(row => row?.price)

it('puts the offers nearest to the market first, in whatever order they come', () => {
  expect(prices('sell', 2)).toEqual(['100.5', 101])
  expect(prices('buy', 3)).toEqual([100, '99.5', undefined])
})

it('weighs buyers against sellers, and knows nothing without offers', () => {
  expect([buyerShare(book, 30), buyerShare(book, 1)]).toEqual(['75', '81.82'])
  expect([buyerShare({ sell: book.sell }, 30), buyerShare({}, 30)]).toEqual(['0', undefined])
})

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
