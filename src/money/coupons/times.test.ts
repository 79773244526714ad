import { expect, test } from 'vitest'
import { pickOthers } from './other-coupons'
import type { UserCoupon } from './records'
import { holdTimeText, readCouponTime, usedTimeText } from './times'

test.each([
  [90, '1 coupon.unit.hour 30 coupon.unit.minute'],
  [1.5, '1 coupon.unit.minute 30 coupon.unit.second'],
  [60, '1 coupon.unit.hour'],
  [1500, '1 coupon.unit.day 1 coupon.unit.hour'],
  [Number.NaN, '--'],
])('%s minutes read %s', (minutes, text) => expect(holdTimeText(minutes)).toBe(text))

const use = { useTime: '2026-03-05 10:00:00', extraInfo: '{"maxHoldTime": 90}' }
test.each([
  [use, '03/05 10:00 - 03/05 11:30'],
  [{ ...use, activeTime: '2026-03-01 00:00:00', limitTime: '2026-03-31 23:59:00' }, '03/01 00:00 - 03/31 23:59'],
  [{ useTime: use.useTime, extraInfo: '{damaged' }, '--'],
])('a coupon in use, %o, counts %s', (coupon, text) => expect(usedTimeText(coupon)).toBe(text))

test.each([
  ['2026-03-05 10:00:00', Date.UTC(2026, 2, 5, 2)],
  ['2026-03-05T10:00:00', Date.UTC(2026, 2, 5, 2)],
  ['2026-03-05T10:00:00Z', Date.UTC(2026, 2, 5, 10)],
  [1_772_676_000, 1_772_676_000_000],
  [1_772_676_000_000, 1_772_676_000_000],
  ['soon', undefined],
  [0, undefined],
])('a platform eight hours ahead means by %j %s', (value, time) => expect(readCouponTime(value, '+08:00')).toBe(time))

test('of each kind the first free coupon is offered, the most valuable before the other', () => {
  const coupon = (id: number, type: string, amount: number, status = 0) =>
    ({ id, type, status, extraInfo: { amount } }) as unknown as UserCoupon
  const all = [
    coupon(1, 'TRIAL', 900, 2),
    coupon(2, 'TRIAL', 50),
    coupon(3, 'TRIAL', 500),
    coupon(4, 'COMPENSATE', 100),
  ]
  expect(pickOthers(all).map(({ id }) => id)).toEqual([4, 2])
})
