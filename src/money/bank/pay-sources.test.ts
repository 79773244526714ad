import { expect, test } from 'vitest'
import { listSources } from './pay-sources'
import type { BankAccount } from './records'

test('accounts that go by the same name are told apart by their numbers', () => {
  const account = (accountId: string, coin: string, rest: Partial<BankAccount> = {}) =>
    ({ accountId, accountNumber: `83100000${accountId}`, coin, accountName: 'Lin', ...rest }) as BankAccount
  const accounts = [
    account('1111', 'USD', { availableBalance: '5' }),
    account('2222', 'USD', { availableBalance: '20' }),
    account('3333', 'USD', { availableBalance: '1', remark: 'Savings' }),
    account('4444', 'EUR', { availableBalance: '90' }),
  ]
  const names = listSources('USD', '10', accounts).map(({ name }) => name.split(' · ').at(-1))
  expect(names).toEqual(['Lin **** 2222', expect.any(String), 'Lin **** 1111', 'Savings'])
})
