/*
 * Checks the plain functions behind a swap: problems with an amount, an order made from a quote,
 * turning the pair round, the list of currencies to pay with, and the pair a page opens with.
 * Nothing is mounted or requested. One quote, 50 USD for 0.0005 BTC, serves both the order test
 * and the turning test.
 */
import { expect, test } from 'vitest'
import type { Asset } from '@/money/balance/assets'
import type { PaySource } from '@/money/bank/pay-sources'
import type { BankAccount } from '@/money/bank/records'
import type { Quote } from '@/money/quotes/quote'
import { listPayCoins } from './pay-coins'
import { amountsOf, createOrder, findProblem, readStart, termsOf, turnRound } from './swap'

const buy = { pay: 'USD', receive: 'BTC' }

const limits = { least: '10', most: '1000' }
// Amounts are compared as numbers, so 50 out of 50.0 is enough. An empty amount and an unknown
// balance, in the first and last rows, raise no problem.
test.each([
  ['', '50', undefined],
  ['0.0', '50', 'pr.amountMustBeGreaterThanZero'],
  ['9', '50', 'pr.minSwapAmount'],
  ['1000.01', '5000', 'pr.maxSwapAmount'],
  ['50.01', '50', 'pr.insufficientBalanceNew'],
  ['50', '50.0', undefined],
  ['50', undefined, undefined],
])('%j out of %j: %s', (amount, available, key) => {
  expect(findProblem(amount, 'USD', limits, available)?.key).toBe(key)
})

const quote = { id: 'q1', ...buy, paid: '50', received: '0.0005', rate: '0.00001', expiresAt: 9 } as Quote
const bank = (available?: string): PaySource => ({ type: 'BANK', id: '77', name: 'Savings', available })

test('an order takes its figures from the quote, and only from an account that holds them', () => {
  const order = createOrder({ ...quote }, bank('50'))!
  expect(order).toMatchObject({ paid: '50', received: '0.0005', source: { id: '77' } })
  expect(termsOf(order)).toEqual({ payType: 'BANK', accountId: '77' })
  // The key has to be absent altogether, which `toEqual` would not tell from an undefined one.
  expect(termsOf({ ...order, source: { type: 'FUND', id: 'FUND', name: '' } })).not.toHaveProperty('accountId')
  // A cent too little, or a balance that is not known, gives no order.
  expect([createOrder(quote, bank('49.99')), createOrder(quote, bank())]).toEqual([undefined, undefined])
})

test('both currencies change places with their amounts, also while one amount is missing', () => {
  const form = { ...buy, amount: '50', counts: 'pay' } as const
  const turned = { pay: 'BTC', receive: 'USD' }
  expect(turnRound(form, amountsOf(form, quote))).toEqual({ ...turned, amount: '0.0005', counts: 'pay' })
  // Without a quote there is no BTC amount to pay, so the 50 stays with USD and `counts` moves to
  // the receiving side.
  expect(turnRound(form, amountsOf(form, undefined))).toEqual({ ...turned, amount: '50', counts: 'receive' })
})

test('a currency counts with all that lies in the funding account and in every bank account', () => {
  const coins = ['BTC', 'EUR', 'USD'].map(symbol => ({ symbol, image: '', isTradable: true }))
  const assets = [{ symbol: 'USD', icon: '', available: '5', value: '5' }]
  const account = (coin: string, amount: string) =>
    ({ coin, availableBalance: amount, convertBalance: amount }) as BankAccount
  const accounts = [account('EUR', '7'), account('EUR', '0.5'), account('USD', '1')]
  const listed = (known?: Asset[]) =>
    listPayCoins(coins, known, accounts).map(({ symbol, available }) => `${symbol} ${available}`)
  // EUR adds up two bank accounts, 7 + 0.5, and USD the funding and bank accounts, 5 + 1. BTC is
  // held nowhere and counts as 0, so it comes last.
  expect(listed(assets)).toEqual(['EUR 7.5', 'USD 6', 'BTC 0'])
  // No values are known here, so the coins keep the order they were given in.
  expect(listed()).toEqual(['BTC undefined', 'EUR undefined', 'USD undefined'])
})

// A missing side becomes USD or USDT, whichever keeps it different from the named one.
test.each([
  [{ maxsymbol: 'btc', nowsymbol: 'ETH' }, 'BTC', 'ETH'],
  [{ nowsymbol: 'USDT' }, 'USD', 'USDT'],
  [{ maxsymbol: 'USD' }, 'USD', 'USDT'],
  [{}, 'USDT', 'USD'],
])('opened with %j, it swaps %s for %s', (options, pay, receive) => {
  expect(readStart(options)).toEqual({ pay, receive })
})
