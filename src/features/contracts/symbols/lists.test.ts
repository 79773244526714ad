import { expect, test } from 'vitest'
import { arrange, type ContractRow } from './lists'

const row = (id: number, symbol: string, closePrice: number, rate: string): ContractRow => ({
  id,
  symbol: `${symbol}usdt`,
  title: `${symbol.toUpperCase()}USDT`,
  record: { id, closePrice, rate },
})
const rows = [row(1, 'btc', 90000, '-1'), row(2, 'eth', 3000, '2'), row(3, 'wbtc', 5, '1')]
/** The feed knows one of them, and better than the list. */
const quotes = { wbtcusdt: { price: '91000', change: 0.05 } }

test.each([
  ['', {}, [1, 2, 3]],
  ['BTC', {}, [1, 3]],
  ['btcusdt', {}, [1, 3]],
  ['', { column: 'price', order: 'asc' }, [2, 1, 3]],
  ['btc', { column: 'price', order: 'desc' }, [3, 1]],
  ['', { column: 'change', order: 'desc' }, [3, 2, 1]],
] as const)('finds "%s", sorted by %o', (text, sorting, ids) => {
  expect(arrange(rows, text, sorting, quotes).map(({ id }) => id)).toEqual(ids)
})
