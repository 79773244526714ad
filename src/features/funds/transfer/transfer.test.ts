/*
 * Follows a transfer between own accounts from the options a page is opened with, through the
 * choice of accounts and currency and the check of the amount, to the requests and the alert about
 * a failure. The cases share a funding account and two bank accounts.
 */
import { expect, test } from 'vitest'
import { alertText } from '@/kit/transfer-alert'
import type { BankAccount } from '@/money/bank/records'
import {
  type Account,
  bankEnds,
  betweenBanksRequest,
  createTransfer,
  describeTransfer,
  findProblem,
  fundsAndBankRequest,
  pickCurrency,
  readStart,
} from './transfer'

const funds: Account = { id: 'FUNDS', kind: 'FUNDS', name: 'Funding Account', available: '100.5' }
/**
 * Only this account has a customer id, on which the alerts at the end depend.
 */
const savings: Account = { id: '71', kind: 'BANK', name: 'Bank Account-Savings', available: '100.5', customerId: 'c9' }
const salary: Account = { id: '72', kind: 'BANK', name: 'Bank Account-Balance Account', available: '100.5' }

// The isFiat flag turns "contract" into a start from the bank. Codes come out in capitals, "btc"
// as the wanted coin and "eur" as the currency.
test.each([
  [
    { from: 'funds', symbol: 'btc' },
    { ends: { from: 'FUNDS', to: 'CONTRACT' }, wanted: 'BTC' },
  ],
  [{ from: 'contract' }, { ends: { from: 'CONTRACT', to: 'FUNDS' } }],
  [
    { from: 'contract', isFiat: '1' },
    { kind: 'bank', comesFromBank: true },
  ],
  [{ coin: 'eur' }, { kind: 'bank', comesFromBank: false, currency: 'EUR' }],
  [{}, { kind: 'bank', comesFromBank: false }],
])('opened with %j, it means %j', (options, start) => {
  expect(readStart(options)).toMatchObject(start)
})

// Account 99 isn't in the list and is kept all the same; without an id the transfer goes to 71,
// the first of the bank accounts.
test.each([
  [true, '72', { from: '72', to: 'FUNDS' }],
  [true, '99', { from: '99', to: 'FUNDS' }],
  [false, '', { from: 'FUNDS', to: '71' }],
])('from the bank: %s, with account %j', (comesFromBank, accountId, ends) => {
  expect(bankEnds([funds, savings, salary], comesFromBank, accountId)).toEqual(ends)
})

// A known account decides: number 2 holds EUR, so the USD asked for gives way. The unknown 9
// leaves the choice to the currency, even to GBP, which neither account holds.
test.each([
  ['2', 'USD', 'EUR'],
  ['9', 'GBP', 'GBP'],
  ['', 'GBP', 'GBP'],
  ['', '', 'USD'],
  ['', 'EUR', 'EUR'],
])('account %j and currency %j are a transfer in %s', (accountId, currency, picked) => {
  const accounts = [
    { accountId: '1', coin: 'USD' },
    { accountId: '2', coin: 'EUR' },
  ] as BankAccount[]
  expect(pickCurrency(accounts, { kind: 'bank', comesFromBank: true, accountId, currency })).toBe(picked)
})

// The whole balance may go, and 100.50 is sent as 100.5. A lone point is treated like zero. An
// unknown balance is no problem to show, but nothing is sent.
test.each([
  ['100.50', '100.5', undefined, '100.5'],
  ['100.51', '100.5', 'ct.transferAmountExceedsBalance', undefined],
  ['0.000', '100.5', 'ct.transferAmountCannotBeZero', undefined],
  ['-5', '100.5', 'ct.transferAmountCannotBeZero', undefined],
  ['.', '100.5', 'ct.transferAmountCannotBeZero', undefined],
  ['', '0', 'transferPage.nothingThere', undefined],
  ['5', undefined, undefined, undefined],
])('%j of %j: problem %j, sends %j', (entry, available, problem, sent) => {
  const from = { ...funds, available }
  expect(findProblem(entry, from)).toBe(problem)
  expect(createTransfer('USD', entry, from, savings)?.amount).toBe(sent)
})

test('money goes from one account to another, and to the one that was chosen', () => {
  expect(createTransfer('USD', '5', savings, savings)).toBeUndefined()
  // The bank's id of the funding account is set by hand here; before a real transfer
  // completeTransfer fetches it.
  const requestFor = (from: Account, to: Account) => ({ ...createTransfer('USD', '5', from, to)!, fundsId: 'f9' })
  const common = { assetType: 1, amount: '5' }
  const withFunds = { ...common, uidTo: 'f9', feeType: 1, coinSymbol: 'USD' }
  // Towards the bank the type is 3 and the direction 0, away from it 4 and 1. On either side the
  // funding account goes by f9, not by its own id FUNDS.
  expect(fundsAndBankRequest(requestFor(funds, salary))).toEqual({
    ...withFunds,
    type: 3,
    sourceAccountId: 'f9',
    destinationCounterpartyId: '72',
    fiatTransferDirection: 0,
  })
  expect(fundsAndBankRequest(requestFor(salary, funds))).toEqual({
    ...withFunds,
    type: 4,
    sourceAccountId: '72',
    destinationCounterpartyId: 'f9',
    fiatTransferDirection: 1,
  })
  // Between two bank accounts f9 is ignored: toEqual would fail if uidTo or another field of the
  // funding account were sent along.
  expect(betweenBanksRequest(requestFor(salary, savings))).toEqual({
    ...common,
    sourceAccountId: '72',
    destinationCounterpartyId: '71',
    memo: '银行内部划转',
    fiatTransferDirection: 0,
  })
})

// The funding account has one name as payer and another as payee, both with the currency in them.
// The customer id has to be found at either end, as savings is the payee in the first case and the
// payer in the others.
test.each([
  [funds, savings, 'BALANCE (self account: B2C2-USD)', '71'],
  [savings, funds, '71', 'BALANCE (self account: USDuserDeposit)'],
  [savings, salary, '71', '72'],
])('an alert names the customer, and the accounts as the bank knows them', (from, to, payer, payee) => {
  const text = alertText(describeTransfer(createTransfer('USD', '5', from, to)!))
  // The alert may hold further lines, and their order doesn't matter.
  expect(text.split('\n')).toEqual(expect.arrayContaining([`From: ${payer}`, `To: ${payee}`, 'Bank Customer ID: c9']))
})
