import { createPinia, setActivePinia } from 'pinia'
import { expect, test } from 'vitest'
import { useBank } from './bank'
import { useContract } from './contract'
import { endSession } from './session-life'
import { useStock } from './stock'

test('balances, positions and the bank account go with the login', () => {
  setActivePinia(createPinia())
  useBank().application = { status: 2 }
  useContract().changeUser_position({ BTCUSDT: { size: 3 } })
  useStock().SET_TOTAL_NUM('8200.00')
  endSession()
  expect(useBank().application).toBeUndefined()
  expect(useContract().user_position).toEqual({})
  expect(useStock().totalNum).toBe(0)
})
