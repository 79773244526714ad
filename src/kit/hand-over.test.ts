import { createPinia, setActivePinia } from 'pinia'
import { beforeEach, expect, test } from 'vitest'
import { reactive } from 'vue'
import { storage } from '@/host/storage'
import { endSession } from '@/store/session-life'
import { handOver } from './hand-over'

beforeEach(() => {
  setActivePinia(createPinia())
  storage.set('uid', 'lin')
})

test('a draft is acted on once, as it was when it was handed over', () => {
  const form = reactive({ amount: '10', payee: { name: 'Mia' } })
  handOver.put('withdrawQxParams', form)
  form.amount = '1000'
  form.payee.name = 'Eve'
  const draft = { amount: '10', payee: { name: 'Mia' } }
  expect([
    handOver.take('withdrawQxParams'),
    handOver.take('withdrawQxParams'),
    handOver.peek('withdrawQxParams'),
  ]).toEqual([draft, undefined, draft])
})

test('a draft is for the user who made it, and never reaches the storage of the phone', () => {
  handOver.put('withdrawQxParams', { amount: '10' })
  expect(storage.keys()).toEqual(['uid'])
  storage.set('uid', 'mia')
  expect([handOver.peek('withdrawQxParams'), handOver.take('withdrawQxParams')]).toEqual([undefined, undefined])
  endSession()
  storage.set('uid', 'lin')
  expect(handOver.peek('withdrawQxParams')).toBeUndefined()
})
