/*
 * Checks the written rows of an order book and the buyers' part of it, on one small book.
 */
import { expect, test } from 'vitest'
import { buyerShare, offersOf } from './offers'

const book = {
  asks: [
    { price: '99.5', volume: 400 },
    { price: '99.6', volume: 1200 },
  ],
  bids: [{ price: 99.4, volume: 4800 }],
}

test('the best prices meet in the middle, and places without an offer stay', () => {
  // Three places for two asks: the free place comes first, because the sell side is turned round.
  const { sell, buy } = offersOf(book, { sell: 3, buy: 2 }, 3)
  expect(sell.map(offer => offer?.price)).toEqual([undefined, '99.600', '99.500'])
  expect(buy).toEqual([{ value: '99.4', price: '99.400', amount: '4.80K', share: 1 }, undefined])
  // 1200 beside the largest volume shown, 4800.
  expect(sell[1]?.share).toBe(0.25)
})

test('buyers and sellers are weighed by all that the book holds', () => {
  // 4800 of 4800 + 1600.
  expect(buyerShare(book)).toBe('75')
  expect(buyerShare({ asks: [], bids: [] })).toBeUndefined()
})
