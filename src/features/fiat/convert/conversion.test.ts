import { expect, test } from 'vitest'
import { findProblem } from './conversion'

const account = { accountId: 'A1', coin: 'USD', availableBalance: '100.50', minimum: '10', maximum: '90' }

test.each([
  ['what fits', { amount: '50' }, undefined],
  ['nothing', { amount: '0.00' }, 'convert.zero'],
  ['too little', { amount: '9.99' }, 'fiatBuySell.minAmount'],
  ['more than the bank takes at once', { amount: '90.01' }, 'convert.maxAmount'],
  ['more than is there', { amount: '100.51', account: { ...account, maximum: '' } }, 'convert.tooMuch'],
  ['an unknown balance', { amount: '50', account: { ...account, availableBalance: undefined } }, undefined],
  ['a sale above the balance of the bank account', { amount: '85', isSale: true, holding: '1' }, undefined],
  ['more coins than one has', { amount: '85', isSale: true, holding: '1', quote: { paid: '1.01' } }, 'convert.tooMuch'],
])('%s', (_, wish, problem) => {
  expect(findProblem({ isSale: false, account, ...wish })?.[0]).toBe(problem)
})
