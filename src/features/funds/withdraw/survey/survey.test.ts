/*
 * Covers the survey's plain rules: what is sent, what a coupon id means and when the survey rests.
 */
import { expect, test } from 'vitest'
import { answersToSend, isResting, outcomeOf } from './survey'

// A Map keeps the order of insertion, so the keys stay in order while empty texts drop out.
test('reasons are sent in the order of choosing, and only what was written', () => {
  const answers = new Map([
    ['MORE_COINS_NEEDED', ''],
    ['TRANSFER_TO_PLATFORM', 'Harbour'],
    ['OTHER_REASON', ''],
  ])
  expect(answersToSend(answers)).toEqual({
    reasonKeys: ['MORE_COINS_NEEDED', 'TRANSFER_TO_PLATFORM', 'OTHER_REASON'],
    reasonContents: ['Harbour'],
  })
})

test.each([
  [-1, 'none'],
  ['-1', 'none'],
  [undefined, 'limit'],
  ['', 'limit'],
  ['0', 'limit'],
  ['88012', 'prize'],
])('the coupon id %j means %s', (couponId, outcome) => {
  expect(outcomeOf({ couponId })).toBe(outcome)
})

// The limit is exclusive: answered at 0 the rest is over at exactly one day, answered at 1 it
// lacks a millisecond.
test('the survey comes again after a day', () => {
  const day = 24 * 60 * 60 * 1000
  expect([isResting(undefined, day), isResting(1, day), isResting(0, day)]).toEqual([false, true, false])
})
