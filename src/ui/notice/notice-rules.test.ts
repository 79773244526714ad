/*
 * Checks the pure rules behind a notice: its kind, its clock and the records it leads to.
 */
import { expect, it } from 'vitest'
import { minutesAndSeconds, noticeKind, recordsAbout } from './notice-rules'

// 4 has no entry among the numbers, and the text '2' isn't looked up there, so both fall back to
// the default.
it.each([
  [1, 'default'],
  [2, 'payment'],
  [5, 'confirm'],
  [4, 'default'],
  ['2', 'default'],
  ['waiting', 'waiting'],
  ['fundFreeze', 'fundFreeze'],
])('shows type %j as %s', (type, kind) => {
  expect(noticeKind({ type })).toBe(kind)
})

// Minutes don't roll over into hours: 6000 / 60 gives 100, which padding leaves whole.
it.each([
  [125, '02 : 05'],
  [6000, '100 : 00'],
  [0, '00 : 00'],
])('writes %i seconds as %s', (seconds, text) => {
  expect(Object.values(minutesAndSeconds(seconds)).join(' : ')).toBe(text)
})

it.each([
  ['Withdrawal on hold', 'orderHistory', 'WITHDRAW'],
  ['股票冻结', 'orderHistoryUSHK', 'STOCK'],
  ['C2C order', 'orderHistory', 'C2C'],
  ['Frozen', 'orderHistory', undefined],
])('finds the records about %j', (title, name, type) => {
  expect(recordsAbout(title)).toEqual(type ? { name, params: { type } } : { name })
})
