import { createPinia, setActivePinia } from 'pinia'
import { expect, test } from 'vitest'
import { useBank } from './bank'
import { endSession } from './session-life'

test('the bank account goes with the login', () => {
  setActivePinia(createPinia())
  useBank().application = { status: 2 }
  endSession()
  expect(useBank().application).toBeUndefined()
})
