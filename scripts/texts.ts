import { readdirSync, readFileSync } from 'node:fs'
import { join, relative } from 'node:path'
import { fileURLToPath } from 'node:url'
import { Converter } from 'opencc-js'

export type Language = 'en' | 'zh' | 'zhhant'
export type Text = string | string[]
export type Pack = Record<string, Text>
type Entry = { en: Text; zh: Text; zhhant?: Text }

export const sourceFolder = fileURLToPath(new URL('../src', import.meta.url))

export function textFiles(folder = sourceFolder): string[] {
  return readdirSync(folder, { recursive: true, withFileTypes: true })
    .filter(file => file.name === 'texts.json')
    .map(file => join(file.parentPath, file.name))
    .toSorted()
}

/** All texts of the app by key; a key that two files define differently is an error. */
export function readTexts(files = textFiles()): { texts: Record<string, Entry>; faults: string[] } {
  const texts: Record<string, Entry> = {}
  const faults: string[] = []
  for (const file of files) {
    const entries = JSON.parse(readFileSync(file, 'utf8')) as Record<string, Entry>
    for (const [key, entry] of Object.entries(entries)) {
      const where = relative(sourceFolder, file)
      if (entry.en === undefined || entry.zh === undefined) faults.push(`${where}: ${key} lacks a language`)
      if (texts[key] && JSON.stringify(texts[key]) !== JSON.stringify(entry)) {
        faults.push(`${where}: ${key} has another text elsewhere`)
      }
      texts[key] = entry
    }
  }
  return { texts, faults }
}

const toTraditional = Converter({ from: 'cn', to: 'hk' })

function traditional(text: Text): Text {
  return typeof text === 'string' ? toTraditional(text) : text.map(toTraditional)
}

/** One pack a language; Traditional Chinese is made from the Simplified texts unless it has its own. */
export function readPacks(files?: string[]): Record<Language, Pack> {
  const packs: Record<Language, Pack> = { en: {}, zh: {}, zhhant: {} }
  for (const [key, entry] of Object.entries(readTexts(files).texts)) {
    packs.en[key] = entry.en
    packs.zh[key] = entry.zh
    packs.zhhant[key] = entry.zhhant ?? traditional(entry.zh)
  }
  return packs
}
