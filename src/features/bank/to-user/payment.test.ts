/*
 * Checks how a target, a form and what is known become a payment, and which bank operation that
 * payment turns into. The tables share the fixtures below and vary one input at a time, mostly
 * passing the result of createPayment on to requestOf, findProblem or resultText. The remaining
 * tests cover what comes before and beside it: reading the page's options, offering currencies and
 * masking names. Cases copy the fixtures by spreading them, so none changes what another sees.
 */
import { expect, test } from 'vitest'
import type { Quote } from '@/money/quotes/quote'
import { createPayment, findProblem, maskName, readStart, receivable, requestOf, type Target } from './payment'
import { resultText } from './payment-texts'

/**
 * The payee's own `uid` differs from the bank's `uidTo` below, so each expected order shows which
 * of the two ids was sent.
 */
const payee = { uid: '10086002', entry: '41486002', userName: 'Mara', email: 'mara@example.com', avatar: '' }
/**
 * `without` lacks an accountId, so with an open target arrivesInBank says no and the money goes to
 * the balance.
 */
const [withBank, without] = [{ uidTo: 'theirs', accountId: 'their-bank' }, { uidTo: 'theirs' }]
const balance = { type: 'FUND', id: 'FUND', name: 'Funding Account', available: '500' } as const
const bank = { type: 'BANK', id: 'own-bank', name: 'Savings', available: '500' } as const
/**
 * 100 EUR received cost 108.5 USD. createPayment passes `expiresAt` through without comparing it
 * with the clock, so 1 will do.
 */
const quote = { id: 'q1', pay: 'USD', receive: 'EUR', paid: '108.5', received: '100', expiresAt: 1 } as Quote

/**
 * Paying and receiving the same currency needs no quote: the amount typed is both what is paid and
 * what is received.
 */
const [form, decimals] = [{ amount: '100', pay: 'EUR', receive: 'EUR' }, 2]
/**
 * qxTransferRail names the one bank account that takes part at both ends, so source and
 * destination are equal here and in the next line.
 */
const ownBank = { sourceAccountId: 'own-bank', destinationCounterpartyId: 'own-bank' }
const theirBank = { sourceAccountId: 'their-bank', destinationCounterpartyId: 'their-bank' }

// Without a quote, the two ends choose the operation: balance to balance, bank to bank, or
// qxTransferRail for a mixture, with type 3 towards a bank and 4 from one. USDT is no bank
// currency, so even a 'rail' target ends on the balance. An open target follows the account: with
// an accountId to the bank, without one to the balance.
test.each<[Target, typeof balance | typeof bank, string, { uidTo: string }, string, object]>([
  ['qx', balance, 'EUR', withBank, 'createQxTransfers', { uidTo: '10086002', amount: '100', coinSymbol: 'EUR' }],
  ['qx', bank, 'EUR', withBank, 'qxTransferRail', { type: 4, ...ownBank, uidTo: 'theirs' }],
  ['rail', balance, 'EUR', withBank, 'qxTransferRail', { type: 3, ...theirBank, uidTo: 'me' }],
  ['rail', bank, 'EUR', withBank, 'createTransfers', { ...ownBank, destinationCounterpartyId: 'their-bank' }],
  ['rail', balance, 'USDT', withBank, 'createQxTransfers', { coinSymbol: 'USDT' }],
  [undefined, balance, 'EUR', withBank, 'qxTransferRail', { type: 3 }],
  [undefined, balance, 'EUR', without, 'createQxTransfers', {}],
  [undefined, bank, 'EUR', withBank, 'createTransfers', { amount: '100' }],
  [undefined, bank, 'EUR', without, 'qxTransferRail', { type: 4 }],
])('to %s from %j in %s: the money goes where the payer was told', (target, source, coin, account, name, sent) => {
  const payment = createPayment(target, { ...form, pay: coin, receive: coin }, { payee, account, source, decimals })!
  // Only the fields named in the table are compared, so constants such as assetType may be left
  // out. 'me' is the payer's id, which a type 3 order carries as uidTo.
  expect(requestOf(payment, 'me')).toMatchObject({ operation: name, order: sent })
})

// At a quote there is one operation, and `type` tells the ends: 1 balance to balance, 2 bank to
// bank, 3 balance to bank, 4 bank to balance. Unlike a type 4 order in one currency, this one
// carries the payee's own uid, not the bank's id.
test.each<[Target, typeof balance | typeof bank, object, object]>([
  ['qx', balance, withBank, { type: 1, uidTo: '10086002' }],
  ['qx', bank, withBank, { type: 4, fromAccountId: 'own-bank', uidTo: '10086002' }],
  ['rail', bank, withBank, { type: 2, fromAccountId: 'own-bank', toAccountId: 'their-bank' }],
  [undefined, balance, withBank, { type: 3, toAccountId: 'their-bank' }],
  [undefined, balance, without, { type: 1, uidTo: '10086002' }],
])('at a quote, to %s from %j with %j', (target, source, account, sent) => {
  const means = { payee, account: account as typeof withBank, source, decimals, quote }
  const payment = createPayment(target, { ...form, pay: 'USD' }, means)!
  expect(payment).toMatchObject({ paid: '108.5', received: '100', expiresAt: 1 })
  // The whole order is compared, so one that named both toAccountId and uidTo would fail.
  expect(requestOf(payment, 'me')).toEqual({
    operation: 'qxTransferRailDifferentCoin',
    order: { rfqId: 'q1', ...sent },
  })
})

