import { beforeEach, expect, test, vi } from 'vitest'
import { $api } from '@/api'
import { faceBinding } from '@/host/face-binding'
import { phoneStandIn } from '@/host/stand-in'
import { storage } from '@/host/storage'
import { currentToast } from '@/host/toast'
import { loginWithFaceId } from './face'

beforeEach(() => {
  currentToast.value = undefined
  vi.spyOn($api, 'login').mockResolvedValue({ code: 200, msg: '', result: 'new token' as never })
})

test('the bound phone signs in with its token once the face is checked', async () => {
  storage.set('deviceId', 'this phone')
  await faceBinding.save({ deviceId: 'this phone', boundToken: 'bound token' })
  phoneStandIn.answers.checkFace = true
  expect(await loginWithFaceId()).toBe('new token')
  expect($api.login).toHaveBeenCalledWith({ loginType: 'face', faceId: 'this phone', oldToken: 'bound token' })
})

test.each([
  ['nothing is bound', undefined, true],
  ['another phone is bound', 'another phone', true],
  ['the face is not the owner’s', 'this phone', false],
])('nothing is sent and the user is told when %s', async (_, deviceId, passes) => {
  storage.set('deviceId', 'this phone')
  if (deviceId) await faceBinding.save({ deviceId, boundToken: 'bound token' })
  phoneStandIn.answers.checkFace = passes
  expect(await loginWithFaceId()).toBeUndefined()
  expect($api.login).not.toHaveBeenCalled()
  expect(currentToast.value?.text).toBeTruthy()
})
