import { expect, test } from 'vitest'
import { readOrder } from './standing-order'

const purchase = {
  taskId: '7',
  type: 'fixprice',
  side: 'buy',
  baseCoin: 'BTC',
  targetCoin: 'USD',
  amount: '50',
} as const

test.each([
  ['a purchase is paid in money', purchase, { id: '7', isSale: false, coin: 'BTC', unit: 'USD' }],
  ['a sale is paid in the coin', { ...purchase, side: 'SELL' as 'sell' }, { isSale: true, coin: 'BTC', unit: 'BTC' }],
  [
    'a coin that pays for another is named, with the price that was entered',
    { ...purchase, side: 'sell' as const, targetCoin: 'ETH', price: '30.190137485886112' },
    { isSale: false, coin: 'ETH', payment: 'BTC', unit: 'BTC', price: '0.0331234', priceUnit: 'BTC' },
  ],
  [
    'whichever of the two is the base',
    { ...purchase, targetCoin: 'USDT', price: '61000' },
    { coin: 'BTC', payment: 'USDT', unit: 'USDT', price: '61000', priceUnit: 'USDT' },
  ],
  ['0 runs', { ...purchase, enabled: 0 as const }, { isPaused: false }],
  ['1 is paused', { ...purchase, enabled: 1 as const }, { isPaused: true }],
  ['so is an unknown state', purchase, { isPaused: true }],
  ['an older key', { ...purchase, taskId: undefined, id: 9 }, { id: '9' }],
  ['no key', { ...purchase, taskId: undefined }, { id: '' }],
  ['an older name of the frequency', { ...purchase, frequency: '1W' as const }, { frequency: '1W', isUnderWay: false }],
  ['partly filled', { ...purchase, filledAmount: 0.5 }, { frequency: 'no', isUnderWay: true }],
  ['a recurring one has paid before', { ...purchase, rept: '1D' as const, executedAmount: 9 }, { isUnderWay: false }],
])('%s', (_, task, order) => {
  expect(readOrder(task)).toMatchObject(order)
})
