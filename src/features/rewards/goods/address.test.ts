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

test('the order says where the goods go, and nothing goes without a name', () => {
  const delivery = { address: '12 Main Road', name: 'Lin Wu', dialCode: '+1-809', phone: '5551234' }
  expect(toOrder(delivery, '7')).toEqual({
    userCouponId: '7',
    address: '12 Main Road',
    name: 'Lin Wu',
    phone: '8095551234',
    phoneCode: '1',
  })
  expect(toOrder({ ...delivery, phone: '8095551234' }, '7')?.phone).toBe('8095551234')
  expect(toOrder({ ...delivery, name: '' }, '7')).toBeUndefined()
  expect(toOrder(delivery, '')).toBeUndefined()
})
