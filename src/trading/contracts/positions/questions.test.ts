import { beforeEach, expect, test, vi } from 'vitest'
import { ref } from 'vue'
import { $api, type ApiResponse } from '@/api'
import { storage } from '@/host/storage'
import type { ContractPosition } from '../records'
import { askToCancelAll, askToCancelAndClose, askToCloseAll, closesAllAtOnce } from './questions'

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

const position = { contractId: 31, positionId: '7', contractName: 'E-ETH-USDT', volume: '50' } as ContractPosition
const answer = (result: unknown, code = 200) => Promise.resolve({ code, msg: '', result } as ApiResponse<never>)
const rows = (...data: object[]) => ({ data, hasNext: false })

test.each([
  ['is what the orders have left', answer(rows({ positionId: '7', volume: '20' })), '20'],
  ['is all, where the positions are refused', answer(null, 500), '50'],
  ['is all, where they are left out', answer(rows()), '50'],
])('once its orders are cancelled, a position never stays open: what is closed %s', async (_, positions, volume) => {
  vi.spyOn($api, 'allback').mockReturnValue(answer(null))
  vi.spyOn($api, 'currentPosition').mockReturnValue(positions)
  const close = vi.spyOn($api, 'closePosition').mockReturnValue(answer(null))
  await askToCancelAndClose(position, { isOver: ref(false), over: 'ct.positionIsOver' }).send({}, {})
  expect(close.mock.calls.map(([order]) => order)).toMatchObject([{ positionId: '7', volume, orderType: 2 }])
})
