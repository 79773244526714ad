import { expect, test } from 'vitest'
import { findDue, findDueForOne } from './fees'
import { hasOpened } from './new-account'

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

test('what the platform names no price for costs nothing, but without any figure nobody knows what is due', () => {
  expect(findDue({ open: 30, year: '' })?.amount).toBe('30')
  expect(findDue({ open: '', year: undefined })).toBeUndefined()
})

test('one more account costs its own price and the year, whatever a first application costs', () => {
  const info = { open: 45, year: 15, usd: 20, eur: '25', gbp: undefined }
  expect(['USD', 'EUR', 'GBP'].map(currency => findDueForOne(info, currency)?.amount)).toEqual(['35', '40', undefined])
})

test.each([
  ['nothing has come', ['EUR'], false],
  ['a second one in that currency has come', ['EUR', 'EUR'], true],
  ['one in another currency has come', ['EUR', 'USD'], false],
])('a new account is open only when it is new: %s', (_, coins, isOpen) => {
  const accounts = coins.map(coin => ({ coin }))
  expect(hasOpened(accounts, { symbol: 'EUR', before: 1 })).toBe(isOpen)
})
