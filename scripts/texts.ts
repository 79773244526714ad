/*
 * Gathers the texts.json files under the source folder into one table by key, and turns that into
 * a pack for each language. readTexts also notes where each text lies and what is wrong with it,
 * while readPacks uses the texts alone. Traditional Chinese that isn't written out is converted on
 * the way, with a converter that all calls share.
 */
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
  // Sorted, because the order of the files decides which text wins when a key occurs twice.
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
      // Only a missing language counts: an empty text passes, and zhhant may be left out because
      // textIn can make it.
      if (entry.en === undefined || entry.zh === undefined) faults.push(`${home}: ${key} lacks a language`)
      // Faults are collected rather than thrown, so one run tells them all. The later file then
      // replaces the earlier text and its home.
      if (texts[key]) faults.push(`${home}: ${key} has a text in ${homes[key]} too`)
      texts[key] = entry
      homes[key] = home
    }
  }
  return { texts, homes, faults }
}

let converter: ((text: string) => string) | undefined

/** The dictionary is read when it is first needed: that takes a second. */
export function toTraditional(text: string): string {
  // Kept for the life of the process, so only the first call pays for the dictionary.
  converter ??= Converter({ from: 'cn', to: 'hk' })
  return converter(text)
}

/** Traditional Chinese is made from the Simplified text unless it has its own. */
export function textIn({ en, zh, zhhant }: Entry, language: Language): Text {
  if (language === 'en') return en
  if (language === 'zh') return zh
  // An empty zhhant still counts as its own text, since only null or undefined falls through to
  // the conversion. A list is converted piece by piece and keeps its length.
  return zhhant ?? (typeof zh === 'string' ? toTraditional(zh) : zh.map(toTraditional))
}

/** One pack a language. */
export function readPacks(files?: string[]): Record<Language, Pack> {
  const packs: Record<Language, Pack> = { en: {}, zh: {}, zhhant: {} }
  for (const [key, entry] of Object.entries(readTexts(files).texts)) {
    for (const language of ['en', 'zh', 'zhhant'] as const) packs[language][key] = textIn(entry, language)
  }
  return packs
}
