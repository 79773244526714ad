import { expect, test } from 'vitest'
import { findPasswordProblem, passwordRules } from './password-rules'

test.each([
  ['', [false, false, false]],
  ['abc4567', [false, true, true]],
  ['abc45678', [true, true, true]],
  ['abcdefgh', [true, false, true]],
  ['abcdefghij1234567890', [true, true, true]],
  ['abcdefghij1234567890x', [false, true, true]],
  ['12345678', [true, true, false]],
])('the rules for "%s"', (password, met) => {
  expect(passwordRules(password).map(({ isMet }) => isMet)).toEqual(met)
})

test.each([
  ['abc45678', '', 'passwordUpdata.inputAll'],
  ['abc45678', 'abc45679', 'passwordUpdata.notSame'],
  ['abcdefgh', 'abcdefgh', 'passwordUpdata.notRule'],
  ['abc45678', 'abc45678', undefined],
])('"%s" repeated as "%s": %s', (password, repeated, problem) => {
  expect(findPasswordProblem(password, repeated)).toBe(problem)
})
