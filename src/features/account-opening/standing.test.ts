import { createPinia, setActivePinia } from 'pinia'
import { expect, test, vi } from 'vitest'
import { createApp, effectScope } from 'vue'
import { $api, type ApiResponse } from '@/api'
import { pageKey } from '@/host/page'
import { pages } from '@/host/pages'
import { useBank } from '@/store/bank'
import { startSession } from '@/store/session-life'
import { askStanding, nextStep, type NextStep, useStanding } from './standing'

test.each([
  [{ status: 0 }, false, 'pay', 'elsewhere'],
  [{ status: 0 }, true, 'fillIn', 'fillIn'],
  [{ status: 1 }, false, 'elsewhere', 'elsewhere'],
  [{ status: 2 }, false, 'elsewhere', 'pay'],
  [{ status: 2 }, true, 'fillIn', 'fillIn'],
  [{ status: 4 }, true, 'elsewhere', 'elsewhere'],
  [{ status: 0, manualStatus: 3 }, false, 'elsewhere', 'elsewhere'],
])('with %j, paid: %s, a first account leads to %s and a further one to %s', (application, hasPaid, first, further) => {
  const standing = { application, hasPaid, isOpened: application.status === 2 }
  expect([nextStep(standing), nextStep(standing, true)]).toEqual([first, further])
})

const told = <Result>(result: Result, code = 200): Promise<ApiResponse<Result>> =>
  Promise.resolve({ code, msg: '', result })
test.each([
  ['says that nothing was paid', told(false), false, 'pay'],
  ['says so of a fee that it has just accepted', told(false), true, 'fillIn'],
  ['refuses to say', told(false, 500), false, 'pay'],
  ['gives no answer', Promise.resolve(undefined), false, undefined],
])('who asks for an account goes on when the platform %s', async (_, fee, isAccepted, next) => {
  setActivePinia(createPinia())
  vi.spyOn($api, 'applicationStatus').mockReturnValue(told({ status: 0, asset: '', type: 0 }))
  vi.spyOn($api, 'checkApplicationCommission').mockReturnValue(fee)
  await askStanding()
  if (isAccepted) useBank().accept({ asset: 'USD,EUR', type: 0 }, { hasPaid: true })
  const standing = await askStanding()
  expect(standing && nextStep(standing.result)).toBe(next)
})

test('who fills in the form that they have paid for keeps it when the platform refuses to say so once more', async () => {
  pages.define([{ path: 'form' }], 'form')
  pages.relaunch('form')
  const app = createApp({}).provide(pageKey, pages.top()!).use(createPinia())
  startSession(`head.${btoa(JSON.stringify({ uid: '1' }))}.`)
  vi.spyOn($api, 'applicationStatus').mockReturnValue(told({ status: 0, asset: 'USD', type: 0 }))
  vi.spyOn($api, 'checkApplicationCommission').mockReturnValueOnce(told(true)).mockReturnValue(told(false, 500))
  const steps: NextStep[] = []
  const scope = effectScope()
  const { load } = app.runWithContext(() => scope.run(() => useStanding(known => steps.push(nextStep(known))))!)
  await vi.waitUntil(() => steps.length)
  await load()
  await load()
  scope.stop()
  expect(steps).toEqual(['fillIn', 'fillIn', 'fillIn'])
})
