/*
 * Checks how versions are ordered and how misread names are repaired.
 */
import { expect, test } from 'vitest'
import { fixUtf8Mojibake } from './mojibake'
import { compareVersions } from './versions'

// Compared as texts, 1.0.9 would beat 1.0.10. An "x" reads as NaN, neither above nor below 5, so
// that place decides nothing.
test.each([
  ['1.2', '1.2.0', 0],
  ['v1.2', '1.2.0', 0],
  ['V2.0', '1.99.99', 1],
  ['1.0.9', '1.0.10', -1],
  ['2.0.0-beta', '2.0.0', 0],
  ['1.x', '1.5', 0],
])('version %s against %s', (first, second, result) => {
  expect(compareVersions(first, second)).toBe(result)
})

const misread = (text: string) => new TextDecoder('windows-1252').decode(new TextEncoder().encode(text))

test.each([
  [misread('招商银行'), '招商银行'],
  [misread('李 €'), '李 €'],
  ['Müller', 'Müller'],
  ['Café “Ünal”', 'Café “Ünal”'],
  ['张伟', '张伟'],
  [undefined, undefined],
])('account name %s', (name, result) => {
  expect(fixUtf8Mojibake(name)).toBe(result)
})
