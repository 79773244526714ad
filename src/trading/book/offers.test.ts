/*
 * Checks how levels of mixed strings and numbers become bars, and how the buyers' percentage comes
 * out at different depths.
 */
import { expect, test } from 'vitest'
import { buyerShare, offersOf } from './offers'

const levels = {
  sell: [
    { price: '99.5', amount: 400 },
    { price: '99.6', amount: '1200' },
  ],
  buy: [{ price: 99.4, amount: 4800 }],
}
const write = { price: String, amount: ({ amount }: { amount: unknown }) => `${String(amount)} pieces` }

test('each offer has a bar beside the largest one, and places without an offer stay', () => {
  expect(offersOf(levels.sell, 3, write, 4800)).toEqual([
    { value: '99.5', price: '99.5', amount: '400 pieces', share: 400 / 4800 },
    { value: '99.6', price: '99.6', amount: '1200 pieces', share: 0.25 },
    undefined,
  ])
})

test('buyers and sellers are weighed by what is offered nearest to the market', () => {
  // All levels give 4800 / (4800 + 1600) = 75 %; with only the best of each side it is 4800 /
  // (4800 + 400), about 92.31 %.
  expect([buyerShare(levels, 0), buyerShare(levels, 2, 1)]).toEqual(['75', '92.31'])
  expect([buyerShare({ buy: [], sell: levels.sell }, 0), buyerShare({ buy: [], sell: [] }, 0)]).toEqual([
    '0',
    undefined,
  ])
})
