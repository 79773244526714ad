import { readdirSync, readFileSync } from 'node:fs'
import { dirname, join, relative, resolve } from 'node:path'
import { sourceFolder } from './texts.ts'

/** Imports run downwards in this list and never up. */
const layers = [
  'main.ts',
  'app',
  'features',
  'market',
  'ui',
  'kit',
  'store',
  'api',
  'router',
  'host',
  'i18n',
  'lib',
  'config.ts',
]

const faults: string[] = []

function check(file: string, imported: string): void {
  const target = imported.startsWith('@/')
    ? imported.slice(2)
    : imported.startsWith('.')
      ? relative(sourceFolder, resolve(sourceFolder, dirname(file), imported))
      : undefined
  if (target === undefined || target.startsWith('..')) return
  const layerOf = (path: string) =>
    layers.findIndex(layer => path.split('/')[0]?.replace(/\.ts$/, '') === layer.replace(/\.ts$/, ''))
  const [from, to] = [layerOf(file), layerOf(target)]
  if (to < from) faults.push(`${file} imports ${imported}, which lies above it`)

  const [, feature] = file.split('/')
  const [area, other, ...inside] = target.split('/')
  const isDoor = inside.length === 0 || /^(index|pages|records)(\.ts)?$/.test(inside.join('/'))
  if (area === 'features' && !(file.startsWith('features/') && feature === other) && !isDoor) {
    faults.push(`${file} reaches into the feature ${other}: use its index.ts`)
  }
}

for (const name of readdirSync(sourceFolder, { recursive: true, encoding: 'utf8' })) {
  if (!/\.(ts|vue)$/.test(name) || /\.(test|gallery)\./.test(name)) continue
  const code = readFileSync(join(sourceFolder, name), 'utf8')
  for (const [, imported] of code.matchAll(/(?:from|import)\s*\(?\s*'([^']+)'/g)) check(name, imported ?? '')
}

for (const fault of faults) console.error(fault)
process.exit(faults.length ? 1 : 0)
