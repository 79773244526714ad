import { dirname, join, normalize } from 'node:path'

/** Imports run downwards in this list and never up. */
const layers = [
  'main',
  'app',
  'features',
  'trading',
  'money',
  'market',
  'ui',
  'kit',
  'store',
  'api',
  'router',
  'host',
  'i18n',
  'lib',
  'config',
  'types.d',
]

/** The settings share the sandbox's defaults; no other code of the sandbox gets into the app. */
const allowedOutside = '../sandbox/defaults'

/** What other features, and the app, may use of a feature. */
const doors = ['', 'index', 'pages', 'records']

const withoutEnding = (path: string) => path.replace(/\.(ts|vue)$/, '')
export const layerOf = (path: string) => layers.indexOf(withoutEnding(path.split('/')[0] ?? ''))

const targetOf = (file: string, imported: string) =>
  withoutEnding(imported.startsWith('@/') ? imported.slice(2) : normalize(join(dirname(file), imported)))

function faultOf(file: string, imported: string): string | undefined {
  const target = targetOf(file, imported)
  if (target.startsWith('..')) return target === allowedOutside ? undefined : 'lies outside the app'
  if (layerOf(target) < 0) return 'belongs to no layer'
  if (layerOf(target) < layerOf(file)) return 'lies above it'
  const [area, feature, ...inside] = target.split('/')
  const isForeign = area === 'features' && !file.startsWith(`features/${feature}/`)
  return isForeign && !doors.includes(inside.join('/'))
    ? `is inside the feature ${feature}: use its index.ts`
    : undefined
}

function importsOf(code: string): string[] {
  const spoken = code.replace(/\/\*[\s\S]*?\*\/|^\s*\/\/.*$/gm, '')
  return [...spoken.matchAll(/\b(?:from|import)\s*\(?\s*'((?:@\/|\.)[^']*)'/g)].map(([, imported = '']) => imported)
}

/** Imports of a source file, named by its path in the source folder, that break the order of the house. */
export function importFaults(file: string, code: string): string[] {
  if (layerOf(file) < 0) return [`${file} belongs to no layer`]
  return importsOf(code).flatMap(imported => {
    const fault = faultOf(file, imported)
    return fault ? [`${file} imports ${imported}, which ${fault}`] : []
  })
}

/** Above the router pages are opened by its routes alone, which the compiler knows. */
export const openingFaults = (file: string, code: string): string[] =>
  layerOf(file) < layerOf('router') && !file.startsWith('app/') && /\bpages\.(open|redirect|relaunch)\(/.test(code)
    ? [`${file} opens a page by an address that nobody checks: use the router`]
    : []

const featureOf = (path: string) => /^features\/([^/]+)/.exec(path)?.[1]

/** The other features that a file uses. What travels may be named by anybody. */
export function usedFeatures(file: string, code: string): string[] {
  const own = featureOf(file)
  return importsOf(code)
    .map(imported => targetOf(file, imported))
    .filter(target => !target.endsWith('/records'))
    .flatMap(target => featureOf(target) ?? [])
    .filter(feature => own !== undefined && feature !== own)
}

/** Chains of features that use one another and end where they began, each named once. */
export function featureCircles(uses: Map<string, Set<string>>): string[] {
  const circles = new Set<string>()
  const follow = (path: string[]): void => {
    for (const next of uses.get(path.at(-1)!) ?? []) {
      const start = path.indexOf(next)
      if (start < 0) follow([...path, next])
      else if (start === 0 && path.every(name => name >= next)) circles.add([...path, next].join(' uses '))
    }
  }
  for (const feature of uses.keys()) follow([feature])
  return [...circles]
}
