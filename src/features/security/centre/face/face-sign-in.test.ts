import { createPinia, setActivePinia } from 'pinia'
import { beforeEach, expect, test, vi } from 'vitest'
import { h, provide } from 'vue'
import { $api } from '@/api'
import { pageKey } from '@/host/page'
import { pages } from '@/host/pages'
import { phoneStandIn } from '@/host/stand-in'
import { storage } from '@/host/storage'
import { currentToast } from '@/host/toast'
import { mount } from '../../../../../scripts/mount'
import { switchFaceSignIn } from './face-sign-in'
import FaceSwitchPage from './FaceSwitchPage.vue'

const before = { deviceId: 'phone-1', boundToken: 'earlier' }

beforeEach(() => {
  setActivePinia(createPinia())
  storage.set('token', 'present')
  storage.set('deviceId', 'phone-1')
  storage.set('faceIdBound', before)
  storage.set('Zelvora_FaceIdLogin', 'earlier')
})

const kept = () => ['faceIdBound', 'deviceId', 'Zelvora_FaceIdLogin'].map(key => storage.get(key) ?? null)

test.each([
  ['on', true, 200, [{ deviceId: 'phone-1', boundToken: 'present' }, 'phone-1', '1']],
  ['off', false, 200, [null, null, '0']],
  ['on, which is refused', true, 400, [before, 'phone-1', 'earlier']],
  ['off, which is refused', false, 400, [before, 'phone-1', 'earlier']],
])('what the phone keeps after face sign-in is switched %s', async (_, on, code, expected) => {
  const sent = vi.spyOn($api, 'updateFace').mockResolvedValue({ code, msg: '', result: null as never })
  vi.spyOn($api, 'getUserInfo').mockResolvedValue(undefined)
  await switchFaceSignIn(on)
  const proof = on ? { faceId: 1, faceUid: 'phone-1', faceToken: 'present' } : { faceId: 0, faceUid: '', faceToken: '' }
  expect(sent).toHaveBeenCalledWith(proof)
  expect(kept()).toEqual(expected)
})

test('a refused switch says why', async () => {
  pages.define([{ path: 'face' }], 'face')
  pages.relaunch('face')
  Object.assign(phoneStandIn.answers, { canCheckFace: true, checkFace: true })
  vi.spyOn($api, 'updateFace').mockResolvedValue({ code: 400, msg: 'Not on this phone', result: null as never })
  const { host } = mount(() => h({ setup: () => (provide(pageKey, pages.top()!), () => h(FaceSwitchPage)) }))
  host.querySelector<HTMLElement>('[role=switch]')!.click()
  await expect.poll(() => currentToast.value?.text).toBe('Not on this phone')
})
