/*
 * Pins down how progressOf turns a status number into steps, and how withoutSign drops the minus.
 */
import { expect, test } from 'vitest'
import { progressOf, withoutSign } from './progress'

// The numbers don't rise with progress: 5 comes before 2, and no status counts as 1.
test.each([
  [1, 'done open open open'],
  [5, 'done done open open'],
  [2, 'done done done open'],
  [3, 'done done done done'],
  [4, 'done failed'],
  [undefined, 'done open open open'],
])('a withdrawal with status %j has come so far: %s', (status, way) => {
  expect(
    progressOf(status)
      .map(({ state }) => state)
      .join(' '),
  ).toBe(way)
})

test('records tell with a minus what has left', () => {
  expect([withoutSign('-12.5'), withoutSign(-0.5), withoutSign('3')]).toEqual(['12.5', '0.5', '3'])
})
