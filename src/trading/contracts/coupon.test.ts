/*
 * Checks when an order's coupon counts as used, and where the coupon of a row is found.
 */
import { expect, test } from 'vitest'
import { couponOf, hasUsedCoupon } from './coupon'
import type { ContractOrder, ContractPositionHistory } from './records'

// A fee coupon is gone without any fill; the others need a positive dealVolume, and the text "0"
// is none.
test.each([
  ['TRIAL', 0, false],
  ['COMPENSATE', '0', false],
  ['COMPENSATE', '3', true],
  ['FEE', 0, true],
])('a %s coupon of an order with %s contracts filled is gone: %s', (type, dealVolume, isGone) => {
  expect(hasUsedCoupon({ couponInfo: { type }, dealVolume } as ContractOrder)).toBe(isGone)
})

test('a closed position may carry its coupon on the row itself', () => {
  const row = { type: 'TRIAL', extraInfo: '{"amount":10}' } as ContractPositionHistory
  expect(couponOf(row)).toEqual({ type: 'TRIAL', extraInfo: '{"amount":10}' })
  // couponInfo wins over the row's own type, though the row's extraInfo still fills the gap.
  expect(couponOf({ ...row, couponInfo: { type: 'COMPENSATE' } })).toMatchObject({ type: 'COMPENSATE' })
  expect(couponOf({} as ContractPositionHistory)).toBeUndefined()
})
