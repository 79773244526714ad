import { createPinia } from 'pinia'
import { expect, test, vi } from 'vitest'
import { createApp, effectScope } from 'vue'
import { $api, type ApiResponse } from '@/api'
import { pageKey } from '@/host/page'
import { pages } from '@/host/pages'
import { signedIn } from '@/host/signed-in'
import { storage } from '@/host/storage'
import { useLoginForm } from './login/login-form'
import { useRegisterForm } from './register/register-form'

const tokenOf = (uid: string) => `head.${btoa(JSON.stringify({ uid }))}.`

function openForm(name: 'login' | 'register') {
  if (name === 'login') {
    const { entry, form, login } = useLoginForm()
    return { entry, form, run: login.run }
  }
  const { entry, form, register } = useRegisterForm()
  return { entry, form, run: register.run }
}

test.each(['login', 'register'] as const)(
  'a late answer to %s signs nobody in who has typed another address since',
  async name => {
    vi.useFakeTimers()
    storage.remove('token', 'uid')
    vi.stubGlobal('fetch', async () => Response.json({ code: 200 }))
    pages.define([{ path: 'login' }], 'login')
    pages.relaunch('login')
    const app = createApp({}).provide(pageKey, pages.top()!).use(createPinia())
    const { entry, form, run } = app.runWithContext(() => effectScope().run(() => openForm(name))!)
    const answers: ((uid: string) => void)[] = []
    vi.spyOn($api, name).mockImplementation(
      () =>
        new Promise<ApiResponse<never>>(resolve =>
          answers.push(uid => resolve({ code: 200, msg: '', result: tokenOf(uid) as never })),
        ),
    )
    async function send(email: string): Promise<void> {
      Object.assign(entry.typed, { email, verificationCode: '123456' })
      form.isAgreement = true
      void run()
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
  },
)
