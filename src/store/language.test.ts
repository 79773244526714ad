/*
 * Language changes run through the real texts and storage, while the phone's language and the call
 * to the platform are mocked.
 */
import { createPinia, setActivePinia } from 'pinia'
import { beforeEach, expect, test, vi } from 'vitest'
import { $api } from '@/api'
import { serverLanguage, storeLanguage } from '@/host/language'
import { system } from '@/host/system'
import { storage } from '@/host/storage'
import { currentLocale, messages } from '@/i18n'
import { changeLanguage } from './language'
import { useSession } from './session'

beforeEach(() => {
  setActivePinia(createPinia())
  // The platform is told of a language only while the user is logged in.
  useSession().changeIsLogin(true)
})

test.each([
  ['fr', 'en', 'en-US'],
  ['zh-Hant', 'zhhant', 'zh-HK'],
  ['zh-Hans', 'zh', 'zh-CN'],
])(
  'a phone in %s reads %s, and so do the platform messages, from the first start on',
  async (phone, language, told) => {
    vi.spyOn(system, 'language').mockReturnValue(phone)
    storeLanguage()
    expect(serverLanguage()).toBe(told)
    const tell = vi.spyOn($api, 'setLg').mockResolvedValue(undefined)
    await changeLanguage('auto')
    // The resolved language and the user's choice are kept apart: 'auto' must survive so that
    // later changes of the phone's language are followed.
    expect([currentLocale(), storage.get('__language__'), storage.get('ZELVO_LANG_SETTING')]).toEqual([
      language,
      language,
      'auto',
    ])
    expect(tell).toHaveBeenCalledWith({ lg: told })
  },
)

test('of two languages chosen one after the other the later one stays, whichever arrives first', async () => {
  vi.spyOn($api, 'setLg').mockResolvedValue(undefined)
  await changeLanguage('en')
  // Without its texts at hand, Chinese can arrive after English although it was chosen first. Its
  // call must then leave the stored language alone.
  delete messages.zh
  await Promise.all([changeLanguage('zh'), changeLanguage('en')])
  expect([currentLocale(), storage.get('__language__')]).toEqual(['en', 'en'])
})
