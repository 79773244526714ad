import type { TextKey } from 'virtual:text-keys'
import { shallowReactive, shallowRef } from 'vue'

export type { TextKey }

export type Language = 'en' | 'zh' | 'zhhant'
type Text = string | string[]
type Pack = { [key: string]: Text | Pack }
export type TextParameters = Record<string, string | number | undefined>

type Loaders = Record<Language, () => Promise<{ default: Pack }>>

const firstTexts: Loaders = {
  en: () => import('virtual:texts/first/en'),
  zh: () => import('virtual:texts/first/zh'),
  zhhant: () => import('virtual:texts/first/zhhant'),
}
const otherTexts: Loaders = {
  en: () => import('virtual:texts/rest/en'),
  zh: () => import('virtual:texts/rest/zh'),
  zhhant: () => import('virtual:texts/rest/zhhant'),
}

/** The packs that have been loaded; the build joins them from the features' texts. */
export const messages = shallowReactive<Partial<Record<Language, Pack>>>({})

/** The languages of which more than the first screen's texts are there. */
const complete = new Set<Language>()
let needsAll = false

async function loadTexts(language: Language): Promise<void> {
  const isComplete = () => !needsAll || complete.has(language)
  if (messages[language] && isComplete()) return
  const [first, rest] = await Promise.all([
    messages[language] ?? firstTexts[language]().then(pack => pack.default),
    isComplete() ? {} : otherTexts[language]().then(pack => pack.default),
  ])
  messages[language] = { ...messages[language], ...first, ...rest }
  if (needsAll) complete.add(language)
}

/** For code that comes on demand: its texts come beside it, in the language on screen. */
export const withTexts =
  <Module>(load: () => Promise<Module>) =>
  async (): Promise<Module> => {
    needsAll = true
    const [module] = await Promise.all([load(), loadTexts(locale.value)])
    return module
  }

/** The language on screen. A phone's own language without a pack reads English. */
const locale = shallowRef<Language>('en')

export function packFor(code: string): Language {
  return code === 'zh' || code === 'zhhant' ? code : 'en'
}

let wanted: Language = 'en'

/** The texts on screen change once the pack is there. False when another language was asked for meanwhile. */
export async function setLocale(code: string): Promise<boolean> {
  const language = (wanted = packFor(code))
  await loadTexts(language)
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

/** The text of a key in the language on screen. No key, no text. */
export function t(key: TextKey | '', parameters?: TextParameters): string {
  return translate(key, parameters)
}

/** For words from outside, which may name a text: those that name none are shown as they came. */
export function translate(words: string, parameters?: TextParameters): string {
  const text = find(messages[locale.value], words) ?? words
  if (typeof text !== 'string') return text.join('\n')
  if (!parameters) return text
  return text.replace(/\{(\w+)\}/g, (_, name: string) => String(parameters[name] ?? '--'))
}

/** "USD, EUR and GBP", or with "or" for a disjunction; Chinese does without either word. */
export const listText = (things: string[], type: 'conjunction' | 'disjunction' = 'conjunction'): string =>
  locale.value === 'en' ? new Intl.ListFormat('en-GB', { type }).format(things) : things.join('、')

/** A text that is a list, such as the answers to a question. */
export function texts(key: TextKey): string[] {
  const list = find(messages[locale.value], key)
  return Array.isArray(list) ? list : []
}

export const i18n = { t, setLocale, locale: currentLocale }

declare module 'vue' {
  interface ComponentCustomProperties {
    $t: typeof t
  }
}
