import { expect, test } from 'vitest'
import { readBirthDate, validateDocumentNumber } from './document-number'

test.each([
  ['the last character is right', '11010519491231002X', '0', 'CN', true],
  ['in lower case too', '11010519491231002x', '0', 'CN', true],
  ['a wrong last character', '110105194912310021', '0', 'CN', false],
  ['a blank inside', '110105 19491231002X', '0', 'CN', false],
  ['a thirteenth month', '110105194913310020', '0', 'CN', false],
  ['a passport typed in groups', ' ab-12 3456 ', '1', 'FR', true],
  ['a passport with a stroke', 'AB/123456', '1', 'FR', false],
  ['sixteen characters of a British licence', 'MORGA 657054 SM9IJ', '2', 'GB', true],
  ['nines among its first five', 'FOX99 657054 SM9IJ', '2', 'GB', true],
  ['seven digits of an American licence', '1234567', '2', 'US', true],
  ['the same elsewhere', '1234567', '2', 'FR', false],
  ['an American resident card', 'IOE0123456789', '4', 'US', true],
  ['a number of another form', '0123456789IOE', '4', 'US', false],
  ['the general rule of a country without its own', '0123456789IOE', '4', 'DE', true],
  ['a Canadian permit', 'UC1234567', '5', 'CA', true],
  ['an unknown kind of document', 'A12345', '9', '', true],
  ['nothing but blanks', '   ', '1', '', false],
])('%s', (_, text, type, country, valid) => {
  expect(validateDocumentNumber(text, type, country).valid).toBe(valid)
})

test('a citizen number tells the date of birth, unless it lies in the 1800s', () => {
  expect(readBirthDate('110105194912310020')).toEqual({ year: '1949', month: '12', day: '31' })
  expect(readBirthDate('110105184912310020')).toBeUndefined()
})
