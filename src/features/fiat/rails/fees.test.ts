/*
 * Checks what arrives: 250.5 less the fee of 0.5 leaves 250, 9.99 is too small, and unknown fees
 * leave the result unknown.
 */
import { expect, test } from 'vitest'
import { arrivingOf, incomingTerms } from './fees'

const fees = [{ paymentType: 'FPS', feeIn: 0.5, feeOut: 3.5 }]

test.each([
  ['250.5', fees, '250'],
  ['0.5', fees, '0'],
  ['9.99', fees, '0'],
  ['250.5', undefined, undefined],
])('of %s GBP that a bank sends %j leaves %s', (amount, known, arriving) => {
  expect(arrivingOf(amount, incomingTerms('GBP', known))).toBe(arriving)
})
