/*
 * Checks that a search ignores case, finds part of either name, keeps the rows in their given
 * order and returns them all for an empty text.
 */
import { expect, test } from 'vitest'
import { search } from './search'

const rows = [
  ['ETHUSDT', 'ETH-USDT'],
  ['BTCUSDT', 'BTC-USDT'],
].map(names => ({ key: names[0]!, title: names[0]!, names, price: 1, change: 0 }))

test.each([
  ['BTC', ['BTCUSDT']],
  ['btcusdt', ['BTCUSDT']],
  ['eth-usdt', ['ETHUSDT']],
  ['', ['ETHUSDT', 'BTCUSDT']],
  ['doge', []],
])('"%s" finds %s', (text, found) => expect(search(rows, text).map(({ key }) => key)).toEqual(found))
