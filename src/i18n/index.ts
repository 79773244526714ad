import type { TextKey } from 'virtual:text-keys'
import { fetchTexts, wholePack } from 'virtual:texts'
import { shallowRef, triggerRef } from 'vue'

export type { TextKey }

export type Language = 'en' | 'zh' | 'zhhant'
type Text = string | string[]
type Pack = { [key: string]: Text | Pack }
export type TextParameters = Record<string, string | number | undefined>

/** What has been loaded of each language. */
export const messages: Partial<Record<Language, Pack>> = {}

/** The rooms whose texts are there, or on their way, and with them every language that comes on screen. */
const rooms = new Set(['first'])
const loads = new Map<string, Promise<void>>()

function loadTexts(room: string, language: Language): Promise<void> {
  const name = `${language}/${room}`
  const loading =
    loads.get(name) ??
    fetchTexts(room, language).then(
      pack => void (messages[language] = Object.assign(messages[language] ?? {}, pack)),
      error => {
        loads.delete(name)
        throw error
      },
    )
  loads.set(name, loading)
  return loading
}

/** The build puts this around all code that comes on demand, so that nothing is shown before its texts are there. */
export async function withTexts<Code>(room: string, code: Promise<Code>): Promise<Code> {
  rooms.add(room)
  const [loaded] = await Promise.all([code, loadTexts(room, locale.value)])
  return loaded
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
  for (let known = 0; known < rooms.size;) {
    known = rooms.size
    await Promise.all([...rooms].map(room => loadTexts(room, language)))
  }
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
  const text = find(messages[locale.value], key) ?? key
  if (typeof text !== 'string') return text.join('\n')
  if (!parameters) return text
  return text.replace(/\{(\w+)\}/g, (_, name: string) => String(parameters[name] ?? '--'))
}

/** "USD, EUR and GBP", or with "or" for a disjunction; Chinese does without either word. */
export const listText = (things: string[], type: 'conjunction' | 'disjunction' = 'conjunction'): string =>
  locale.value === 'en' ? new Intl.ListFormat('en-GB', { type }).format(things) : things.join('、')

/** "Balance: 20 USD" and "Price (USD)"; Chinese has a colon and brackets of its own. */
export const labelled = (name: string, value: string) => name + (locale.value === 'en' ? ': ' : '：') + value
export const inBrackets = (text: string, note: string | number) =>
  locale.value === 'en' ? `${text} (${note})` : `${text}（${note}）`

/** The name of a list with the number of its entries, if there are any. */
export const counted = (name: string, count = 0) => (count > 0 ? inBrackets(name, count) : name)

const keyForm = /^[a-z]\w*(\.[\w-]+)+$/i
const complete = new Set<Language>()

async function loadAll(language: Language): Promise<void> {
  rooms.add(wholePack)
  await loadTexts(wholePack, language)
  complete.add(language)
  triggerRef(locale)
}

/**
 * For words from outside: those that name no text are shown as they came. They may name one of a page that was never
 * opened, which is shown once it is there.
 */
export function translate(words: string): string {
  const language = locale.value
  if (find(messages[language], words) !== undefined || !keyForm.test(words) || complete.has(language))
    return t(words as TextKey)
  loadAll(language).catch(() => {})
  return ''
}

/** A text that is a list, such as the answers to a question. */
export function texts(key: TextKey): string[] {
  const list = find(messages[locale.value], key)
  return Array.isArray(list) ? list : []
}

/** @public */
export const i18n = { t, setLocale, locale: currentLocale }

declare module 'vue' {
  interface ComponentCustomProperties {
    $t: typeof t
  }
}
