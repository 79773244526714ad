import { readdirSync, readFileSync } from 'node:fs'
import { join } from 'node:path'
import { featureCircles, importFaults, usedFeatures } from './layers.ts'
import { sourceFolder } from './texts.ts'

/** Names every import that runs up in the house or into another feature, and features that use each other in a circle. */
const files = readdirSync(sourceFolder, { recursive: true, encoding: 'utf8' })
  .filter(name => /\.(ts|vue)$/.test(name) && !/\.(test|gallery)\./.test(name))
  .map(name => ({ name, code: readFileSync(join(sourceFolder, name), 'utf8') }))

const uses = new Map<string, Set<string>>()
for (const { name, code } of files) {
  const feature = /^features\/([^/]+)/.exec(name)?.[1]
  if (!feature) continue
  const used = uses.get(feature) ?? new Set()
  for (const other of usedFeatures(name, code)) used.add(other)
  uses.set(feature, used)
}

const faults = [...files.flatMap(({ name, code }) => importFaults(name, code)), ...featureCircles(uses)]
for (const fault of faults) console.error(fault)
process.exit(faults.length ? 1 : 0)
