/*
 * Checks that rankings are sorted by number, by amount for the change column, and left alone
 * without a column.
 */
import { expect, it } from 'vitest'
import { toRankedRow } from '@/market/lists/shares'
import { type Sorting, sortRanking } from './sorting'

it('orders a ranking by price or amount, with unknown figures last', () => {
  // Prices go in as text: compared as text, '9' would come before '10' in descending order.
  const rows = [
    ['A', 9, 500],
    ['B', 10, undefined],
    ['C', 2, 80],
  ].map(([symbol, price, amount]) =>
    toRankedRow(
      {
        symbol: String(symbol),
        baseDataList: [
          { name: 'latestPrice', value: String(price) },
          { name: 'amount', value: amount },
        ],
      },
      'US',
    ),
  )
  const order = (sorting: Sorting) => sortRanking(rows, sorting).map(({ symbol }) => symbol)
  expect(order({ column: 'price', order: 'desc' })).toEqual(['B', 'A', 'C'])
  // The change column sorts by amount: 80, 500, then the unknown one.
  expect(order({ column: 'change', order: 'asc' })).toEqual(['C', 'A', 'B'])
  expect(order({})).toEqual(['A', 'B', 'C'])
})
