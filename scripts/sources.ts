import { readdirSync, readFileSync } from 'node:fs'
import { join } from 'node:path'

export interface Source {
  /** The path in its folder. */
  name: string
  code: string
}

/** What is built of a folder: neither tests nor what shows components in the gallery. */
export const readSources = (folder: string): Source[] =>
  readdirSync(folder, { recursive: true, encoding: 'utf8' })
    .filter(name => /\.(ts|vue)$/.test(name) && !/\.(test|gallery)\./.test(name))
    .map(name => ({ name, code: readFileSync(join(folder, name), 'utf8') }))
