import { expect, test } from 'vitest'
import { outcomeOf } from './outcome'

test.each([
  ['POSTED', 'done'],
  ['ACCEPTED', 'done'],
  ['REJECTED', 'failed'],
  ['PENDING', 'waiting'],
  ['posted', 'waiting'],
  [undefined, 'waiting'],
])('what the bank calls %s is %s', (status, outcome) => expect(outcomeOf({ status })).toBe(outcome))

test('an answer without anything in it is no outcome', () => expect(outcomeOf(null)).toBe('waiting'))
