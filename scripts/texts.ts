import { readdirSync, readFileSync } from 'node:fs'
import { dirname, join, relative } from 'node:path'
import { fileURLToPath } from 'node:url'
import { Converter } from 'opencc-js'

export type Language = 'en' | 'zh' | 'zhhant'
export type Text = string | string[]
export type Pack = Record<string, Text>
export type Entry = { en: Text; zh: Text; zhhant?: Text }

export const sourceFolder = fileURLToPath(new URL('../src', import.meta.url))

export function textFiles(folder = sourceFolder): string[] {
  return readdirSync(folder, { recursive: true, withFileTypes: true })
    .filter(file => file.name === 'texts.json')
    .map(file => join(file.parentPath, file.name))
    .toSorted()
}

interface Texts {
  texts: Record<string, Entry>
  /** The folder in which each text lies. */
  homes: Record<string, string>
  faults: string[]
}

/** All texts of the app by key. */
export function readTexts(files = textFiles()): Texts {
  const texts: Record<string, Entry> = {}
  const homes: Record<string, string> = {}
  const faults: string[] = []
  for (const file of files) {
    const home = relative(sourceFolder, dirname(file))
    const entries = JSON.parse(readFileSync(file, 'utf8')) as Record<string, Entry>
    for (const [key, entry] of Object.entries(entries)) {
      if (entry.en === undefined || entry.zh === undefined) faults.push(`${home}: ${key} lacks a language`)
      if (texts[key]) faults.push(`${home}: ${key} has a text in ${homes[key]} too`)
      texts[key] = entry
      homes[key] = home
    }
  }
  return { texts, homes, faults }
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
