import { readFileSync } from 'node:fs'
import { createRequire } from 'node:module'
import type { Plugin } from 'vite'
import { firstScreenFiles } from './first-screen.ts'
import { type Language, type Pack, readPacks, textFiles } from './texts.ts'
import { wordsIn } from './text-uses.ts'

const { writeTextKeys } = createRequire(import.meta.url)('./text-keys.cjs') as { writeTextKeys: () => void }

const prefix = 'virtual:texts/'

/** What the first screen may say comes with it; everything else in a second pack, with the first other page. */
function splitPack(pack: Pack): { first: Pack; rest: Pack } {
  const spoken = new Set(firstScreenFiles().flatMap(file => wordsIn(readFileSync(file, 'utf8'))))
  const split = (isFirst: boolean) =>
    Object.fromEntries(Object.entries(pack).filter(([key]) => spoken.has(key) === isFirst))
  return { first: split(true), rest: split(false) }
}

/**
 * Fetches a language pack beside the app's code, and not after it: that of the language that was last on screen. At a
 * first visit it is English, unless the phone speaks Chinese.
 */
const preload = (packs: Record<string, string>) => `{
  let language = navigator.language.startsWith('zh') ? '' : 'en'
  try { language = localStorage.getItem('__language__')?.replaceAll('"', '') ?? language } catch {}
  const pack = ${JSON.stringify(packs)}[language]
  if (pack) document.head.append(Object.assign(document.createElement('link'), { rel: 'modulepreload', href: pack }))
}`

/** Serves the language packs that are joined from the features' texts. */
export function texts(): Plugin {
  return {
    name: 'texts',
    resolveId: id => (id.startsWith(prefix) ? `\0${id}` : undefined),
    load(id) {
      if (!id.startsWith(`\0${prefix}`)) return
      const files = textFiles()
      for (const file of files) this.addWatchFile(file)
      const [part, language] = id.slice(prefix.length + 1).split('/') as ['first' | 'rest', Language]
      const pack = splitPack(readPacks(files)[language])[part]
      return `export default JSON.parse(${JSON.stringify(JSON.stringify(pack))})`
    },
    transformIndexHtml: {
      order: 'post',
      handler(_, { bundle = {} }) {
        const packs: Record<string, string> = {}
        for (const file of Object.values(bundle)) {
          const id = file.type === 'chunk' ? (file.facadeModuleId ?? '') : ''
          if (id.startsWith(`\0${prefix}first/`)) packs[id.slice(`${prefix}first/`.length + 1)] = file.fileName
        }
        return Object.keys(packs).length ? [{ tag: 'script', children: preload(packs) }] : []
      },
    },
    hotUpdate({ file, modules }) {
      if (!file.endsWith('texts.json')) return
      writeTextKeys()
      const packs = [...this.environment.moduleGraph.idToModuleMap.values()].filter(m =>
        m.id?.startsWith(`\0${prefix}`),
      )
      return [...modules, ...packs]
    },
  }
}
