/*
 * Checks which ways to pay a currency offers, and which rail's details a link leads to.
 */
import { expect, test } from 'vitest'
import { findMethod, payMethods, railOf } from './payer'

test('only cheap ways between banks are offered, and none for coins', () => {
  expect(['USD', 'EUR', 'USDT', 'CHF'].map(code => payMethods(code).slice(0, 3))).toEqual([
    ['qx', 'ACH', 'wise'],
    ['qx', 'SEPA_CT', 'wise'],
    ['qx', 'chain', 'other'],
    ['qx'],
  ])
})

test.each([
  ['USD', 'ach', 'ACH'],
  ['EUR', 'sepa', 'SEPA_CT'],
  ['GBP', 'wise', 'FPS'],
  ['GBP', 'ach', undefined],
  ['GBP', 'qx', undefined],
])('a link for %s that names %s leads to the details of %s', (currency, asked, rail) => {
  // GBP has no ACH, so that link falls back to `qx`, which needs no bank details.
  expect(railOf(findMethod(currency, asked) ?? 'qx', currency)).toBe(rail)
})
