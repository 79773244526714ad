import { expect, test } from 'vitest'
import { findDue } from './fees'

const fee = { usd: 15, eur: 15, gbp: 15, year: 15 }
test.each([
  [{ open: 30 }, '45', undefined],
  [{ open: '30.10', coupon: '0' }, '45.1', undefined],
  [{ open: 30, coupon: 10 }, '35', '10'],
  [{ open: 30, coupon: '45' }, '0', '45'],
  [{ open: 30, coupon: 100 }, '0', '100'],
])('of %j is due %s', (info, amount, discount) => {
  expect(findDue({ ...fee, ...info })).toMatchObject({ amount, discount })
})

test('a part that is unknown leaves the sum unknown', () => {
  expect(findDue({ ...fee, open: undefined })).toBeUndefined()
})
