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
  handOver.put('transferOutInfo', form)
  form.amount = '1000'
  form.payee.name = 'Eve'
  const draft = { amount: '10', payee: { name: 'Mia' } }
  expect([
    handOver.take('transferOutInfo'),
    handOver.take('transferOutInfo'),
    handOver.peek('transferOutInfo'),
  ]).toEqual([draft, undefined, draft])
})

test('secrets never reach the storage of the phone', () => {
  handOver.put('transferOutInfo', { amount: '10', tradePass: 'secret' }, ['tradePass'])
  expect(storage.get('transferOutInfo')).toEqual({ amount: '10' })
  expect(handOver.take('transferOutInfo')).toEqual({ amount: '10', tradePass: 'secret' })
})

test('a draft is for the user who made it, and for this run of the app', () => {
  storage.set('targetAccount', { id: 'left by an earlier run' })
  expect(handOver.peek('targetAccount')).toBeUndefined()
  handOver.put('transferOutInfo', { amount: '10' })
  storage.set('uid', 'mia')
  expect([handOver.peek('transferOutInfo'), handOver.take('transferOutInfo')]).toEqual([undefined, undefined])
  endSession()
  storage.set('uid', 'lin')
  expect(handOver.peek('transferOutInfo')).toBeUndefined()
  expect(storage.get('transferOutInfo') ?? storage.get('targetAccount')).toBeUndefined()
})
