import type { Plugin } from 'vite'
import { type Language, readPacks, textFiles } from './texts.ts'

const prefix = 'virtual:texts/'

/** Serves the language packs that are joined from the features' texts. */
export function texts(): Plugin {
  return {
    name: 'texts',
    resolveId: id => (id.startsWith(prefix) ? `\0${id}` : undefined),
    load(id) {
      if (!id.startsWith(`\0${prefix}`)) return
      const files = textFiles()
      for (const file of files) this.addWatchFile(file)
      const pack = readPacks(files)[id.slice(prefix.length + 1) as Language]
      return `export default JSON.parse(${JSON.stringify(JSON.stringify(pack))})`
    },
    hotUpdate({ file, modules }) {
      if (!file.endsWith('texts.json')) return
      const packs = [...this.environment.moduleGraph.idToModuleMap.values()].filter(m =>
        m.id?.startsWith(`\0${prefix}`),
      )
      return [...modules, ...packs]
    },
  }
}
