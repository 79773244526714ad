import { expect, test } from 'vitest'
import { likelyDialCode, toOrder } from './address'

test.each([
  ['zh-TW', '+886'],
  ['ja-JP', '+81'],
  ['en-US', '+1'],
  ['ko-KR', '+1'],
  ['zh-Hans-CN', '+1'],
  ['en', '+1'],
])('a phone set to %s begins with %s', (tag, code) => expect(likelyDialCode(tag)).toBe(code))

test('an address keeps the blanks between its words, and nothing goes without one', () => {
  const delivery = { address: ' 12 Main Road ', name: 'Lin Wu ', dialCode: '+1-809', phone: '555 1234' }
  expect(toOrder(delivery, '7')).toEqual({
    userCouponId: '7',
    address: '12 Main Road',
    name: 'Lin Wu',
    phone: '555 1234',
    phoneCode: '1809',
  })
  expect(toOrder({ ...delivery, name: ' ' }, '7')).toBeUndefined()
  expect(toOrder(delivery, '')).toBeUndefined()
})
