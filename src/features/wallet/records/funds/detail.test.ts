/*
 * Checks the detail lines of funds movements and of swaps. Most tests lay one part over a shared
 * base record, turn the lines into a map from label to value and compare a few texts. The table of
 * parts instead runs each kind through readResult twice, alone and among empty parts of the other
 * kinds, and expects the same filled lines and the same names.
 */
import { expect, test } from 'vitest'
import { readResult } from '@/api/answers'
import { movementNames } from '@/money/records/movement'
import type { FundsTransactionDetail, SwapOrderDetail } from '@/money/records/records'
import { movementLines, swapLines } from './detail'

/**
 * With status 3 fees and arrivals are told; the test of a refused withdrawal overrides it with 4.
 */
const record = { transactionId: 't1', type: 4, amount: '-41.27595', coinSymbol: 'USDT', status: 3, timeAt: 0 }
/**
 * The expectations name text keys, so t has to give the key back under test. Two lines with one
 * label would collapse into the later one here.
 */
const valuesOf = (details: Partial<FundsTransactionDetail>) =>
  Object.fromEntries(
    movementLines({ ...record, ...details } as FundsTransactionDetail).map(({ label, value }) => [label, value]),
  )
const payment = { payAmount: '41.27595', qxFee: '0', orderId: 'o1', otherAmount: '40', otherCoin: 'EUR' }

test('a payment in another currency names what was paid and what arrived', () => {
  const fiatWithdrawVO = { ...payment, userName: 'Mara', userId: '7' }
  expect(valuesOf({ fiatWithdrawVO })).toMatchObject({
    'nt.alreadyPaid': '41.27595 USDT',
    'ct.receivedAmount': '40.00 EUR',
  })
  const faitDepositVO = { ...payment, payerName: 'Lin', payerUid: '8' }
  expect(valuesOf({ faitDepositVO })).toMatchObject({ 'ct.remittanceAmount': '40.00 EUR' })
})

const user = { nickName: 'Mara', email: 'mara@example.com' }
/**
 * Pairs a record type with the part that belongs to it. A row added here also puts its part's
 * name, empty, into the records of the other rows.
 */
const parts: [number, Partial<FundsTransactionDetail>][] = [
  [1, { depositOffSideVO: { network: 'TRC20', depositAccount: 'FUNDS', destinationAddress: 'T1' } }],
  [2, { withdrawOffSideVO: { network: 'TRC20', destinationAddress: 'T1', fee: '1' } }],
  [3, { depositInSideVO: { ...user, depositAccount: 'FUNDS' } }],
  [4, { withdrawInSideVO: user }],
  [30, { transferVO: { sourceAccount: 'FUNDS', destinationAccount: 'CONTRACT' } }],
  [10003, { faitDepositVO: { ...payment, payerName: 'Mara', payerUid: '7' } }],
  [10009, { fiatWithdrawVO: { ...payment, userName: 'Mara', userId: '7' } }],
  [312, { c2cBuyDetailVO: { amount: 5, coin: 'USDT', price: 7, fait: 'CNY', totalNumber: 5, sellerName: 'Mara' } }],
  // A reward has no part of its own.
  [60, {}],
]
test.each(parts)(
  'a record of type %i says the same when the parts of all other kinds come along, empty',
  (type, own) => {
    // Each part name gets an object with nothing but a zero fee: present, yet saying nothing.
    // Spreading own after it lets the row's real part replace its empty twin.
    const empty = Object.fromEntries(
      parts.flatMap(([, part]) => Object.keys(part)).map(name => [name, { qxFee: '0.00' }]),
    )
    const read = (parts: object) =>
      readResult('getFundsTransactionDetail', { ...record, showType: 'Kind', type, ...parts }) as FundsTransactionDetail
    const [alone, among] = [read(own), read({ ...empty, ...own })]
    // Lines without a value are left out on both sides, so just a text that appears, vanishes or
    // changes fails the test.
    expect(movementLines(among).filter(({ value }) => value)).toEqual(movementLines(alone).filter(({ value }) => value))
    expect(movementNames(among)).toEqual(movementNames(alone))
  },
)

test('of two parts that say something, the one of its type counts', () => {
  const [came, left] = [
    { ...payment, payerName: 'Lin', payerUid: '8' },
    { ...payment, userName: 'Mara', userId: '7' },
  ]
  // Both parts are filled, so the type alone can decide: 10009 must tell the recipient and 10003
  // the payer.
  const told = { faitDepositVO: came, fiatWithdrawVO: left }
  expect(valuesOf({ ...told, type: 10009 })).toMatchObject({ 'ct.recipientNickname': 'Mara' })
  expect(valuesOf({ ...told, type: 10003 })).toMatchObject({ 'ct.payerNickname': 'Lin' })
})

test('a trade with another user tells the money, and the number that its order has', () => {
  const trade = { amount: '96.29', totalNumber: '96.29', coin: 'USDT', price: '7.27', fait: 'CNY' }
  const sides = { ...trade, otherAmount: '700', otherCoin: 'CNY' }
  // The related number P7 must win over the record's own t1.
  const bought = valuesOf({ relatedId: 'P7', c2cBuyDetailVO: { ...sides, sellerName: 'Mara' } })
  expect(bought).toMatchObject({ 'ct.paymentAmount': '700.00 CNY', 'ct.ctNew.orderNumber': 'P7' })
  const sold = valuesOf({ c2cSellDetailVO: { ...sides, buyerName: 'Mara' } })
  expect(sold).toMatchObject({ 'ct.receivedAmount': '700.00 CNY' })
})

test('what left for an address is told with its memo and with what arrives there; what was refused cost nothing', () => {
  // The part's own amount counts, not the -41.27595 of the base record: 20 less the fee of 0.2
  // leaves 19.8.
  const withdrawOffSideVO = { network: 'XRP', destinationAddress: 'rAddress', memo: '4711', amount: '20', fee: '0.2' }
  expect(valuesOf({ withdrawOffSideVO, coinSymbol: 'XRP' })).toMatchObject({
    'records.memo': '4711',
    'ct.networkFees': '0.2 XRP',
    'ct.receivedAmount': '19.8 XRP',
  })
  const refused = valuesOf({ withdrawOffSideVO, status: 4 })
  expect([refused['ct.networkFees'], refused['ct.receivedAmount']]).toEqual([undefined, undefined])
})

test.each([
  [{ fromCoin: 'USD', fromCoinAmount: '950', toCoin: 'BTC', toCoinAmount: '0.01' }, '1 BTC = $95,000.00'],
  [{ fromCoin: 'BTC', fromCoinAmount: '0.01', toCoin: 'USD', toCoinAmount: '950' }, '1 BTC = $95,000.00'],
])('a swap tells the price of the dearer coin: %o', (sides, price) => {
  // Both rows come to 950 / 0.01 = 95,000, whichever side was paid. No bank account is needed for
  // the price, hence the empty list.
  const lines = swapLines({ ...sides, orderId: 'o1', payType: 'FUND', flashAt: 0 } as SwapOrderDetail, [])
  expect(lines.find(({ label }) => label === 'ct.price')?.value).toBe(price)
})
