import { beforeEach, expect, test } from 'vitest'
import { storage } from '@/host/storage'
import { askToCancelAll, askToCloseAll, closesAllAtOnce } from './questions'

beforeEach(() => {
  storage.set('uid', '42')
  storage.remove('allCloseOut')
})

test.each([
  [{ 7: true }, false],
  [{ 7: true, 42: true }, true],
  [true, false],
  ['true', false],
])('with %j on the phone, closing all at once is %s for user 42', (kept, isOn) => {
  storage.set('allCloseOut', kept)
  expect(closesAllAtOnce.isOn()).toBe(isOn)
})

test('a user who wants no more questions decides for nobody else', () => {
  storage.set('allCloseOut', { 7: true })
  closesAllAtOnce.begin()
  expect(storage.get('allCloseOut')).toEqual({ 7: true, 42: true })
})

test('two different things for the same contract are never taken for one order', () => {
  const scope = { contractId: 31, symbol: 'ETHUSDT' }
  expect(askToCloseAll(scope).order()).not.toEqual(askToCancelAll(scope).order())
})
