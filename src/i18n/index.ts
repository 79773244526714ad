import { shallowReactive, shallowRef } from 'vue'

export type Language = 'en' | 'zh' | 'zhhant'
type Text = string | string[]
type Pack = { [key: string]: Text | Pack }
export type TextParameters = Record<string, string | number | undefined>

const loaders: Record<Language, () => Promise<{ default: Pack }>> = {
  en: () => import('virtual:texts/en'),
  zh: () => import('virtual:texts/zh'),
  zhhant: () => import('virtual:texts/zhhant'),
}

/** The packs that have been loaded; the build joins them from the features' texts. */
export const messages = shallowReactive<Partial<Record<Language, Pack>>>({})

/** The language on screen. A phone's own language without a pack reads English. */
const locale = shallowRef<Language>('en')

export function packFor(code: string): Language {
  return code === 'zh' || code === 'zhhant' ? code : 'en'
}

let wanted: Language = 'en'

/** The texts on screen change once the pack is there. False when another language was asked for meanwhile. */
export async function setLocale(code: string): Promise<boolean> {
  const language = (wanted = packFor(code))
  messages[language] ??= (await loaders[language]()).default
  if (wanted !== language) return false
  locale.value = language
  document.documentElement.lang = { en: 'en', zh: 'zh-CN', zhhant: 'zh-HK' }[language]
  return true
}

export const currentLocale = () => locale.value

/** Walks the namespace objects first, then takes the whole key as a flat one. */
function find(pack: Pack | undefined, key: string): Text | undefined {
  let found: Text | Pack | undefined = pack
  for (const part of key.split('.')) {
    if (typeof found !== 'object' || Array.isArray(found)) return flat(pack, key)
    found = Object.hasOwn(found, part) ? found[part] : undefined
  }
  return typeof found === 'string' || Array.isArray(found) ? found : flat(pack, key)
}

function flat(pack: Pack | undefined, key: string): Text | undefined {
  const text = pack && Object.hasOwn(pack, key) ? pack[key] : undefined
  return typeof text === 'string' || Array.isArray(text) ? text : undefined
}

/** The text of a key in the language on screen; a key that no pack has is shown as it came. */
export function t(key: string, parameters?: TextParameters): string {
  const text = find(messages[locale.value], key) ?? key
  if (typeof text !== 'string') return text.join('\n')
  if (!parameters) return text
  return text.replace(/\{(\w+)\}/g, (_, name: string) => String(parameters[name] ?? '--'))
}

/** A text that is a list, such as the answers to a question. */
export function texts(key: string): string[] {
  const list = find(messages[locale.value], key)
  return Array.isArray(list) ? list : []
}

export const i18n = { t, setLocale, locale: currentLocale }

declare module 'vue' {
  interface ComponentCustomProperties {
    $t: typeof t
  }
}
