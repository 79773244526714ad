import { expect, test } from 'vitest'
import { angleTo, restOf } from './use-wheel'

test('the wheel turns forwards, and ends with the middle of the slice under the pointer', () => {
  expect(restOf(2, 8)).toBe(112.5)
  for (const now of [0, 240, 3712.5]) {
    const angle = angleTo(2, 8, now)
    expect(angle % 360).toBe(112.5)
    expect(angle - now).toBeGreaterThan(360 * 7)
  }
})
