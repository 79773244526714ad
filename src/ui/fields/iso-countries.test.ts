/*
 * Checks how a pasted phone number is parted into dial code and rest, and which countries a typed
 * word finds.
 */
import { expect, test } from 'vitest'
import { findChoices } from '../choices/find-choices'
import { countries, splitNumber } from './iso-countries'

// `+1 (809) 555-1234` fits both +1 and +1-809, and the longer code must win. The bracket of
// `(0)30` stays, since just blanks, hyphens and closing brackets are stripped after the code.
test.each([
  ['+65 9123 4567', { dialCode: '+65', number: '9123 4567' }],
  ['0049 (0)30 1234', { dialCode: '+49', number: '(0)30 1234' }],
  ['+1 (809) 555-1234', { dialCode: '+1-809', number: '555-1234' }],
  ['+1 212 555 1234', { dialCode: '+1', number: '212 555 1234' }],
  ['030 1234', undefined],
])('%s is %o', (text, parts) => {
  if (parts) expect(splitNumber(text)).toMatchObject(parts)
  else expect(splitNumber(text)).toBeUndefined()
})

test.each([
  ['uk', 'GB'],
  ['England', 'GB'],
  ['usa', 'US'],
  ['america', 'US'],
  ['holland', 'NL'],
  ['south korea', 'KR'],
  ['vietnam', 'VN'],
  ['德國', 'DE'],
])('a search for "%s" finds %s', (typed, country) => {
  expect(findChoices(countries(), typed).map(({ value }) => value)).toContain(country)
})
