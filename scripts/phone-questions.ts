import { readFileSync, writeFileSync } from 'node:fs'
import { replaceIn } from './phone-files.ts'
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

const fileId = '5A0C1E002F10000000000001'
const useId = '5A0C1E002F10000000000002'

/** Xcode takes only files that its project names: as a file, in its folder, and among what goes into the app. */
const entriesInProject: [from: RegExp, to: string][] = [
  [
    /(?=\/\* End PBXBuildFile section)/,
    `\t\t${useId} /* ${catalogue} in Resources */ = {isa = PBXBuildFile; fileRef = ${fileId} /* ${catalogue} */; };\n`,
  ],
  [
    /(?=\/\* End PBXFileReference section)/,
    `\t\t${fileId} /* ${catalogue} */ = {isa = PBXFileReference; lastKnownFileType = text.json.xcstrings; path = ${catalogue}; sourceTree = "<group>"; };\n`,
  ],
  [/(?=\t+\w+ \/\* Info\.plist \*\/,)/, `\t\t\t\t${fileId} /* ${catalogue} */,\n`],
  [/isa = PBXResourcesBuildPhase;[^]*?files = \(\n/, `$&\t\t\t\t${useId} /* ${catalogue} in Resources */,\n`],
  [/knownRegions = \(\n/, `$&\t\t\t\t"zh-Hans",\n\t\t\t\t"zh-Hant",\n`],
]

/** Gives an iPhone the texts of its questions in each language of the app. */
export function translateQuestions(project: string): void {
  writeFileSync(`${project}/App/App/${catalogue}`, content)
  replaceIn(`${project}/App/App.xcodeproj/project.pbxproj`, entriesInProject, catalogue)
}

export const hasTranslatedQuestions = (project: string) =>
  readFileSync(`${project}/App/App.xcodeproj/project.pbxproj`, 'utf8').split(fileId).length === 4
