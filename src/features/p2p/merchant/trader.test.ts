/*
 * Checks when somebody may publish or apply, and how average times are written.
 */
import { expect, test } from 'vitest'
import { applyBarrier, durationText, mayApplyAgain, publishBarrier } from './trader'

const day = 24 * 60 * 60_000

test('a month must have passed since the last time as a merchant', () => {
  const info = { cancelShopTime: 1000 }
  // cancelShopTime is in seconds, so 1000 is 1,000,000 ms. Exactly 30 days is still too early.
  expect([30 * day, 30 * day + 1].map(age => mayApplyAgain(info, 1_000_000 + age))).toEqual([false, true])
  expect(mayApplyAgain({}, 0)).toBe(true)
})

test('names the first reason that keeps somebody from publishing or applying', () => {
  // Several barriers apply at once, so the order of the checks decides the answer.
  const banned = { hasC2cForUserBidden: true, hasC2c2OrderForbidden: true, cancelShopTime: 1000 }
  expect([publishBarrier(banned), applyBarrier(banned, 2_000_000)]).toEqual(['merchantBan', 'month'])
  expect([{ shopStatus: 1 }, { shopStatus: 6 }, { shopStatus: 0 }].map(info => publishBarrier(info as object))).toEqual(
    [undefined, 'leaving', 'noMerchant'],
  )
})

test('writes an average time without parts that are 0', () => {
  // 3725 seconds are 3600 + 120 + 5.
  expect([3725, 60, 0, undefined].map(durationText)).toEqual([
    '1c2c.hours 2c2c.minutes 5c2c.seconds',
    '1c2c.minutes',
    '--',
    '--',
  ])
})