// With 2 decimals, 20.001 differs from its cut value and is wrong. Of the 500 available, 500.01 is
// too much while exactly 500.00 may be paid. An empty field is no problem to report, yet makes no
// payment either.
test.each([
  ['0', 'fiatBank.bankQx.wrongAmount'],
  ['-5', 'fiatBank.bankQx.wrongAmount'],
  ['20.001', 'fiatBank.bankQx.wrongAmount'],
  ['500.01', 'order.notEnough'],
  ['500.00', undefined],
  ['', undefined],
])('an amount of %j: %s', (amount, problem) => {
  const means = { payee, account: withBank, source: balance, decimals }
  expect(findProblem({ ...form, amount }, means)).toBe(problem)
  // The amount is sent in plain form, so '500.00' becomes '500'.
  expect(createPayment('qx', { ...form, amount }, means)?.received).toBe(amount === '500.00' ? '500' : undefined)
})

test.each<[Target, boolean]>([
  ['rail', true],
  ['qx', false],
])('of money on its way, to %s, the reader learns how long a bank takes: %s', (target, isTold) => {
  const means = { payee, account: withBank, source: balance, decimals, quote }
  const payment = createPayment(target, { ...form, pay: 'USD' }, means)!
  // Only whether there is a text counts, so the test doesn't depend on its wording.
  expect(resultText({ payment, outcome: 'waiting' }) !== undefined).toBe(isTold)
})

test('nothing is paid while payee, their account, the balance or the quote is unknown', () => {
  const means = { payee, account: withBank, source: balance, decimals, quote }
  const abroad = { ...form, pay: 'USD' }
  // The complete means have to give a payment first; otherwise the loop below could pass for an
  // unrelated reason.
  expect(createPayment('rail', abroad, means)).toBeDefined()
  // The source stays and only its balance is unknown, which must block a payment just as a missing
  // source does.
  const missing = {
    payee: undefined,
    account: undefined,
    source: { ...balance, available: undefined },
    quote: undefined,
  }
  for (const [name, value] of Object.entries(missing)) {
    expect(createPayment('rail', abroad, { ...means, [name]: value }), name).toBeUndefined()
  }
})

// No account is passed, as before the bank's answer. accountFor then lets through only what needs
// no bank: a balance paying to a balance, or a coin such as USDT that no bank account takes.
test.each<[Target, typeof balance | typeof bank, string, boolean]>([
  ['qx', balance, 'EUR', true],
  ['qx', bank, 'EUR', false],
  ['rail', balance, 'EUR', false],
  [undefined, balance, 'EUR', false],
  [undefined, balance, 'USDT', true],
])('while the bank says nothing of the payee, to %s from %j in %s can be paid: %s', (target, source, coin, can) => {
  const payment = createPayment(target, { ...form, pay: coin, receive: coin }, { payee, source, decimals })
  expect(payment !== undefined).toBe(can)
})

// The requested currency comes first and isn't repeated: EUR with 'USD,EUR' gives EUR, USD.
// Without acceptCoin the offered list follows. A negative amount is dropped, and without an
// amount, or with a chosen target, it is no request.
test.each([
  [{ user: '7', amount: '25', symbol: 'EUR', acceptCoin: 'USD,EUR' }, ['EUR', 'USD'], 'EUR', '25', true],
  [{ user: '7', transferTarget: 'qx' }, ['USD', 'EUR', 'GBP', 'USDT', 'USDC'], 'USD', '', false],
  [{ user: '7', amount: '-20', symbol: 'EUR' }, ['EUR', 'USD', 'GBP', 'USDT', 'USDC'], 'EUR', '', false],
])('opened with %j', (options, currencies, receive, amount, isRequest) => {
  expect(readStart(options)).toMatchObject({ currencies, form: { receive, pay: receive, amount }, isRequest })
})

// The account is kept as long as its currency can pay. In the last row EUR isn't accepted, so
// payment falls back to USD and the euro account is dropped.
test.each([
  ['what they pay with anyway', { symbol: 'EUR' }, 'EUR', 'own-bank'],
  ['a request that takes its currency', { symbol: 'USD', acceptCoin: 'USD,EUR', payCoin: 'EUR' }, 'EUR', 'own-bank'],
  ['a request that takes only another', { symbol: 'USD', acceptCoin: 'USD', payCoin: 'EUR' }, 'USD', undefined],
])('who begins on an account in euros pays from it %s', (_, options, pay, accountId) => {
  expect(readStart({ ...options, amount: '5', accountId: 'own-bank' })).toMatchObject({ form: { pay }, accountId })
})

// Only 'rail' with a known account filters out USDT; without an account the full list stays, so
// that other ways remain open.
test('money for a bank account is offered in the bank’s currencies, unless there is no such account', () => {
  const all = ['USD', 'USDT']
  expect([
    receivable('rail', all, withBank),
    receivable('rail', all, without),
    receivable('qx', all, withBank),
  ]).toEqual([['USD'], all, all])
})

// Two letters or fewer show just the first. Longer names get four stars whatever their length, so
// the nine letters of Christine can't be counted.
test.each([
  ['Al', 'A*'],
  ['Christine', 'C****e'],
  ['', '--'],
])('others read %j as %s', (name, masked) => expect(maskName(name)).toBe(masked))
