import { createPinia } from 'pinia'
import { expect, test, vi } from 'vitest'
import { createApp, effectScope } from 'vue'
import { $api, type ApiResponse } from '@/api'
import { pageKey } from '@/host/page'
import { pages } from '@/host/pages'
import { storage } from '@/host/storage'
import { currentToast } from '@/host/toast'
import { useSession } from '@/store/session'
import { useChangeEmail } from './change-email'

const answer = (result: object | null = null) => ({ code: 200, msg: '', result: result as never })
const taken: ApiResponse<never> = { ...answer(), code: 11000, msg: 'This email address is already in use' }

/** The form with a new address in it, whose first try has got no answer, and neither has the question for the record. */
async function loseAnswer() {
  storage.set('token', 'lin')
  pages.define([{ path: 'email' }], 'email')
  pages.relaunch('email')
  const app = createApp({}).provide(pageKey, pages.top()!).use(createPinia())
  const used = app.runWithContext(() => effectScope().run(useChangeEmail)!)
  useSession().setUserInfo({ uid: '7', email: 'old@example.com' })
  const update = vi.spyOn($api, 'updateEmail').mockResolvedValueOnce(undefined).mockResolvedValue(taken)
  const record = vi.spyOn($api, 'getUserInfo').mockResolvedValueOnce(undefined)
  const code = vi.spyOn($api, 'sendEmailCode').mockResolvedValue(taken)
  Object.assign(used.form, { email: 'new@example.com', code: '123456' })
  await used.submit.run()
  expect([used.isChanged.value, currentToast.value?.text]).toEqual([false, 'ct.outcomeUnknown'])
  return { ...used, update, record, code }
}

test.each(['submit', 'askForCode'] as const)(
  'an address that is the user’s own by now is no refusal, whether they send it again or ask for another code (%s)',
  async way => {
    const { record, isChanged, sending, code, ...used } = await loseAnswer()
    record.mockResolvedValue(answer({ uid: '7', email: 'New@example.com' }))
    await (way === 'submit' ? used.submit.run() : used.askForCode())
    expect([isChanged.value, sending.problems.texts, code.mock.calls.length]).toEqual([true, {}, 0])
  },
)

test('somebody else’s address is refused also after a lost answer', async () => {
  const { record, isChanged, sending, submit } = await loseAnswer()
  record.mockResolvedValue(answer({ uid: '7', email: 'old@example.com' }))
  await submit.run()
  expect([isChanged.value, sending.problems.texts.code]).toEqual([false, taken.msg])
})
