import { expect, test } from 'vitest'
import { arrivalOf, createDraft, findAmountProblem, findDestinationProblem, type WithdrawalEntry } from './withdrawal'

const address = 'TQn9Zr7vK1LmWc3xYb5sHt8pVd84fLp2aa'
const entry: WithdrawalEntry = {
  symbol: 'USDT',
  symbolIcon: '',
  network: 'TRC20',
  networkIcon: '',
  address,
  memo: '104',
  amount: '250.50',
}
const means = { available: '1000', most: '900', fee: '1', minWithdrawAmount: '10', maxWithdrawAmount: 800 }

test.each([
  ['250', {}, undefined],
  ['800', {}, undefined],
  ['1000.01', {}, 'nt.fundAccountBalanceInsufficient'],
  ['950', {}, 'order.aboveLimit'],
  ['850', {}, 'nt.maxSingleWithdrawAmount'],
  ['9', {}, 'nt.minimumWithdrawAmountToast'],
  ['9', { fee: undefined }, undefined],
  ['0', {}, 'ct.pleaseEnterCorrectWithdrawAmount'],
  ['12', { fee: '12' }, 'nt.withdrawAmountTooLow'],
  ['850', { available: undefined, most: undefined, maxWithdrawAmount: undefined }, undefined],
  ['', {}, undefined],
])('%j with %j: %s', (amount, known, problem) => {
  expect(findAmountProblem({ ...entry, amount }, { ...means, ...known })).toBe(problem)
})

test('the draft holds exactly what was entered', () => {
  expect(createDraft(entry, means)).toMatchObject({
    withdrawType: 2,
    address,
    memo: '104',
    amount: '250.5',
    fee: '1',
  })
})

test.each([
  ['an unknown fee', {}, { fee: undefined }],
  ['an unknown balance', {}, { available: undefined, most: undefined }],
  ['no network', { network: '' }, {}],
  ['an address of another network', { network: 'ERC20' }, {}],
  ['no amount', { amount: '' }, {}],
  ['more than may leave', { amount: '901' }, {}],
])('there is no draft with %s', (_, entered, known) => {
  expect(createDraft({ ...entry, ...entered }, { ...means, ...known })).toBeUndefined()
})

test('an address of the book is good only for its own network', () => {
  const picked = { address, network: 'TRC20', memo: '', name: 'My wallet' }
  expect(findDestinationProblem(entry, picked)).toBeUndefined()
  expect(findDestinationProblem(entry, { ...picked, network: 'BEP20' })).toBe('withdraw.savedForOther')
})

test('what arrives is exact, and unknown rather than nothing', () => {
  expect([arrivalOf('0.3', '0.1'), arrivalOf('1', '1'), arrivalOf('1', undefined)]).toEqual([
    '0.2',
    undefined,
    undefined,
  ])
})
