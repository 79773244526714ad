/*
 * Checks the cards of indexes and coins from raw answers to finished texts. The coin test runs a
 * feed record through readFrame, readTickers and toCoinQuotes in turn, as each takes what the one
 * before gives.
 */
import { expect, it } from 'vitest'
import { readTickers } from '@/market/tickers'
import { readFrame } from '@/api'
import { toCoinQuotes } from './coin-quotes'
import { marketIndexes, toIndexQuote } from './index-quotes'

const [dowJones] = marketIndexes

// The last price is set against the previous close: (205 - 200) / 200 is 2.5 percent, and a close
// of 0 leaves the change unknown. Without trades the line is eleven equal points, at the close or
// else at 100.
it.each([
  ['a day', { preClose: 200, intraday: { items: [{ price: 199 }, { price: 205 }] } }, '205.00', 2.5, [199, 205]],
  ['no previous close', { preClose: 0, intraday: { items: [{ price: 205 }] } }, '205.00', undefined, [205]],
  ['no trade yet', { preClose: 200, intraday: { items: [] } }, '--', undefined, Array(11).fill(200)],
  ['no answer', undefined, '--', undefined, Array(11).fill(100)],
])('shows an index with %s', (_, timeline, price, change, prices) => {
  expect(toIndexQuote(dowJones!, timeline)).toMatchObject({ price, change, prices })
})

it('shows the known coins of the feed in a set order, each against a day ago', () => {
  // Keys come in either case and out of order. BTC rises from 50,000 to 60,000, which is 20
  // percent; ETH opens at 0 and so has no change; the last two entries add no card.
  const told = readFrame('coinPrices', {
    b2c2_ethusd: { open: 0, close: 3000 },
    B2C2_BTCUSD: { open: 50_000, close: 60_000, kline: [1, 2] },
    b2c2_dogeusd: { open: 1, close: 2 },
    e_btcusdt: { indexPrice: 1 },
  })
  const tickers = readTickers(told!)
  expect(toCoinQuotes(tickers)).toMatchObject([
    { code: 'BTC', price: '$60,000.00', change: 20, prices: [1, 2] },
    { code: 'ETH', price: '$3,000.00', change: undefined },
  ])
  expect(toCoinQuotes({}).map(({ price }) => price)).toEqual(Array(5).fill('--'))
})
