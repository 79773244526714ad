/*
 * Checks the wording of an age at the borders between its steps.
 */
import { expect, test } from 'vitest'
import { publishedText } from './published'

/**
 * In seconds, at 01:30 local time on 3 January (months count from zero), so two hours earlier is
 * already yesterday.
 */
const now = new Date(2027, 0, 3, 1, 30).getTime() / 1000

test.each([
  ['in the future', -50, /^time.justNow$/],
  ['90 seconds ago', 90, /^time.recentMinutes/],
  ['half an hour ago', 1800, /^time.recentHours/],
  ['an hour ago', 3700, /^time.today 2027-01-03 00:28/],
  ['two hours ago, before midnight', 7200, /^time.yesterday 2027-01-02 23:30/],
  ['25 hours ago', 25 * 3600, /^time.yesterday 2027-01-02 00:30/],
  ['26 hours ago, two days back', 26 * 3600, /^2027-01-01 23:30/],
])('%s', (_, age, text) => expect(publishedText(now - age, now)).toMatch(text))
