/*
 * Checks how the saved contact and the user's own choice share one form: the first answer fills
 * it, and a second one, fetched after a choice, leaves it alone.
 */
import { createPinia } from 'pinia'
import { expect, test, vi } from 'vitest'
import { createApp, effectScope } from 'vue'
import { $api, type ApiResponse } from '@/api'
import { startSession } from '@/store/session-life'
import { useContact } from './use-contact'

test('what was used last stands in the form at first, and never takes the place of what the user chooses', async () => {
  const app = createApp({}).use(createPinia())
  startSession(`head.${btoa(JSON.stringify({ uid: '1' }))}.`)
  // Builds a new object for each call, so the second answer isn't the same object as the first.
  const answer = () =>
    ({ code: 200, msg: '', result: { tg: { key: 'tg', value: '@lin', ut: 1 } } }) as ApiResponse<never>
  const ask = vi.spyOn($api, 'getContactInformation').mockImplementation(async () => answer())
  const scope = effectScope()
  const { form, choose } = app.runWithContext(() => scope.run(useContact)!)
  await vi.waitUntil(() => form.value === '@lin')
  choose('phone')
  dispatchEvent(new Event('online'))
  await vi.waitUntil(() => ask.mock.calls.length === 2)
  // Gives the second answer and its watchers a turn; read sooner, the form would prove nothing.
  await new Promise(resolve => void setTimeout(resolve))
  scope.stop()
  expect(form).toEqual({ key: 'phone', value: '' })
})
