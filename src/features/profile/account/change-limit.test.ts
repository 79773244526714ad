import { expect, test } from 'vitest'
import { setLocale } from '@/i18n'
import { findChangeLimit } from './change-limit'

const at = (year: number, month: number, day: number, hour = 0) => new Date(year, month - 1, day, hour).getTime()
const now = new Date(2026, 3, 6, 1)

test.each([
  ['never changed', 0, undefined],
  ['today', at(2026, 4, 6), 30],
  ['29 days ago, late in the evening', at(2026, 3, 8, 23), 1],
  ['30 days ago, though not 30 times 24 hours', at(2026, 3, 7, 23), undefined],
])('%s', (_, changedAt, days) => expect(findChangeLimit(changedAt, now)?.days).toBe(days))

test.each([
  ['en', 'March 9'],
  ['zh', '3月9日'],
  ['zhhant', '3月9日'],
])('the day reads as in %s', async (language, date) => {
  await setLocale(language)
  expect(findChangeLimit(at(2026, 3, 9), now)?.date).toBe(date)
})
