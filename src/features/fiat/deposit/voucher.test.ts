/*
 * Checks what the voucher form refuses and what it sends once filled in. The amounts sit on both
 * sides of the minimum, with 49.99 refused and 50 accepted.
 */
import { expect, test } from 'vitest'
import { createVoucher, findProblems } from './voucher'

test.each([
  ['', ['a'], ['amount']],
  ['49.99', ['a'], ['amount']],
  ['50', ['a'], []],
  ['50', [], ['pictures']],
])('%j with pictures %j has problems with %j', (amount, pictures, fields) => {
  // Object.keys would also list a key set to undefined, so a right field must be left out
  // altogether.
  expect(Object.keys(findProblems({ amount, pictures }))).toEqual(fields)
})

test('a receipt names the account that the details were for', () => {
  const about = {
    changeId: 'D7',
    bankName: 'Harbour Trust Bank',
    accountId: '7',
    accountNumber: '83100007',
    coin: 'EUR',
    rail: 'SEPA_CT',
  } as const
  expect(createVoucher(about, { amount: '120.5', pictures: ['/a.png', '/b.png'] })).toEqual({
    changeId: 'D7',
    voucher: '/a.png,/b.png',
    amount: '120.5',
    type: 'SEPA_CT',
    accountId: '7',
    bankName: 'Harbour Trust Bank',
    bankAccount: '83100007',
    coin: 'EUR',
  })
})
