import { createPinia } from 'pinia'
import { expect, test, vi } from 'vitest'
import { createApp, effectScope } from 'vue'
import { $api, type ApiResponse } from '@/api'
import { pageKey } from '@/host/page'
import { pages } from '@/host/pages'
import { signedIn } from '@/host/signed-in'
import { startSession } from '@/store/session-life'
import { useCancel } from './use-cancel'

const tokenOf = (uid: string) => `head.${btoa(JSON.stringify({ uid }))}.`

test('an account that is deleted late ends nobody else’s login', async () => {
  vi.useFakeTimers()
  pages.define([{ path: 'cancel' }], 'cancel')
  pages.relaunch('cancel')
  const app = createApp({}).provide(pageKey, pages.top()!).use(createPinia())
  const remove = app.runWithContext(() => effectScope().run(useCancel)!)
  startSession(tokenOf('lin'))
  vi.spyOn($api, 'getUserInfo').mockResolvedValue(undefined)
  let answer: (reply: ApiResponse<null>) => void = () => {}
  vi.spyOn($api, 'deactivateAccount').mockReturnValue(new Promise(resolve => (answer = resolve)))
  void remove.run()
  await vi.advanceTimersByTimeAsync(10_000)
  startSession(tokenOf('mara'))
  answer({ code: 200, msg: '', result: null })
  await vi.advanceTimersByTimeAsync(1000)
  expect(signedIn.uid).toBe('mara')
})
