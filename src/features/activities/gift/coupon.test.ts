/*
 * Pins down how coupon texts are read: amount with unit, market, and the span of validity. The
 * functions are pure, so plain objects suffice.
 */
import { expect, test } from 'vitest'
import { marketOf, readAmount, validityOf } from './coupon'

// A bare number takes its unit from the name: USDT with 合约, USD otherwise. Text without a digit
// comes back whole.
test.each([
  [{ amount: '12.5 USD' }, '12.5 USD'],
  [{ amount: '1,000 USD' }, '1,000 USD'],
  [{ amount: '20USDT' }, '20 USDT'],
  [{ amount: '5', couponName: '合约体验金' }, '5 USDT'],
  [{ amount: 'one share' }, 'one share '],
])('%j reads %s', (coupon, text) => {
  const { value, unit } = readAmount({ couponId: '1', ...coupon })
  expect(`${value} ${unit}`).toBe(text)
})

test('a coupon is used in its own market', () => {
  expect(['股票体验金', '合约体验金', 'else'].map(couponName => marketOf({ couponId: '1', couponName }))).toEqual([
    'us',
    'trade',
    undefined,
  ])
})

test('a coupon tells from when until when it counts, or nothing', () => {
  // Months count from 0, so 2 is March; local times match the local getters in coupon.ts.
  const [startTime, endTime] = [new Date(2027, 2, 5, 9, 7), new Date(2027, 2, 12, 21, 30)].map(Number)
  expect(validityOf({ couponId: '1', startTime, endTime })).toBe('03/05 09:07 — 03/12 21:30')
  expect(validityOf({ couponId: '1', endTime })).toBe('')
})
