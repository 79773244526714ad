import { createPinia, setActivePinia } from 'pinia'
import { expect, test, vi } from 'vitest'
// Loaded before the first test's time runs: see pin.test.ts.
import 'jsencrypt'
import { h, provide } from 'vue'
import { $api } from '@/api'
import { pageKey } from '@/host/page'
import { pages } from '@/host/pages'
import { storage } from '@/host/storage'
import { currentToast } from '@/host/toast'
import { useSession } from '@/store/session'
import { mount } from '../../../scripts/mount'
import { publicKey } from '../../../sandbox/frame/secrets.ts'
import { changeSecret, useChangeSecret } from './change-secret'

test.each([
  ['a first PIN that the record knows of counts', false, true, [], 200, 1],
  ['a first PIN that it doesn’t know of may still come to count', false, false, [], undefined, 1],
  ['the same PIN isn’t sent again once it counts, for that would pause payments', false, true, ['284917'], 200, 0],
  ['nor while nobody knows whether it does', false, undefined, ['284917'], undefined, 0],
  ['of another PIN the record tells nothing', true, true, [], undefined, 1],
  ['nor does it tell which of two', false, true, ['315926'], undefined, 1],
])('where the answer was lost, %s', async (_, had, has, earlier, code, sent) => {
  setActivePinia(createPinia())
  useSession().setUserInfo({ uid: '1', tradePassSet: had })
  vi.spyOn($api, 'getPublicKey').mockResolvedValue({ code: 200, msg: '', result: publicKey() })
  const send = vi.spyOn($api, 'changePassword').mockReset().mockResolvedValue(undefined)
  const record = { code: 200, msg: '', result: { uid: '1', tradePassSet: has } }
  vi.spyOn($api, 'getUserInfo').mockResolvedValue(has === undefined ? undefined : record)
  expect([(await changeSecret('284917', 'PAY', earlier))?.code, send.mock.calls.length]).toEqual([code, sent])
})

test('who sends a first PIN again after the line was gone has it set once', async () => {
  setActivePinia(createPinia())
  useSession().setUserInfo({ uid: '1' })
  vi.spyOn($api, 'getPublicKey').mockResolvedValue({ code: 200, msg: '', result: publicKey() })
  const send = vi.spyOn($api, 'changePassword').mockReset().mockResolvedValue(undefined)
  const record = vi.spyOn($api, 'getUserInfo').mockResolvedValue(undefined)
  pages.define([{ path: 'pin' }], 'pin')
  pages.relaunch('pin')
  const done = vi.fn()
  let change!: ReturnType<typeof useChangeSecret>
  const form = { setup: () => ((change = useChangeSecret('PAY', done)), () => null) }
  mount(() => h({ setup: () => (provide(pageKey, pages.top()!), () => h(form)) }))
  await change.run('284917')
  expect(done).not.toHaveBeenCalled()
  record.mockResolvedValue({ code: 200, msg: '', result: { uid: '1', tradePassSet: true } })
  await change.run('284917')
  expect([done.mock.calls.length, send.mock.calls.length]).toEqual([1, 1])
})

test('whoever goes back before the answer has come reads that the new one may count', () => {
  storage.set('token', 'login')
  pages.define([{ path: 'home' }, { path: 'pin' }], 'home')
  pages.relaunch('home')
  pages.open('pin')
  vi.spyOn($api, 'getPublicKey').mockReturnValue(new Promise(() => {}))
  const form = { setup: () => (void useChangeSecret('PAY', () => {}).run('284917'), () => null) }
  mount(() => h({ setup: () => (provide(pageKey, pages.top()!), () => h(form)) }))
  pages.back()
  expect(currentToast.value?.text).toBe('security.secretUnknown')
})
