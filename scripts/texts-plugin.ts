import { createRequire } from 'node:module'
import type { Plugin } from 'vite'
import { buildPacks, type BuiltPacks, onDemand, roomOf } from './text-packs.ts'
import { readPacks, sourceFolder, textFiles } from './texts.ts'

const { writeTextKeys } = createRequire(import.meta.url)('./text-keys.cjs') as { writeTextKeys: () => void }

const source = 'virtual:texts'

/** Where there is no build, and in the gallery, which shows everything, a language is one pack. */
const wholePacks = `
export const wholePack = 'first'
const packs = { en: () => import('${source}/en'), zh: () => import('${source}/zh'), zhhant: () => import('${source}/zhhant') }
export const fetchTexts = async (_, language) => (await packs[language]()).default`

const builtPacks = (folder: string) => `
export const wholePack = 'all'
export async function fetchTexts(room, language) {
  const reply = await fetch('./${folder}/' + language + '/' + room + '.json')
  if (!reply.ok) throw new Error('no texts for ' + room)
  return reply.json()
}`

/**
 * Serves the texts. In the built app they travel with the code that shows them: whatever is loaded on demand comes when
 * the pack of its room is there.
 */
export function texts(): Plugin {
  let built: BuiltPacks | undefined
  return {
    name: 'texts',
    configResolved({ command, env, mode }) {
      // What is asked in a phone's place is for practice alone.
      const files = mode === 'platform' ? textFiles().filter(file => !file.includes('/stand-ins/')) : undefined
      if (command === 'build' && !env.VITE_GALLERY) built = buildPacks(files)
    },
    resolveId: id => (id.startsWith(source) ? `\0${id}` : undefined),
    load(id) {
      if (id === `\0${source}`) return built ? builtPacks(built.folder) : wholePacks
      if (!id.startsWith(`\0${source}/`)) return
      const files = textFiles()
      for (const file of files) this.addWatchFile(file)
      const pack = readPacks(files)[id.slice(source.length + 2) as 'en']
      return `export default JSON.parse(${JSON.stringify(JSON.stringify(pack))})`
    },
    transform(code, id) {
      const file = id.replace(/\?.*/, '')
      if (!built || !file.startsWith(sourceFolder)) return
      const { rooms } = built
      const joined = code.replace(onDemand, (load, _, index, wanted, __, whole) => {
        const room = roomOf(file, index ?? whole)
        if (!room || !rooms.has(room)) return load
        return wanted ? `(await withTexts('${room}', (async () => ${load})()))` : `withTexts('${room}', ${load})`
      })
      return joined === code ? undefined : { code: `import { withTexts } from '@/i18n'\n${joined}`, map: null }
    },
    generateBundle() {
      for (const file of built?.files ?? []) this.emitFile({ type: 'asset', ...file })
    },
    hotUpdate({ file, modules }) {
      if (!file.endsWith('texts.json')) return
      writeTextKeys()
      const packs = [...this.environment.moduleGraph.idToModuleMap.values()].filter(module =>
        module.id?.startsWith(`\0${source}/`),
      )
      return [...modules, ...packs]
    },
  }
}
