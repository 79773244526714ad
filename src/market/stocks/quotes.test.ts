/*
 * Pins the rules by which pushed prices and books are read: how far a price's time may lie from
 * now, which hours its figures come from, how levels are sorted and when a book fits a price. The
 * functions keep no state and take the clock as an argument, so plain records go in and results
 * are compared.
 */
import { expect, test } from 'vitest'
import { isFresh, isNearPrice, readColumns, readQuote } from './quotes'

const now = 1_800_000_000_000

// The limit of 30 seconds holds in both directions. Seconds are told from milliseconds by size:
// 1.8e9 is below 1e10 and is multiplied by 1000. Text that is no number counts like a missing
// time, as new.
test.each([
  ['now', { timestamp: now }, true],
  ['40 seconds ago', { timestamp: now - 40_000 }, false],
  ['40 seconds from now', { timestamp: now + 40_000 }, false],
  ['in seconds', { latestPriceTimestamp: now / 1000 }, true],
  ['as text, too old', { bidTimestamp: String(now - 31_000) }, false],
  ['in an older place', { mi: { t: now - 31_000 } }, false],
  ['at no time', {}, true],
  ['at no readable time', { timestamp: 'soon' }, true],
])('a price that was told %s', (_, record, isNew) => expect(isFresh(record, now)).toBe(isNew))

// Each figure falls back by itself: a latest price of 0 isn't positive, so the row's 100 is taken,
// while the close stays 99.
test.each([
  ['before the market', { tag: 'PreMarket', latestPrice: 101, preClose: 99 }, [101, 99]],
  ['before the market without a trade', { tag: 'PreMarket', latestPrice: 0, preClose: 99 }, [100, 99]],
  ['in regular hours', { tag: 'Regular', latestPrice: 101, preClose: 99 }, [100, 98]],
  ['without extended hours', null, [100, 98]],
])('%s a share has the price and the close of those hours', (_, hourTrading, figures) => {
  const { latestPrice, preClose } = readQuote({ symbol: 'AAPL', latestPrice: 100, preClose: 98, hourTrading })
  expect([latestPrice, preClose]).toEqual(figures)
})

test('a book has its best levels first and none that are empty', () => {
  const bid = { price: ['9.9', '10'], volume: [5, 7] }
  // 10.1 would be the best ask, but its volume of 0 drops it before sorting.
  const ask = { price: [10.3, 10.2, 10.1], volume: [1, 2, 0] }
  const { bids, asks } = readColumns({ bid, ask })
  expect([bids.map(({ price }) => price), asks.map(({ price }) => price)]).toEqual([
    ['10', '9.9'],
    [10.2, 10.3],
  ])
})

// Around a price of 100 both sides must lie from 99 to 101, so a bid of 101.5 fails; 102 passes,
// being between bid and ask. Without a price a book with two sides passes, with one side it fails.
test.each([
  ['101.5', '103', 100, false],
  ['101.5', '103', 102, true],
  ['100.5', '100.9', 100, true],
  ['101.5', '103', undefined, true],
  ['101.5', undefined, 102, false],
])('a book from %s to %s belongs to the price %s: %s', (bid, ask, price, isNear) => {
  const levels = (best: string | undefined) => (best ? [{ price: best, volume: 1 }] : [])
  expect(isNearPrice({ bids: levels(bid), asks: levels(ask) }, price)).toBe(isNear)
})
