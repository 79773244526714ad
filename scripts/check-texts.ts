import { join } from 'node:path'
import { losingWords } from './glossary.ts'
import { readSources } from './sources.ts'
import { homeOf } from './text-homes.ts'
import { textFaults, usersOf, wordsIn } from './text-uses.ts'
import { readTexts, sourceFolder } from './texts.ts'

/**
 * Every key that the code names has its texts, no key has two, no text is left that nothing shows, and each lies as near to
 * those who show it as all of them may reach. No text says a word that the glossary replaces.
 */
const { texts, homes, faults } = readTexts()
const keys = new Set(Object.keys(texts))
const sources = readSources(sourceFolder)

const users = usersOf(sources)
const folders = [...new Set(Object.values(homes))]
for (const [key, home] of Object.entries(homes)) {
  const shownBy = users.get(key)
  const wanted = shownBy ? homeOf(shownBy, folders) : home
  if (wanted !== home)
    faults.push(`${key} lies in ${home} and belongs into ${wanted}: "npx tsx scripts/move-texts.ts" puts it there`)
}

/** The sandbox speaks with the app's texts. */
const speakers = [...sources, ...readSources(join(sourceFolder, '../sandbox'))]
for (const { name, code } of speakers) {
  for (const fault of textFaults(code, keys)) faults.push(`${name}: ${fault}`)
}
const used = new Set(speakers.flatMap(({ code }) => wordsIn(code)))
for (const key of keys) if (!used.has(key)) faults.push(`${key}: nothing shows this text`)

for (const [key, entry] of Object.entries(texts)) {
  for (const word of losingWords(entry)) faults.push(`${key}: ${word}`)
}

for (const fault of new Set(faults)) console.error(fault)
process.exit(faults.length ? 1 : 0)
