/*
 * Pins down the helpers for texts, times, sorting, parsing and delays at their edges, such as
 * empty input, null and values just beside a limit.
 */
import { describe, expect, it, vi } from 'vitest'
import { sortByKey } from './lists'
import { desensitizeMobile, maskEmail, maskNumber, removeAllSpaces, removeInvisible, validateEmail } from './texts'
import { formatTimestamp, formatTimestampShort, getmonthday, pad } from './times'
import { debounce } from './timing'
import { safeParseJSON } from './values'

it('shows moments in the time of the device', () => {
  // Built from local parts, with 0 for January, so the expected texts hold in whatever zone the
  // device is.
  const moment = new Date(2024, 0, 5, 13, 4, 5).getTime()
  expect(formatTimestamp(moment)).toBe('2024-01-05 13:04:05')
  expect(formatTimestampShort(String(moment))).toBe('01-05 13:04:05')
  // Divided by 1000 the moment has ten digits, which marks it as seconds.
  expect([getmonthday(moment), getmonthday(moment / 1000)]).toEqual(['01/05 13:04:05', '01/05 13:04:05'])
  expect([formatTimestamp(0), formatTimestamp('soon'), formatTimestampShort(null), getmonthday('')]).toEqual([
    '--',
    '--',
    '--',
    '',
  ])
  expect([pad(5), pad(123)]).toEqual(['05', '123'])
})

it('masks what names a person', () => {
  expect(['alexandra@mail.com', 'abcd@mail.com', 'abc@mail.com', 'nobody', 'nobody@', '', null].map(maskEmail)).toEqual(
    ['ale***@mail.com', 'abc***@mail.com', 'abc@mail.com', 'nobody', 'nobody@', '', ''],
  )
  expect(desensitizeMobile('+8613812345678')).toBe('+861***678')
  // Separators do not count towards the four characters that stay, so "AB 12 34" loses only its
  // letters.
  expect(['123-45-6789', '11010519491231002X', 'AB 12 34', '6789', ''].map(maskNumber)).toEqual([
    '***-**-6789',
    '**************002X',
    '** 12 34',
    '6789',
    '',
  ])
})

it('accepts an e-mail address and nothing around it', () => {
  expect([' a.b+c@mail-1.co.uk ', 'A_%@b.io'].map(validateEmail)).toEqual([true, true])
  expect(['', 'a@b', 'a@b.c', 'a b@c.de', 'a@b.de,', 'a@b.de\nx@y.de', null].some(validateEmail)).toBe(false)
  expect(removeAllSpaces(' 1\u00A02\u30003\t4\n')).toBe('1234')
})

describe('values from outside', () => {
  it('reports damaged JSON and goes on', () => {
    const report = vi.spyOn(console, 'error').mockImplementation(() => {})
    // The word "undefined" and the empty text count as no value, so they give null without a
    // report.
    expect([safeParseJSON('{"a":1}'), safeParseJSON('undefined'), safeParseJSON('')]).toEqual([{ a: 1 }, null, null])
    expect(report).not.toHaveBeenCalled()
    expect(safeParseJSON('{"a":', 'stock')).toBeNull()
    expect(report).toHaveBeenCalledWith('stock', expect.anything(), '{"a":')
  })
})

it('sorts numbers as numbers and leaves what has no value at the end', () => {
  const rows = ['10', null, '9', 9, undefined].map((price, id) => ({ id, price }))
  // Ids 2 and 3 are both worth 9 and keep their order in either direction, because the sort is
  // stable. Ids 1 and 4 stay last even in descending order, since missing values are settled
  // before the direction applies.
  expect(sortByKey(rows, 'price').map(row => row.id)).toEqual([2, 3, 0, 1, 4])
  expect(sortByKey(rows, 'price', 'desc').map(row => row.id)).toEqual([0, 2, 3, 1, 4])
  expect(rows[0]!.id).toBe(0)
})

it('waits for the end of a burst', () => {
  vi.useFakeTimers()
  const calls: string[] = []
  const search = debounce((text: string) => calls.push(text), 1000)
  search('a')
  vi.advanceTimersByTime(999)
  // This call comes 1 ms before the first would fire and starts the wait anew, so "a" is never
  // searched.
  search('ab')
  vi.advanceTimersByTime(999)
  expect(calls).toEqual([])
  vi.advanceTimersByTime(1)
  expect(calls).toEqual(['ab'])
  vi.useRealTimers()
})

// A joiner goes when it follows plain ASCII, as in WELCOME10, but stays between the family's
// pictures, which would fall apart without it.
it.each([
  ['TXyz\u200B123\uFEFF', 'TXyz123'],
  ['\u202A0xAb12\u202C', '0xAb12'],
  ['WELCOME10\u200D', 'WELCOME10'],
  ['👨‍👩‍👧', '👨‍👩‍👧'],
])('of %j stays what people see', (pasted, seen) => expect(removeInvisible(pasted)).toBe(seen))
