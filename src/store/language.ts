import { watch } from 'vue'
import { $api } from '@/api'
import { getSystemLanguage, serverLanguage } from '@/host/language'
import { system } from '@/host/system'
import { showToast } from '@/host/toast'
import { setLocale, t } from '@/i18n'
import { useSession } from './session'
import { useSettings } from './settings'

/** The texts on screen follow the store's language, and that the phone's unless the user chose another. */
export async function followLanguage(): Promise<void> {
  const settings = useSettings()
  watch(
    () => settings.lang.lang,
    lang => lang && setLocale(lang),
  )
  system.onLanguageChange(() => {
    if (settings.lang.langSetting === 'auto') void changeLanguage('auto')
  })
  await setLocale(settings.lang.lang)
}

/**
 * The one way to change the language: texts and settings follow at once, the platform's messages when it has heard.
 * Tells whether it has changed; of texts that could not be had the user has heard.
 */
export async function changeLanguage(choice: string): Promise<boolean> {
  const lang = choice === 'auto' ? getSystemLanguage() : choice
  try {
    if (!(await setLocale(lang))) return false
  } catch {
    showToast(t('nt.requestFailed'))
    return false
  }
  useSettings().setLang({ lang, langSetting: choice })
  if (useSession().isLogin) void $api.setLg({ lg: serverLanguage(lang) })
  return true
}
