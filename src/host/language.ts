import { storage } from './storage'
import { system } from './system'

const systemCodes: Record<string, string> = { 'zh-Hans': 'zh', zh: 'zh', 'zh-Hant': 'zhhant' }

/** The phone's language as the app's code; one that the app doesn't speak reads English. */
export function getSystemLanguage(): string {
  const language = system.language() || 'zh'
  return systemCodes[language] ?? 'en'
}

/** The language that the user chose, or the phone's. */
export function getCurrentLanguage(): string {
  const setting = storage.get<string>('ZELVO_LANG_SETTING') || 'auto'
  return setting === 'auto' ? getSystemLanguage() : setting
}

/** How the platform's servers name a language. */
export function serverLanguage(code = storage.get<string>('__language__')): string {
  return code === 'en' ? 'en-US' : code === 'zh' ? 'zh-CN' : 'zh-HK'
}

/** Requests and web pages name the language on screen from the start, also when the phone's has changed since. */
export function storeLanguage(): void {
  storage.set('__language__', getCurrentLanguage())
}
