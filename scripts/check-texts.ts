import { readdirSync, readFileSync } from 'node:fs'
import { join } from 'node:path'
import { textFaults, wordsIn } from './text-uses.ts'
import { readTexts, sourceFolder } from './texts.ts'

/** Every key that the code names has its texts, no key has two, and no text is left that nothing shows. */
const { texts, faults } = readTexts()
const keys = new Set(Object.keys(texts))

/** The sandbox speaks with the app's texts. */
const folders = [sourceFolder, join(sourceFolder, '../sandbox')]
const files = folders.flatMap(folder =>
  readdirSync(folder, { recursive: true, encoding: 'utf8' })
    .filter(name => /\.(ts|vue)$/.test(name) && !/\.test\./.test(name))
    .map(name => ({ name, code: readFileSync(join(folder, name), 'utf8') })),
)

for (const { name, code } of files) {
  for (const fault of textFaults(code, keys)) faults.push(`${name}: ${fault}`)
}
const used = new Set(files.flatMap(({ code }) => wordsIn(code)))
for (const key of keys) if (!used.has(key)) faults.push(`${key}: nothing shows this text`)

for (const fault of new Set(faults)) console.error(fault)
process.exit(faults.length ? 1 : 0)
