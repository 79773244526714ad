/*
 * Picks the language of a request and words replies in it, by key from the app's packs or from an
 * English and Chinese pair.
 */
import { readTexts, textIn, toTraditional } from '../../scripts/texts.ts'
import type { Language } from './index.ts'

let texts: ReturnType<typeof readTexts>['texts'] | undefined

export function languageOf(header: string | undefined): Language {
  if (header?.startsWith('en')) return 'en'
  // A missing header ends here too, and so does zh-HK: both get traditional Chinese.
  return header === 'zh-CN' ? 'zh' : 'zhhant'
}

/** A text of the app's own packs: some replies are compared with them. */
export function appText(lang: Language, key: string, params: Record<string, unknown> = {}): string {
  texts ??= readTexts().texts
  const entry = texts[key]
  // An unknown key is returned as its own text.
  const text = entry ? textIn(entry, lang) : key
  const line = Array.isArray(text) ? text.join('\n') : text
  return line.replace(/\{(\w+)\}/g, (placeholder, name: string) =>
    name in params ? String(params[name]) : placeholder,
  )
}

export function say(lang: Language, english: string, chinese: string): string {
  if (lang === 'en') return english
  return lang === 'zh' ? chinese : toTraditional(chinese)
}
