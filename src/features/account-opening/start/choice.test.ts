import { expect, test } from 'vitest'
import { toggle } from './choice'

test.each([
  [['USD'], 'GBP', true, ['USD', 'GBP']],
  [['USD', 'GBP'], 'EUR', true, ['USD', 'GBP', 'EUR']],
  [['USD', 'GBP'], 'GBP', true, ['USD']],
  [['USD'], 'USD', true, ['USD']],
  [['USD'], 'EUR', false, ['EUR']],
  [['EUR'], 'EUR', false, []],
])('from %j a tap on %s (several: %s) leads to %j', (chosen, coin, isMultiple, next) => {
  expect(toggle(chosen, coin, isMultiple)).toEqual(next)
})
