import { expect, test } from 'vitest'
import { checkNewPassword } from './new-password'

test.each([
  ['', [false, false, false]],
  ['abcdefgh', [true, false, true]],
  ['12345678', [true, true, false]],
  ['abc1234', [false, true, true]],
  ['abcd1234', [true, true, true]],
  ['abcd 1234-_ü', [true, true, true]],
  ['abcdef1234567', [false, true, true]],
])('%j', (password, met) => {
  expect(checkNewPassword(password).map(rule => rule.isMet)).toEqual(met)
})
