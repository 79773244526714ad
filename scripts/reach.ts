import { existsSync, readFileSync } from 'node:fs'
import { dirname, join } from 'node:path'
import { sourceFolder } from './texts.ts'

interface Link {
  target: string
  /** What is taken from it, and how that is called from then on. Without any, it is everything. */
  names?: Map<string, string>
}

interface File {
  links: Link[]
  /** It only hands on what others have, so of what it imports nothing is needed but what somebody asks for. */
  isIndex: boolean
}

const comments = /\/\*[\s\S]*?\*\/|^\s*\/\/.*$/gm
const statement = /^(?:import|export)\s+(?:([^'";=]*?)\s+from\s+)?'([^']+)'.*$/gm

function readNames(clause: string): Link['names'] {
  if (!clause || clause.includes('*')) return undefined
  const names = new Map<string, string>()
  const [, whole = '', list = ''] = /^\s*(\w*),?\s*(?:\{([^}]*)\})?/.exec(clause) ?? []
  if (whole) names.set(whole, 'default')
  for (const part of list.split(',').map(part => part.trim())) {
    const [taken = '', called = taken] = part.split(/\s+as\s+/)
    if (taken && !taken.startsWith('type ')) names.set(called, taken)
  }
  return names
}

/** The file of the app behind what an import names; packages and icons stay as they are. */
export function targetOf(file: string, named: string): string {
  if (!/^(\.|@\/)/.test(named)) return named
  const path = named.startsWith('@/') ? join(sourceFolder, named.slice(2)) : join(dirname(file), named)
  const found = ['', '.ts', '.vue', '/index.ts']
    .map(ending => path + ending)
    .find(name => /\.\w+$/.test(name) && existsSync(name))
  return found ?? path
}

const files = new Map<string, File>()

function readFile(file: string): File {
  const known = files.get(file)
  if (known) return known
  const code = /\.(ts|vue)$/.test(file) ? readFileSync(file, 'utf8').replace(comments, '') : ''
  const links = [...code.matchAll(statement)]
    .filter(([, clause = '']) => !clause.startsWith('type '))
    .map(([, clause = '', named = '']) => ({ target: targetOf(file, named), names: readNames(clause) }))
  const isIndex = file.endsWith('/index.ts') && !code.replace(statement, '').trim()
  const read = { links, isIndex }
  files.set(file, read)
  return read
}

/**
 * What a file of the app can't do without: the files, packages and icons that are there before it runs, as the build
 * finds them. `wanted` names what is asked of an index.
 */
export function reach(start: string, wanted?: string[]): Set<string> {
  const found = new Set<string>()
  const asked = new Set<string>()
  function follow(file: string, names?: string[]): void {
    const { links, isIndex } = file.startsWith(sourceFolder) ? readFile(file) : { links: [], isIndex: false }
    const question = isIndex ? `${file} ${names}` : file
    if (asked.has(question)) return
    asked.add(question)
    found.add(file)
    for (const link of links) {
      const all = link.names && [...link.names]
      const taken = isIndex && names ? all?.filter(([called]) => names.includes(called)) : all
      if (!taken || taken.length || !isIndex)
        follow(
          link.target,
          taken?.map(([, name]) => name),
        )
    }
  }
  follow(start, wanted)
  return found
}
