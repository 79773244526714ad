import { createPinia } from 'pinia'
import { expect, test, vi } from 'vitest'
import { createApp, effectScope } from 'vue'
import { $api, type ApiResponse } from '@/api'
import { pageKey } from '@/host/page'
import { pages } from '@/host/pages'
import { signedIn } from '@/host/signed-in'
import { useLoginForm } from './login-form'

const tokenOf = (uid: string) => `head.${btoa(JSON.stringify({ uid }))}.`

test('a late answer signs nobody in who has typed another address since', async () => {
  vi.useFakeTimers()
  vi.stubGlobal('fetch', async () => Response.json({ code: 200 }))
  pages.define([{ path: 'login' }], 'login')
  pages.relaunch('login')
  const app = createApp({}).provide(pageKey, pages.top()!).use(createPinia())
  const { entry, form, login } = app.runWithContext(() => effectScope().run(useLoginForm)!)
  const answers: ((uid: string) => void)[] = []
  vi.spyOn($api, 'login').mockImplementation(
    () =>
      new Promise<ApiResponse<never>>(resolve =>
        answers.push(uid => resolve({ code: 200, msg: '', result: tokenOf(uid) as never })),
      ),
  )
  async function send(email: string): Promise<void> {
    Object.assign(entry.typed, { email, verificationCode: '123456' })
    form.isAgreement = true
    void login.run()
    await vi.advanceTimersByTimeAsync(10_000)
  }
  await send('lin@example.com')
  await send('mara@example.com')
  answers[0]!('lin')
  await vi.advanceTimersByTimeAsync(0)
  expect(signedIn.uid).toBe('')
  answers[1]!('mara')
  await vi.advanceTimersByTimeAsync(0)
  expect(signedIn.uid).toBe('mara')
})
