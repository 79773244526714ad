import { createHash } from 'node:crypto'
import { readFileSync } from 'node:fs'
import { dirname, join, relative } from 'node:path'
import { reach, targetOf } from './reach.ts'
import { readSources } from './sources.ts'
import { wordsIn } from './text-uses.ts'
import { type Language, type Pack, readPacks, sourceFolder } from './texts.ts'

/** Code that comes on demand, and what of it is wanted when that is one thing of several. */
export const onDemand = /\(await import\((['"])([^'"]+)\1\)\)\.(\w+)|\bimport\((['"])([^'"]+)\4\)/g

/** The room of the code that a file loads on demand, by which its pack is called; nothing for packages. */
export function roomOf(file: string, named: string): string | undefined {
  const target = targetOf(file, named)
  return target.startsWith(sourceFolder) ? relative(sourceFolder, dirname(target)) : undefined
}

const keysIn = (files: Iterable<string>): string[] =>
  [...files]
    .filter(file => file.startsWith(sourceFolder) && /\.(ts|vue)$/.test(file))
    .flatMap(file => wordsIn(readFileSync(file, 'utf8')))

/** The keys of what the app says when it opens, under the name `first`, and then what each room adds to that. */
export function planPacks(keys: Set<string>): Map<string, Set<string>> {
  const known = (files: Iterable<string>) => new Set(keysIn(files).filter(word => keys.has(word)))
  const first = known(reach(join(sourceFolder, 'main.ts')))
  const plan = new Map([['first', first]])
  for (const { name, code } of readSources(sourceFolder)) {
    const file = join(sourceFolder, name)
    for (const [, , index, wanted, , whole] of code.matchAll(onDemand)) {
      const named = index ?? whole ?? ''
      const room = roomOf(file, named)
      if (!room) continue
      const said = [...known(reach(targetOf(file, named), wanted ? [wanted] : undefined))].filter(
        key => !first.has(key),
      )
      if (said.length) plan.set(room, new Set([...(plan.get(room) ?? []), ...said]))
    }
  }
  return plan
}

export interface BuiltPacks {
  /** Changes with their content. */
  folder: string
  rooms: Set<string>
  files: { fileName: string; source: string }[]
}

export function buildPacks(files?: string[]): BuiltPacks {
  const packs = readPacks(files)
  const plan = planPacks(new Set(Object.keys(packs.en)))
  const contents = (Object.entries(packs) as [Language, Pack][]).flatMap(([language, pack]) =>
    [...plan, ['all', Object.keys(pack)] as const].map(([room, keys]) => ({
      name: `${language}/${room}.json`,
      source: JSON.stringify(Object.fromEntries([...keys].map(key => [key, pack[key]]))),
    })),
  )
  const folder = `assets/texts-${createHash('sha256').update(JSON.stringify(contents)).digest('hex').slice(0, 8)}`
  return {
    folder,
    rooms: new Set(plan.keys()),
    files: contents.map(({ name, source }) => ({ fileName: `${folder}/${name}`, source })),
  }
}
