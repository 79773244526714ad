import { expect, test } from 'vitest'
import { setLocale } from '@/i18n'
import { findChangeLimit } from './change-limit'

const seconds = (year: number, month: number, day: number, hour = 0) =>
  new Date(year, month - 1, day, hour).getTime() / 1000
const now = new Date(2026, 3, 6, 1)

test.each([
  ['never changed', 0, undefined],
  ['today', seconds(2026, 4, 6), 30],
  ['29 days ago, late in the evening', seconds(2026, 3, 8, 23), 1],
  ['30 days ago, though not 30 times 24 hours', seconds(2026, 3, 7, 23), undefined],
  ['in milliseconds', seconds(2026, 4, 5) * 1000, 29],
])('%s', (_, changedAt, days) => expect(findChangeLimit(changedAt, now)?.days).toBe(days))

test.each([
  ['en', 'March 9'],
  ['zh', '3月9日'],
  ['zhhant', '3月9日'],
])('the day reads as in %s', async (language, date) => {
  await setLocale(language)
  expect(findChangeLimit(seconds(2026, 3, 9), now)?.date).toBe(date)
})
