/*
 * Checks that a pull counts in full at first, then nears 100 ever more slowly.
 */
import { expect, it } from 'vitest'
import { dampPull } from './pull-distance'

it.each([
  [-20, 0],
  [60, 60],
  [100, 74.49],
  [200, 91.72],
  [300, 97.31],
  [100_000, 100],
])('a pull of %i px moves the header by %f px', (way, distance) => {
  expect(dampPull(way)).toBeCloseTo(distance, 2)
})
