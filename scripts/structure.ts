import { featureCircles, importFaults, openingFaults, usedFeatures } from './layers.ts'
import { lateMoves } from './late-moves.ts'
import { readSources } from './sources.ts'
import { sourceFolder } from './texts.ts'

/**
 * Names every import that runs up in the house or into another feature, features that use each other in a circle, pages
 * that are opened past the router, and those that open while an answer is still to come.
 */
const files = readSources(sourceFolder)

const uses = new Map<string, Set<string>>()
for (const { name, code } of files) {
  const feature = /^features\/([^/]+)/.exec(name)?.[1]
  if (!feature) continue
  const used = uses.get(feature) ?? new Set()
  for (const other of usedFeatures(name, code)) used.add(other)
  uses.set(feature, used)
}

const faults = [
  ...files.flatMap(({ name, code }) => [
    ...importFaults(name, code),
    ...openingFaults(name, code),
    ...lateMoves(name, code),
  ]),
  ...featureCircles(uses),
]
for (const fault of faults) console.error(fault)
process.exit(faults.length ? 1 : 0)
