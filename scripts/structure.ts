import { readdirSync, readFileSync } from 'node:fs'
import { join } from 'node:path'
import { importFaults } from './layers.ts'
import { sourceFolder } from './texts.ts'

/** Names every import that runs up in the house or into another feature. */
const faults = readdirSync(sourceFolder, { recursive: true, encoding: 'utf8' })
  .filter(name => /\.(ts|vue)$/.test(name) && !/\.(test|gallery)\./.test(name))
  .flatMap(name => importFaults(name, readFileSync(join(sourceFolder, name), 'utf8')))

for (const fault of faults) console.error(fault)
process.exit(faults.length ? 1 : 0)
