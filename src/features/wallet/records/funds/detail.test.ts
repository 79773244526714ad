import { expect, test } from 'vitest'
import type { FundsTransactionDetail, SwapOrderDetail } from '@/money/records/records'
import { movementLines, swapLines } from './detail'

const record = { transactionId: 't1', type: 4, amount: '-41.27595', coinSymbol: 'USDT', status: 3, timeAt: 0 }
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

test('a trade with another user tells the money, and the number that its order has', () => {
  const trade = { amount: '96.29', totalNumber: '96.29', coin: 'USDT', price: '7.27', fait: 'CNY' }
  const sides = { ...trade, otherAmount: '700', otherCoin: 'CNY' }
  const bought = valuesOf({ relatedId: 'P7', c2cBuyDetailVO: { ...sides, sellerName: 'Mara' } })
  expect(bought).toMatchObject({ 'ct.paymentAmount': '700.00 CNY', 'ct.ctNew.orderNumber': 'P7' })
  const sold = valuesOf({ c2cSellDetailVO: { ...sides, buyerName: 'Mara' } })
  expect(sold).toMatchObject({ 'ct.receivedAmount': '700.00 CNY' })
})

test('what left for an address is told with its memo and with what arrives there; what was refused cost nothing', () => {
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
  const lines = swapLines({ ...sides, orderId: 'o1', payType: 'FUND', flashAt: 0 } as SwapOrderDetail, [])
  expect(lines.find(({ label }) => label === 'ct.price')?.value).toBe(price)
})
