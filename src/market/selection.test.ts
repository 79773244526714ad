/*
 * Checks what selectContract accepts, when the chosen contract has rules to order by, and what the
 * end of a session clears. Each test gets a new Pinia, so no choice carries over from the one
 * before.
 */
import { createPinia, setActivePinia } from 'pinia'
import { beforeEach, expect, test } from 'vitest'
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

test('a contract is chosen by its own id, and without its own sizes nothing is ordered: a guess would cost money', () => {
  expect(selectContract(ether)).toBe(true)
  expect(useContract()).toMatchObject({ symbol: 'ethusdt', rules: { id: 2, multiplier: 0.01 } })
  // What lists tell of it later takes nothing away.
  selectContract({ ...ether, maxPiece: undefined })
  expect(useContract().rules).toMatchObject({ maxPiece: 50000 })
  expect(selectContract({ id: 9 })).toBe(false)

  // The position's own id is 77 and its contract's is 1. It is enough to choose the contract, but
  // it lacks the piece limits and the price precision, so there are no rules, and those of the
  // ether contract chosen before must not remain.
  const position = { id: 77, contractId: 1, contractName: 'E-BTC-USDT', multiplier: 0.001 }
  expect(selectContract(position)).toBe(true)
  expect(useContract()).toMatchObject({ symbol: 'btcusdt', base: 'BTC', rules: undefined })
})

test('positions go with the login, and the chosen contract and stock stay', () => {
  selectContract(ether)
  selectStock({ code: '00700', name: 'Tencent', market: 'HK' })
  // Filled first, so that the empty object after endSession shows a real reset.
  useContract().positions = { mine: 1 }
  endSession()
  expect(useContract().positions).toEqual({})
  expect([useContract().symbol, useStock().code]).toEqual(['ethusdt', '00700'])
})
