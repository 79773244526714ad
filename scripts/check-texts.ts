import { readdirSync, readFileSync } from 'node:fs'
import { join } from 'node:path'
import { readTexts, sourceFolder } from './texts.ts'

/** Every key that the code names has its texts, and no key has two. */
const { texts, faults } = readTexts()

const keyForms = [/\$?\bt\(\s*'([^']+)'/g, /(?:title|name|text|label|key): '([a-zA-Z]\w*\.[\w.]+)'/g]

for (const name of readdirSync(sourceFolder, { recursive: true, encoding: 'utf8' })) {
  if (!/\.(ts|vue)$/.test(name) || /\.test\./.test(name)) continue
  const code = readFileSync(join(sourceFolder, name), 'utf8')
  for (const form of keyForms) {
    for (const [, key] of code.matchAll(form)) if (key && !texts[key]) faults.push(`${name}: no text for ${key}`)
  }
}

for (const fault of new Set(faults)) console.error(fault)
process.exit(faults.length ? 1 : 0)
