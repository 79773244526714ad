import { writeFileSync } from 'node:fs'
import { addResource, type Change, hasResource } from './phone-resources.ts'
import { readPacks } from './texts.ts'

const packs = readPacks(['phone/ios/texts.json'])

/** Why the app asks; an iPhone shows these texts with its questions. */
export const reasons = packs.en as Record<string, string>

const catalogue = 'InfoPlist.xcstrings'
const text = (value: unknown) => ({ stringUnit: { state: 'translated', value } })

const entries = Object.keys(reasons).map(name => [
  name,
  { localizations: { en: text(packs.en[name]), 'zh-Hans': text(packs.zh[name]), 'zh-Hant': text(packs.zhhant[name]) } },
])
const content = JSON.stringify(
  { sourceLanguage: 'en', strings: Object.fromEntries(entries), version: '1.0' },
  undefined,
  2,
)

const resource = { name: catalogue, type: 'text.json.xcstrings', number: 1 }

const languages: Change = [/knownRegions = \(\n/, `$&\t\t\t\t"zh-Hans",\n\t\t\t\t"zh-Hant",\n`]

/** Gives an iPhone the texts of its questions in each language of the app. */
export function translateQuestions(project: string): void {
  writeFileSync(`${project}/App/App/${catalogue}`, content)
  addResource(project, resource, languages)
}

export const hasTranslatedQuestions = (project: string) => hasResource(project, resource)
