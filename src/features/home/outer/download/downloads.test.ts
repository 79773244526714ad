/*
 * Checks that the stamp follows a question mark, or an ampersand where a query exists.
 */
import { expect, test } from 'vitest'
import { withStamp } from './downloads'

test('every download has an address of its own', () => {
  expect(withStamp('https://a.test/app.apk')).toMatch(/^https:\/\/a\.test\/app\.apk\?t=\d{14,16}$/)
  expect(withStamp('https://a.test/app?key=1')).toMatch(/\?key=1&t=\d{14,16}$/)
})
