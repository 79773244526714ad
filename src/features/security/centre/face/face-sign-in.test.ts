import { createPinia, setActivePinia } from 'pinia'
import { beforeEach, expect, test, vi } from 'vitest'
import { h, provide } from 'vue'
import { $api } from '@/api'
import { pageKey } from '@/host/page'
import { pages } from '@/host/pages'
import { phoneStandIn } from '@/host/stand-in'
import { storage } from '@/host/storage'
import { currentToast, hideToast } from '@/host/toast'
import { useSession } from '@/store/session'
import { mount } from '../../../../../scripts/mount'
import { checks } from '../../verify/checks'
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

test.each([
  ['says why it is refused', '0', 'Not on this phone', []],
  ['takes a check before a first face', undefined, undefined, ['face']],
])('the switch %s', async (_, faceId, told, asked) => {
  pages.define([{ path: 'face' }], 'face')
  pages.relaunch('face')
  hideToast()
  useSession().setUserInfo({ uid: '1', faceId })
  Object.assign(phoneStandIn.answers, { canCheckFace: true, checkFace: true })
  const update = vi.spyOn($api, 'updateFace')
  update.mockResolvedValue({ code: 400, msg: 'Not on this phone', result: null as never })
  const check = vi.spyOn(checks, 'ask').mockImplementation(() => {})
  const { host } = mount(() => h({ setup: () => (provide(pageKey, pages.top()!), () => h(FaceSwitchPage)) }))
  host.querySelector<HTMLElement>('[role=switch]')!.click()
  await expect.poll(() => update.mock.calls.length + check.mock.calls.length).toBe(1)
  await expect.poll(() => currentToast.value?.text).toBe(told)
  expect(check.mock.calls.map(([{ type }]) => type)).toEqual(asked)
})
