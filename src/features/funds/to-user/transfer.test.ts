import { expect, test } from 'vitest'
import { createTransfer, findProblem } from './transfer'

const payee = { uid: '10086002', userName: 'Mara', email: 'mara@example.com', avatar: '' }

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

test('the transfer goes to the user who was shown, whatever was typed to find them', () => {
  const transfer = createTransfer(payee, 'USDT', { amount: '5', remark: 'tea' }, { available: '9', most: '9' })
  expect(transfer).toMatchObject({ token: '', destinationFrontUid: '10086002', memo: 'tea', withdrawType: 3 })
})
