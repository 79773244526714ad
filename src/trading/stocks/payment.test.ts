import { expect, test } from 'vitest'
import type { StockOrder } from './records'
import { feeTotal, orderFees } from './fees'
import { paymentLines, settledAmount } from './payment'

const order = {
  market: 'US',
  orderType: 'BUY',
  entruType: 0,
  filledQuantity: '2',
  filledCashAmount: '400',
  actualAmount: '250',
  stockFeeInfo: { usFee: { commissionAmount: '1.99' } },
  status: 3,
} as StockOrder

const valueOf = (changes: Partial<StockOrder>, label: string) =>
  paymentLines({ ...order, ...changes }).find(line => line.label === label)?.value

test.each<[string, object | null, string | undefined, Partial<StockOrder>?]>([
  ['own money and trial funds', { type: 'TRIAL', extraInfo: '{"amount":150}' }, '250 + us.trialFunds 150 USD'],
  [
    'trial funds, told in the currency of the market',
    { type: 'TRIAL', extraInfo: '{"amount":50}' },
    '250 + us.trialFunds 387.5 HKD',
    { market: 'HK' },
  ],
  ['given shares cost nothing', { type: 'STOCK', extraInfo: { count: 2 } }, undefined],
  ['the shares and the fees', null, '401.99 USD'],
  ['nobody knows while no fee is told', null, undefined, { stockFeeInfo: { usFee: {} } }],
  [
    'the rest is the user’s own',
    { type: 'TRIAL', extraInfo: '{"amount":150}' },
    '251.99 + us.trialFunds 150 USD',
    { actualAmount: undefined },
  ],
])('what a purchase was paid with: %s', (_, coupon, paid, changes) => {
  expect(valueOf({ coupon, ...changes }, 'us.actualPayment')).toBe(paid)
  expect(valueOf({ coupon, orderType: 'SELL' }, 'us.actualPayment')).toBeUndefined()
})

test('fees add up to the last digit, and are unknown without their record', () => {
  const usFee = { commissionAmount: '0.005', platformFeeAmount: 0.004, settlementFeeAmount: 1.2 }
  expect(feeTotal({ ...order, stockFeeInfo: { usFee } })).toBe('1.209')
  expect(feeTotal({ ...order, market: 'HK', stockFeeInfo: { usFee } })).toBeUndefined()
  const activity = (orderType: 'BUY' | 'SELL') =>
    orderFees({ ...order, orderType }).some(({ name }) => name === 'ct.tradingActivityFeeFINRA')
  expect([activity('BUY'), activity('SELL')]).toEqual([false, true])
})

test('fees add to what a purchase took, and take from what a sale brought', () => {
  expect([settledAmount(order), settledAmount({ ...order, orderType: 'SELL' })]).toEqual(['401.99', '398.01'])
  const untold = { ...order, stockFeeInfo: undefined }
  expect([settledAmount(untold), settledAmount({ ...untold, filledCashAmount: '0' })]).toEqual([undefined, '0'])
})
