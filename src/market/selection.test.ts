import { createPinia, setActivePinia } from 'pinia'
import { beforeEach, expect, test } from 'vitest'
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

test('positions go with the login, and the chosen contract and stock stay', () => {
  selectContract(ether)
  selectStock({ code: '00700', name: 'Tencent', market: 'HK' })
  useContract().positions = { mine: 1 }
  endSession()
  expect(useContract().positions).toEqual({})
  expect([useContract().symbol, useStock().code]).toEqual(['ethusdt', '00700'])
})
