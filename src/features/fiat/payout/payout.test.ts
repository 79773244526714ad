/*
 * Checks the plain rules of a transfer out without calling a bank: which text an amount is refused
 * with, which fields of a draft reach the order, and which status a payee counts as. Each function
 * answers from its arguments alone, so the cases need no set-up and no order.
 */
import { expect, test } from 'vitest'
import type { BankAccount } from '@/money/bank/records'
import type { PayeeRecord } from '../records'
import { createOrder, findProblem, statusOf } from './payout'

// The limit is the third figure where there is one: 230.01 fails against 230 although 234.5 is
// available. Without it the second counts, and with neither 60 passes.
test.each([
  ['', '234.5', '230', undefined],
  ['0', '234.5', '230', 'fiatBankNew.enterValidTransferAmount'],
  ['49.99', '234.5', '230', 'fiatBankNew.minTransferAmount'],
  ['50', '234.5', '230', undefined],
  ['230', '234.5', '230', undefined],
  ['230.01', '234.5', '230', 'fiatBankNew.maxTransferExceeded'],
  ['234.5', '234.5', undefined, undefined],
  ['234.51', '234.5', undefined, 'fiatBankNew.maxTransferExceeded'],
  ['60', undefined, undefined, undefined],
])('%j of %j, of which %j can leave: %j', (amount, available, most, problem) => {
  expect(findProblem(amount, { available, most })?.text).toBe(problem)
})

test('money goes to the payee who was confirmed, by the way that belongs to that payee', () => {
  const payee = { counterpartyId: 'CP1', paymentType: 'SEPA_CT' } as PayeeRecord
  const account = { accountId: '7' } as BankAccount
  expect(createOrder({ payee, account, amount: '120.5', isFromBalance: false }, 'rent')).toEqual({
    assetType: 1,
    purpose: 'INVESTMENT',
    sourceAccountId: '7',
    destinationCounterpartyId: 'CP1',
    withdrawalRail: 'SEPA_CT',
    memo: 'rent',
    amount: '120.5',
  })
})

// Case is ignored, and a missing status matches no known one, so it ends as frozen.
test.each([
  ['active', 'ACTIVE'],
  ['CLOSED', 'CLOSED'],
  [undefined, 'FROZEN'],
  ['ON_HOLD', 'FROZEN'],
])('a payee that is %j counts as %j', (status, counts) => {
  expect(statusOf({ status: status as PayeeRecord['status'] })).toBe(counts)
})
