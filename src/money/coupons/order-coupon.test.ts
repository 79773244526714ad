import { expect, test } from 'vitest'
import { readOrderCoupon } from './order-coupon'
import type { UserCoupon } from './records'

const now = Date.parse('2026-05-01T12:00:00')
const coupon: UserCoupon = {
  id: 7,
  type: 'TRIAL',
  status: 0,
  name: 'Welcome',
  isUnlock: true,
  marketType: 1,
  limitTime: '2026-05-31 23:59:59',
  extraInfo: '{"amount":50,"maxHoldTime":90}',
}

test.each<[string, Partial<UserCoupon>, object | undefined]>([
  ['trial funds', {}, { id: '7', amount: '50', holdMinutes: 90 }],
  ['for all markets', { marketType: 0 }, { marketType: 0 }],
  ['with its worth as a record', { extraInfo: { amount: '12.5' } }, { amount: '12.5' }],
  ['with a worth that can’t be read', { extraInfo: '{"amount":' }, { amount: '0', holdMinutes: 0 }],
  ['by the longer name of its kind', { type: 'COMPENSATION' }, { type: 'COMPENSATE' }],
  ['for stocks', { marketType: 2 }, undefined],
  ['locked', { isUnlock: false }, undefined],
  ['in use', { status: 1 }, undefined],
  ['run out', { limitTime: '2026-05-01 11:59:59' }, undefined],
  ['of another kind', { type: 'GOODS' }, undefined],
])('a coupon %s', (_, fields, read) => {
  const found = readOrderCoupon({ ...coupon, ...fields }, 'contract', now)
  if (read) expect(found).toMatchObject(read)
  else expect(found).toBeUndefined()
})
