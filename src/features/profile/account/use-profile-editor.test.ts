import { createPinia, setActivePinia } from 'pinia'
import { beforeEach, expect, test, vi } from 'vitest'
import { effectScope } from 'vue'
import { $api } from '@/api'
import { storage } from '@/host/storage'
import { currentToast } from '@/host/toast'
import { useSession } from '@/store/session'
import { useProfileEditor } from './use-profile-editor'

vi.mock('@/host/page', () => ({ onPageShow: (load: () => void) => load() }))

const reply = (result: unknown = null, code = 200) => ({ code, msg: 'Not now', result: result as never })
const told: string[] = []
let platform = { userName: 'Lin', avatar: 'old.png' }

beforeEach(() => {
  setActivePinia(createPinia())
  storage.set('token', 'token')
  platform = { userName: 'Lin', avatar: 'old.png' }
  told.length = 0
  vi.spyOn($api, 'getUserInfo').mockImplementation(async () => reply({ ...platform }))
  vi.spyOn($api, 'userMfaGetTimeInfo').mockResolvedValue(reply(0))
})

const openEditor = () => effectScope().run(() => useProfileEditor(notice => told.push(notice)))!

test('a record that comes late leaves what was typed', async () => {
  const { userName, canSave } = openEditor()
  userName.value = 'Mei'
  await expect.poll(() => useSession().userInfo.userName).toBe('Lin')
  expect([userName.value, canSave.value]).toEqual(['Mei', true])
  userName.value = ''
  expect(canSave.value).toBe(false)
})

test.each([
  ['refused', reply(null, 400), ['Not now']],
  ['left without an answer', undefined, []],
])('a picture that is %s can be saved again; the name that was taken stays', async (_, answer, notices) => {
  const { userName, newAvatar, canSave, save } = openEditor()
  userName.value = 'Mei'
  newAvatar.value = 'new.png'
  vi.spyOn($api, 'setUserPicture').mockResolvedValue(answer)
  const setUserName = vi.spyOn($api, 'setUserName').mockImplementation(async () => {
    platform.userName = 'Mei'
    return reply()
  })
  await save.run()
  expect([userName.value, newAvatar.value, canSave.value]).toEqual(['Mei', 'new.png', true])
  expect(told).toEqual(notices)
  expect(currentToast.value).toBeUndefined()
  await save.run()
  expect(setUserName).toHaveBeenCalledOnce()
})
