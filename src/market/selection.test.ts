import { createPinia, setActivePinia } from 'pinia'
import { beforeEach, expect, test, vi } from 'vitest'
import { $api } from '@/api'
import { storage } from '@/host/storage'
import { endSession } from '@/store/session-life'
import { selectContract, useContract } from './contracts/contract'
import { selectStock, useStock } from './stocks/stock'

beforeEach(() => setActivePinia(createPinia()))

test('positions and balances go with the login, and the chosen contract and stock stay', () => {
  selectContract({ symbol: 'ETH-USDT' })
  selectStock({ code: '00700', name: 'Tencent', market: 'HK' })
  useContract().positions = { mine: 1 }
  useStock().cash = '8200.00'
  endSession()
  expect([useContract().positions, useStock().cash]).toEqual([{}, undefined])
  expect([useContract().symbol, useStock().code]).toEqual(['ethusdt', '00700'])
})

test('what one user or stock can pay and sell is never shown for another', async () => {
  storage.set('token', 'lin')
  const cash = (balance: string) => ({ code: 200, msg: '', result: { balance } as never })
  const shares = { code: 200, msg: '', result: [{ balance: 12 }] }
  const ask = vi.spyOn($api, 'symbolAvailableBalance').mockResolvedValue(cash('99.999'))
  vi.spyOn($api, 'getStockHoldSell').mockResolvedValue(shares)
  const stock = useStock()
  await stock.loadMeans()
  expect([stock.cash, stock.sellable]).toEqual(['99.999', 12])

  selectStock({ code: 'AAPL', name: 'Apple', market: 'US' })
  expect([stock.cash, stock.sellable]).toEqual([undefined, undefined])

  ask.mockImplementation(async () => {
    await Promise.resolve()
    storage.set('token', 'mia')
    return cash('5000')
  })
  await stock.loadMeans()
  expect(stock.cash).toBeUndefined()
})
