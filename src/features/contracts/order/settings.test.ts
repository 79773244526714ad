import { createPinia, setActivePinia } from 'pinia'
import { beforeEach, expect, test } from 'vitest'
import { effectScope } from 'vue'
import { storage } from '@/host/storage'
import { useContract } from '@/market/contracts/contract'
import { sessionEnd } from '@/store/session-life'
import { findSwapCoin } from './funds'
import { followLeverage, leverage, setLeverage } from './leverage'
import { judgeTolerance, slippage } from './slippage'

beforeEach(() => {
  storage.remove('leverage:btcusdt', 'leverage:ethusdt', 'slippage_setting')
  setActivePinia(createPinia())
  sessionEnd.call()
})

test.each([
  ['ethusdt', '0.05', 'low'],
  ['ethusdt', '1', undefined],
  ['ethusdt', '6', 'high'],
  ['dogeusdt', '0.4', 'low'],
  ['dogeusdt', '0.5', undefined],
  ['dogeusdt', '6', undefined],
  ['dogeusdt', '9', 'high'],
])('for %s a tolerance of %s percent is %s', (symbol, percent, verdict) => {
  expect(judgeTolerance(percent, symbol)).toBe(verdict)
})

test.each([
  ['2.5', '2.5'],
  [8, '8'],
  ['250', '1'],
  ['a lot', '1'],
])('a stored tolerance of %j counts as %s', (stored, used) => {
  storage.set('slippage_setting', stored)
  sessionEnd.call()
  expect(slippage.value).toBe(used)
})

test('every contract keeps its own leverage, and a new one takes over what is on screen', () => {
  const scope = effectScope()
  scope.run(followLeverage)
  setLeverage({ long: 20 })
  useContract().show('ethusdt')
  expect(leverage).toEqual({ long: 20, short: 10 })
  setLeverage({ short: 3 })
  useContract().show('btcusdt')
  expect(leverage).toEqual({ long: 20, short: 10 })
  useContract().show('ethusdt')
  expect(leverage).toEqual({ long: 20, short: 3 })
  scope.stop()
})

test('the coin that can be swapped is the one of which there is most, and never money or nothing', () => {
  const rows = { USDT: 50, BTC: 0.5, ETH: 2, SOL: 2, USD: 900 }
  const held = Object.entries(rows).map(([symbol, balance]) => ({
    symbol,
    icon: '',
    balance,
    availableBalance: balance,
    convertBalance: balance,
    fiat: symbol === 'USD',
  }))
  expect(findSwapCoin(held)).toEqual({ symbol: 'ETH', balance: '2' })
  expect(findSwapCoin(held.slice(0, 1))).toBeUndefined()
})
