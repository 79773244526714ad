/*
 * Walks one sorting through a row of taps and compares every state on the way.
 */
import { expect, it } from 'vitest'
import { nextSorting, type Sorting } from './sorting'

it('takes a column through falling, rising and unsorted', () => {
  const taps = ['price', 'price', 'price', 'price', 'change'] as const
  let sorting: Sorting = {}
  // Each result feeds the next tap, so the fourth starts from the empty sorting that the third
  // left.
  const seen = taps.map(tap => (sorting = nextSorting(sorting, tap)))
  expect(seen).toEqual([
    { column: 'price', order: 'desc' },
    { column: 'price', order: 'asc' },
    {},
    { column: 'price', order: 'desc' },
    { column: 'change', order: 'desc' },
  ])
})
