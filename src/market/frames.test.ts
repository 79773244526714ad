/*
 * Checks that packed and plain frames yield the same text, and that text which holds no record
 * yields no frame.
 */
import { deflateSync, strToU8, zlibSync } from 'fflate'
import { expect, test } from 'vitest'
import { parseFrame } from './frames'
import { textOfFrame } from './unpack'

const long = JSON.stringify({ channel: 'flash_prices', data: Array.from({ length: 60_000 }, (_, at) => at) })
const short = '{"channel":"币"}'

test.each([
  ['text', short, short],
  ['with a header', zlibSync(strToU8(short)).buffer, short],
  ['without one', deflateSync(strToU8(short)).buffer, short],
  ['longer than usual', zlibSync(strToU8(long)).buffer, long],
  ['cut off', zlibSync(strToU8(long)).slice(0, 9).buffer, ''],
])('a frame %s is read as it was sent', (_, data, text) => {
  expect(textOfFrame(data as ArrayBuffer | string)).toBe(text)
})

test.each(['', '{"channel":', 'null', '7'])('%j is no frame', text => {
  expect(parseFrame(text)).toBeUndefined()
})
