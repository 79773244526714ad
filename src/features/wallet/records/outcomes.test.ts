/*
 * Checks how raw statuses are read as waiting, done or failed for nine kinds of record, and which
 * detail lines follow from that. The first table compares outcomes alone; the later tests pass
 * partial records, cast to their full types, through `movementLines` and `flowLines` and compare
 * labels or values.
 */
import { expect, test } from 'vitest'
import type { FundFlowDetail } from '@/money/bank/flows/records'
import { outcomeOf, type RecordKind } from '@/money/outcome'
import type { FundsTransactionDetail } from '@/money/records/records'
import { contractOutcome } from '@/trading/contracts/orders/order-lines'
import type { ContractOrder } from '@/trading/contracts/records'
import { stockOutcome } from '@/trading/stocks/orders/order-status'
import type { StockOrder } from '@/trading/stocks/records'
import { flowLines } from './bank/detail'
import { movementLines } from './funds/detail'

/**
 * Fixes the kind, so that the table can call each reader with a status alone.
 */
const by = (kind: RecordKind) => (status: unknown) => outcomeOf(kind, status)
/**
 * A bare status means that nothing was filled; a pair adds the filled quantity. So 4 is read with
 * a quantity of 0 and has failed, while [4, 2] is done because a part was filled.
 */
const stock = (told: unknown) => {
  const [status, filledQuantity = 0] = [told].flat() as [StockOrder['status'], number?]
  return stockOutcome({ status, filledQuantity })
}
const contract = (status: unknown) => contractOutcome({ status } as ContractOrder)

// The undefined entries pin what a missing status means, which differs by kind: a movement waits,
// an older record or an own transfer is done. Pairs such as 3 and '3' make sure that numbers and
// texts read alike.
test.each([
  ['a movement', by('movement'), { waiting: [1, '2', 5, undefined], done: [3, '3'], failed: [4] }],
  ['an older record', by('older'), { waiting: [2], done: ['3', undefined, null], failed: [1, 4] }],
  ['a movement of a bank account', by('bankFlow'), { waiting: [1, 0, undefined], done: ['6'], failed: [4, 7] }],
  ['a payment', by('payment'), { waiting: ['PENDING', 'posted', undefined], done: ['ACCEPTED'], failed: ['REJECTED'] }],
  ['an own transfer', by('ownTransfer'), { waiting: ['ACCEPTED'], done: ['POSTED', undefined], failed: ['REJECTED'] }],
  ['a bank exchange', by('bankExchange'), { waiting: ['ACCEPTED', ''], done: ['POSTED'], failed: ['REJECTED'] }],
  ['an order at a quote', by('exchange'), { waiting: ['PENDING', undefined], done: ['SUCCESS'], failed: [] }],
  ['an order for shares', stock, { waiting: [0, [0, 2]], done: [3, [4, 2], ['5', 1]], failed: [1, 2, 4, '6', 8] }],
  ['an order for contracts', contract, { waiting: [0, 1, 3, 5], done: [2], failed: [4, 6] }],
])('%s waits, is done or has failed', (_, outcome, expected) => {
  // Each status is replaced by its outcome and compared with its key: failed: [4] has to become
  // failed: ['failed']. An empty list checks nothing.
  const found = Object.fromEntries(Object.entries(expected).map(([key, states]) => [key, states.map(outcome)]))
  const wanted = Object.fromEntries(Object.entries(expected).map(([key, states]) => [key, states.map(() => key)]))
  expect(found).toEqual(wanted)
})

const movement = { transactionId: 't1', amount: '-40', coinSymbol: 'USD', timeAt: 0 }
/**
 * This one tells 40 and a fee of -1, while `payment` and `abroad` tell 39 and a fee of 1. The same
 * lines are expected of all three: a fee of 1.00 USD and 39.00 USD received.
 */
const chain = { network: 'TRC20', destinationAddress: 'T1', amount: '40', fee: '-1' }
const payment = { userName: 'Mara', userId: '7', payAmount: '39', qxFee: '1', orderId: 'o1' }
const abroad = {
  payAccount: '1',
  receiveAccount: '2',
  payAmount: '39',
  bankFee: '1',
  otherAmount: '39',
  otherCoin: 'USD',
}

/**
 * Returns a function of the status, so that one set of details can be run through all three
 * statuses of a row.
 */
const funds = (details: Partial<FundsTransactionDetail>) => (status: number) =>
  movementLines({ ...movement, status, ...details } as FundsTransactionDetail)
const bank = (status: number) =>
  flowLines({ ...movement, type: 2, status, fiatWithdrawVO: abroad } as FundFlowDetail, 2)

test.each([
  ['a withdrawal', funds({ withdrawOffSideVO: chain }), [2, 3, 4]],
  ['a payment to a user', funds({ fiatWithdrawVO: payment }), [2, 3, 4]],
  ['a transfer to another bank', bank, [1, 6, 7]],
])(
  '%s says what arrives, what has arrived, and nothing of either when it failed',
  (_, lines, [waiting, done, failed]) => {
    // Keeps the lines about fees and received amounts, and cuts each label down to what follows
    // its last dot.
    const told = (status = 0) =>
      lines(status)
        .filter(({ label }) => /[fF]ee|eceive(dAmount)?$/.test(label))
        .map(({ label, value }) => `${label.replace(/.*\./, '')} ${value}`)
    expect(told(waiting)).toEqual([expect.stringMatching(/ee(s)? 1.00 USD$/), 'willReceive 39.00 USD'])
    expect(told(done)).toEqual([expect.stringMatching(/ee(s)? 1.00 USD$/), 'receivedAmount 39.00 USD'])
    // A failed movement may not even name its fee.
    expect(told(failed)).toEqual([])
  },
)

test('a sale into a bank account tells what came in after its fees', () => {
  // The fee comes off what arrives, 1,345 - 5 = 1,340, but not off the price: 1,345 against 1,345
  // gives 1.0000, which 1,340 would not.
  const trade = { payAmount: '1345', bankFee: '5', gasFee: '0', otherAmount: '1345', otherCoin: 'USDT' }
  const sale = { ...movement, amount: '1340', type: 1, status: 6, fiatBuyDetailVO: trade } as FundFlowDetail
  const told = flowLines(sale, 4).filter(({ label }) => /ayAmount$|receivedAmount$|price$/.test(label))
  expect(told.map(({ value }) => value)).toEqual(['1,345 USDT', '1 USD = 1.0000 USDT', '1,340.00 USD'])
})

test('money that left a bank account by a way without lines of its own is not told as a sale that brought it', () => {
  // Both detail objects are present, one of them empty, yet neither may add lines: just the
  // order's number and the time are left.
  const left = { ...movement, type: 3, status: 6, fiatWithdrawVO: abroad, fiatBuyDetailVO: {} } as FundFlowDetail
  expect(flowLines(left, 2).map(({ label }) => label)).toEqual(['bank.detail.label.orderId', 'bank.detail.label.time'])
})
