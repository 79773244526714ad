import { expect, test } from 'vitest'
import type { UserCoupon } from './records'
import { readBox, readReward } from './reward'

const coupon: UserCoupon = { id: 15, type: 'TRIAL', status: 0, name: 'Welcome' }

test.each<[string, object, object]>([
  ['trial funds without a condition', {}, { id: '15', kind: 'TRIAL', state: 'free', isUnlocked: true, marketType: 0 }],
  ['the longer names of its kind', { type: 'FEE_CASHBACK' }, { kind: 'FEE' }],
  ['a status as digits', { status: '2' }, { state: 'used' }],
  ['a status that nobody knows', { status: 3 }, { state: undefined }],
  ['a condition that is still to be met', { limit: { unlockNow: false } }, { isUnlocked: false }],
  ['cash, which needs no unlocking', { type: 'CASH', isUnlock: false }, { isUnlocked: true }],
  ['a worth of nothing', { extraInfo: '{"amount":0}', amount: 50 }, { amount: '0' }],
  ['a worth that can’t be read', { extraInfo: '{"amount":', amount: 50 }, { amount: '50', worth: {} }],
  [
    'goods on their way',
    { type: 'GOODS', useInfo: '{"expressCode":"ZV1"}' },
    { use: { expressCode: 'ZV1' }, pieces: 1 },
  ],
])('a coupon with %s', (_, fields, read) => expect(readReward({ ...coupon, ...fields })).toMatchObject(read))

test('a blind box is a reward that can be opened', () => {
  const box = readBox({ id: 4, boxId: 9, limitTime: 1_800_000_000_000, boxName: 'Spring' })
  expect(box).toMatchObject({ id: '4', boxId: '9', kind: 'BLINDBOX', state: 'free', isUnlocked: true, name: 'Spring' })
})
