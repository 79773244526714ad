/*
 * Checks how readStart turns raw page options into a start, comparing the whole result for each
 * row. The rows cover defaults, letter case and which option wins when several are given.
 */
import { expect, test } from 'vitest'
import { readStart } from './start'

const now = { coin: 'ETH', side: 'buy', frequency: 'no' }

// A usable targetPrice wins over the mode, while '-5' is dropped as not positive. No row gives
// lastKnownPrice, and toEqual passes over the undefined lastPrice.
test.each([
  [{}, { ...now, coin: 'BTC' }],
  [
    { symbol: 'eth', action: 'SELL', priceMode: 'recurring' },
    { ...now, side: 'sell' },
  ],
  [
    { symbol: 'eth', priceMode: 'custom' },
    { ...now, target: '', asks: 'target' },
  ],
  [
    { symbol: 'eth', priceMode: 'realtime', targetPrice: '65000' },
    { ...now, target: '65000' },
  ],
  [{ symbol: 'eth', priceMode: 'realtime', targetPrice: '-5' }, now],
  [
    { symbol: 'eth', priceMode: 'recurring' },
    { ...now, frequency: '1W', asks: 'frequency' },
  ],
  [
    { symbol: 'eth', priceMode: 'Recurring', frequency: '1D' },
    { ...now, frequency: '1D' },
  ],
  [
    { symbol: 'eth', priceMode: 'recurring', frequency: 'no' },
    { ...now, frequency: '1W', asks: 'frequency' },
  ],
])('opened with %j', (options, start) => expect(readStart(options)).toEqual(start))
