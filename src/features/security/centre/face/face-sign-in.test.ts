import { createPinia, setActivePinia } from 'pinia'
import { beforeEach, expect, test, vi } from 'vitest'
import { $api } from '@/api'
import { storage } from '@/host/storage'
import { switchFaceSignIn } from './face-sign-in'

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
