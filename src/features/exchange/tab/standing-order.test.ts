import { expect, test } from 'vitest'
import { sentDigits, turnPrice } from '../choices/target-price'
import type { RepeatTask } from './records'
import { readOrder } from './standing-order'

/** An order as the platform tells it: by the pair's base, whichever of the two that is. */
const task = (text: string, more: Partial<RepeatTask> = {}): RepeatTask => {
  const [side = '', baseCoin = '', targetCoin = ''] = text.split(' ')
  return { taskId: '7', type: 'fixprice', side, baseCoin, targetCoin, amount: '50', rept: 'no', enabled: NaN, ...more }
}

test.each([
  ['buy BTC USD', '61000', 'Buy BTC with USD for 50 USD at 61000'],
  ['sell USD BTC', turnPrice('61000.12', sentDigits), 'Buy BTC with USD for 50 USD at 61000.12'],
  ['SELL BTC USD', '61000', 'Sell BTC with USD for 50 BTC at 61000'],
  ['sell BTC ETH', turnPrice('0.0331234', sentDigits), 'Buy ETH with BTC for 50 BTC at 0.0331234'],
  ['buy BTC USDT', '61000', 'Buy BTC with USDT for 50 USDT at 61000'],
  ['sell EUR GBP', turnPrice('1.1554', sentDigits), 'Buy GBP with EUR for 50 EUR at 1.1554'],
  ['buy GBP EUR', '1.1554', 'Buy GBP with EUR for 50 EUR at 1.1554'],
  ['sell BTC SHIB', turnPrice('0.000000000213', sentDigits), 'Buy SHIB with BTC for 50 BTC at 0.000000000213'],
])('%s at %s reads: %s', (sent, price, text) => {
  const { isSale, coin, money, amount, unit, price: shown } = readOrder(task(sent, { price }))
  expect(`${isSale ? 'Sell' : 'Buy'} ${coin} with ${money} for ${amount} ${unit} at ${shown}`).toBe(text)
})

test.each([
  ['0 runs', { enabled: 0 }, { isPaused: false }],
  ['1 is paused', { enabled: 1 }, { isPaused: true }],
  ['so is an unknown state', {}, { isPaused: true }],
  ['partly filled', { executedAmount: 0.5 }, { frequency: 'no', isUnderWay: true }],
  ['a recurring one has paid before', { rept: '1D' as const, executedAmount: 9 }, { isUnderWay: false }],
])('%s', (_, more, order) => {
  expect(readOrder(task('buy BTC USD', more))).toMatchObject(order)
})
