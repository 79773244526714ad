import { expect, test } from 'vitest'
import { setLocale } from '@/i18n'
import { flowAmount, flowNames, flowSides, flowStanding, flowTarget, kindOf } from './flow'
import type { FundFlowDetail, FundFlowRecord } from './records'

const flow = (flowType: number, rest: Partial<FundFlowRecord> = {}): FundFlowRecord => ({
  id: 'f1',
  type: 1,
  flowType,
  status: 6,
  asset: 'USD',
  changeAmount: -20,
  ctime: 0,
  ...rest,
})

const [detail, pending] = ['orderDetailsBank', 'orderDetailsBankPending']
test.each([
  ['money in', flow(1, { changeAmount: '20' }), '20', 'bank.detail.status.inDone', detail],
  ['money out', flow(2), '-20', 'bank.detail.status.outDone', detail],
  ['a failed transfer', flow(2, { status: 7 }), '-20', 'bank.detail.status.failed', detail],
  ['a cancelled transfer', flow(2, { status: 4 }), '-20', 'fiatBank.trades.status.cancelled', detail],
  ['a transfer on its way', flow(2, { status: 1 }), '-20', 'bank.pending.statusProcessing', pending],
  ['a movement without a status', flow(3, { status: undefined }), '-20', 'bank.pending.statusProcessing', detail],
  ['a swap that came without its sign', flow(2, { type: 8, changeAmount: 20 }), '-20', 'fiatBank.trades.converted'],
  [
    'a conversion',
    flow(5, { asset: 'USD-USDT', changeAmount: 0, receiveAmount: 20 }),
    '-20',
    'fiatBank.trades.converted',
  ],
  [
    'a conversion on its way',
    flow(5, { status: 2, receiveAmount: 20 }),
    '-20',
    'bank.pending.statusProcessing',
    pending,
  ],
])('%s', (_, wanted, amount, status, page?: string) => {
  expect([flowAmount(wanted), flowStanding(wanted.status, wanted.flowType, wanted.type)]).toEqual([amount, status])
  expect(flowTarget(wanted)?.name).toBe(page)
})

const [toFunds, toUser] = ['bank.detail.title.outTransferBankToBalance', 'bank.detail.title.outTransferInternal']
test.each([
  ['Sent to Mara', undefined, { transferDetail: 3, userName: 'Mara', detail: 'x', detailType: toFunds }],
  ['Sent to Mara', undefined, { transferDetail: 2, detail: 'Mara', detailType: toUser }],
  ['To the same bank', 'Mara', { transferDetail: 2, detail: 'Mara', detailType: toUser, status: 1 }],
  ['Moved to Funding Account', undefined, { transferDetail: 1, userName: 'Lin', detailType: toFunds }],
  ['Received from Acme', 'Fedwire', { flowType: 1, detail: 'Acme', info: 'USD-FEDWIRE', receiveType: 'FEDWIRE' }],
  ['Bought USDT', undefined, { type: 8, info: 'USD-USDT' }],
  ['Sold BTC', undefined, { flowType: 4, info: 'USD-BTC' }],
  [
    'Auto convert',
    'Bought USDT',
    { flowType: 5, asset: 'USD-USDT', info: 'USD-USDT', detailType: 'menu.autoTransfer' },
  ],
  ['Fee paid back', undefined, { type: 9, info2: 'Fee paid back' }],
])('%s, %s', async (title, way, told) => {
  await setLocale('en')
  const { title: found, way: foundWay } = flowNames(flow(2, told))
  expect([found, foundWay || undefined]).toEqual([title, way])
})

const record = (type: number, rest: Partial<FundFlowDetail>): FundFlowDetail => ({
  transactionId: 't1',
  amount: 20,
  coinSymbol: 'USD',
  type,
  timeAt: 0,
  ...rest,
})
const ends = { payAccount: 'pay', acceptAccount: 'accept' }

test.each([
  ['in, within the bank', 1, record(1, { faitDepositVO: ends }), 'pay', 'accept'],
  ['in, from another bank', 1, record(2, { faitDepositVO: ends }), 'accept', 'pay'],
  ['in, from the balance', 1, record(3, { faitDepositVO: ends }), 'accept', 'pay'],
  ['out, to another bank', 2, record(2, { fiatWithdrawVO: { ...ends, receiveAccount: 'receive' } }), 'pay', 'receive'],
  ['out, told the older way', 2, record(2, { fiatWithdrawVO: { ...ends, receiveAccount: '' } }), 'pay', 'accept'],
  ['out, to a user', 2, record(4, { fiatWithdrawVO: { ...ends, userName: 'Mara' } }), 'pay', 'Mara'],
  ['crypto bought', 3, record(1, { amount: -20, fiatBuyDetailVO: ends }), 'pay', 'accept'],
  ['crypto sold', 4, record(1, { fiatBuyDetailVO: ends }), 'accept', 'pay'],
])('who pays whom: %s', (_, kind, wanted, payer, payee) => {
  expect(flowSides(wanted, kind)).toEqual({ payer, payee })
  // What a link claims about the kind changes nothing about money that came or left.
  expect(kindOf(wanted, kind)).toBe(kind)
  if (kind < 3) expect(kindOf(wanted, 3 - kind)).toBe(kind)
  // Nor do the parts of other kinds that some platforms send along, with nothing in them.
  const unused = { payAccount: '', payAmount: '0.00' }
  const parts = { faitDepositVO: unused, fiatWithdrawVO: unused, fiatBuyDetailVO: unused }
  expect(kindOf({ ...parts, ...wanted }, kind)).toBe(kind)
  if (kind < 3) expect(kindOf({ ...parts, ...wanted }, 3 - kind)).toBe(kind)
})
