import { createPinia, setActivePinia } from 'pinia'
import { beforeEach, expect, test, vi } from 'vitest'
import { $api } from '@/api'
import { storage } from '@/host/storage'
import { endSession } from '@/store/session-life'
import { selectContract, useContract } from './contracts/contract'
import { selectStock, useStock } from './stocks/stock'

beforeEach(() => setActivePinia(createPinia()))

const ether = {
  id: 2,
  contractName: 'E-ETH-USDT',
  symbol: 'ETH-USDT',
  pricePrecision: 2,
  multiplier: 0.01,
  minPiece: 1,
  maxPiece: 50000,
}

test('only a contract’s own record is chosen: the id of a position, or a size that is missing, would cost money', () => {
  expect(selectContract(ether)).toBe(true)
  const position = {
    ...ether,
    id: 77,
    contractId: 1,
    contractName: 'E-BTC-USDT',
    symbol: 'BTC-USDT',
    maxPiece: undefined,
  }
  for (const record of [position, { ...ether, symbol: 'SOL-USDT', multiplier: undefined }]) {
    expect(selectContract(record)).toBe(false)
  }
  expect(useContract()).toMatchObject({ symbol: 'ethusdt', rules: { id: 2, multiplier: 0.01 } })
  expect(storage.get('currentContract')).toEqual(ether)
})

test('positions and balances go with the login, and the chosen contract and stock stay', () => {
  selectContract(ether)
  selectStock({ code: '00700', name: 'Tencent', market: 'HK' })
  useContract().positions = { mine: 1 }
  useStock().sellable = '12'
  endSession()
  expect([useContract().positions, useStock().sellable]).toEqual([{}, undefined])
  expect([useContract().symbol, useStock().code]).toEqual(['ethusdt', '00700'])
})

test('what one user has of one stock is never shown for another', async () => {
  storage.set('token', 'lin')
  const held = (balance: number) => ({ code: 200, msg: '', result: [{ balance }, { balance: 3 }] })
  const ask = vi.spyOn($api, 'getStockHoldSell').mockResolvedValue(held(12))
  const stock = useStock()
  await stock.loadShares()
  expect([stock.sellable, stock.bound]).toEqual([12, 3])

  selectStock({ code: 'AAPL', name: 'Apple', market: 'US' })
  expect([stock.sellable, stock.bound]).toEqual([undefined, undefined])

  const late = stock.loadShares()
  selectStock({ code: 'KO', name: 'Coca-Cola', market: 'US' })
  await late
  expect(stock.sellable).toBeUndefined()

  ask.mockImplementation(async () => {
    await Promise.resolve()
    storage.set('token', 'mia')
    return held(5000)
  })
  await stock.loadShares()
  expect(stock.sellable).toBeUndefined()
})
