/*
 * Checks sortParts on one mixed list: 10 comes before 2, the unknown amount goes last, zero and
 * null are dropped, and no list at all gives an empty one.
 */
import { expect, test } from 'vitest'
import { sortParts } from './frozen'

test('the causes of a frozen balance: the largest first, none that has ended, none left out', () => {
  const parts = [
    { category: 'OTHER_FREEZE', amount: 2 },
    { category: 'NEW_FREEZE', amount: undefined },
    { category: 'P2P_FREEZE', amount: '0.00' },
    null,
    { category: 'STOCK_FREEZE', amount: '10' },
  ]
  const names = (...of: Parameters<typeof sortParts>) => sortParts(...of).map(({ category }) => category)
  expect(names(parts)).toEqual(['STOCK_FREEZE', 'OTHER_FREEZE', 'NEW_FREEZE'])
  expect(names(undefined)).toEqual([])
})
