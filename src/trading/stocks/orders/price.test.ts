import { expect, test } from 'vitest'
import { decimalsOf, stepPrice } from './price'

test.each([
  ['12.34', '12.34', '12.33', '12.35'],
  ['12.50', '12.5', '12.49', '12.51'],
  ['150', '150', '149', '151'],
  ['0.1', '0.1', '0', '0.2'],
  ['0.1', '', '0', '0.1'],
])('a limit told as %s moves from "%s" down to %s and up to %s', (told, price, down, up) => {
  const steps = ([-1, 1] as const).map(direction => stepPrice(price, direction, decimalsOf(told)))
  expect(steps).toEqual([down, up])
})
