/*
 * Checks the countdown of a reminder against chosen moments before its closing time.
 */
import { expect, test } from 'vitest'
import { messages } from '@/i18n'
import { readReminder } from './reminder'

const minute = 60_000
const told = { autoCloseTime: 1_800_000_000, remainingMinutes: 15, marketType: 2 }
const closesAt = told.autoCloseTime * 1000

test('a reminder that is read late tells the minutes that are left, and nothing once the position is closed', () => {
  // The message is reduced to its number, so the text is the minutes alone.
  messages.en = { 'coupon.positionReminder': '{minutes}' }
  const minutesAt = (now: number) => readReminder(told, now)?.text
  // 14.5 minutes round up to 15; with 3 left, the clock overrides the 15 that were told.
  expect([15, 14.5, 3].map(left => minutesAt(closesAt - left * minute))).toEqual(['15', '15', '3'])
  expect(readReminder(told, closesAt)).toBeUndefined()
})
