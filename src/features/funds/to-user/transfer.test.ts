/*
 * Runs the same amounts through findProblem and createTransfer, because the two may differ: an
 * empty amount or an unknown balance is no problem to show, yet nothing is sent. Then it checks
 * which of the two payee fields is filled.
 */
import { expect, test } from 'vitest'
import { createTransfer, findProblem } from './transfer'

const payee = { uid: '10086002', entry: '41486002', userName: 'Mara', email: 'mara@example.com', avatar: '' }

// 100.01 exceeds both the balance and the limit, and the balance is named; 60 is covered by the
// balance of 100 but not by the limit of 50.
test.each([
  ['12.50', '100', '100', undefined, '12.5'],
  ['100', '100', '100', undefined, '100'],
  ['100.01', '100', '100', 'order.notEnough', undefined],
  ['60', '100', '50', 'order.aboveLimit', undefined],
  ['0.000', '100', '100', 'nt.pleaseEnterCorrectWithdrawAmount', undefined],
  ['', '100', '100', undefined, undefined],
  ['5', undefined, undefined, undefined, undefined],
])('%j of %j, at most %j: problem %j, sends %j', (amount, available, most, problem, sent) => {
  const form = { amount, remark: 'for lunch' }
  expect(findProblem(form, { available, most })).toBe(problem)
  expect(createTransfer(payee, 'USDT', form, { available, most })?.amount).toBe(sent)
})

test.each([
  ['41486002', { token: '', destinationFrontUid: '41486002' }],
  ['mara@example.com', { token: 'mara@example.com', destinationFrontUid: '' }],
])('the payee is named as the payer found them, by %s, not by a number of the platform', (entry, named) => {
  const [form, means] = [
    { amount: '5', remark: 'tea' },
    { available: '9', most: '9' },
  ]
  const transfer = createTransfer({ ...payee, entry }, 'USDT', form, means)
  expect(transfer).toMatchObject({ ...named, memo: 'tea', withdrawType: 3 })
})
