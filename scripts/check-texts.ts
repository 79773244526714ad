import { join } from 'node:path'
import { losingWords } from './glossary.ts'
import { readSources } from './sources.ts'
import { canShow } from './text-homes.ts'
import { textFaults, wordsIn } from './text-uses.ts'
import { readTexts, sourceFolder } from './texts.ts'

/**
 * Every key that the code names has its texts, no key has two, no text is left that nothing shows, and each lies where
 * those who show it may reach it. No text says a word that the glossary replaces.
 */
const { texts, homes, faults } = readTexts()
const keys = new Set(Object.keys(texts))
const sources = readSources(sourceFolder)

for (const { name, code } of sources) {
  for (const key of new Set(wordsIn(code))) {
    const home = homes[key]
    if (home !== undefined && !canShow(name, home))
      faults.push(
        `${name} shows ${key}, a text of ${home}: "npx tsx scripts/move-texts.ts" puts it where both reach it`,
      )
  }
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
