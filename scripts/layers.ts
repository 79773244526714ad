import { dirname, join, normalize } from 'node:path'

/** Imports run downwards in this list and never up. */
const layers = [
  'main',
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
  'config',
  'types.d',
]

/** The settings share the sandbox's defaults; no other code of the sandbox gets into the app. */
const allowedOutside = '../sandbox/defaults'

/** What other features, and the app, may use of a feature. */
const doors = ['', 'index', 'pages', 'records']

const withoutEnding = (path: string) => path.replace(/\.(ts|vue)$/, '')
const layerOf = (path: string) => layers.indexOf(withoutEnding(path.split('/')[0] ?? ''))

function faultOf(file: string, imported: string): string | undefined {
  const target = withoutEnding(imported.startsWith('@/') ? imported.slice(2) : normalize(join(dirname(file), imported)))
  if (target.startsWith('..')) return target === allowedOutside ? undefined : 'lies outside the app'
  if (layerOf(target) < 0) return 'belongs to no layer'
  if (layerOf(target) < layerOf(file)) return 'lies above it'
  const [area, feature, ...inside] = target.split('/')
  const isForeign = area === 'features' && !file.startsWith(`features/${feature}/`)
  return isForeign && !doors.includes(inside.join('/'))
    ? `is inside the feature ${feature}: use its index.ts`
    : undefined
}

/** Imports of a source file, named by its path in the source folder, that break the order of the house. */
export function importFaults(file: string, code: string): string[] {
  if (layerOf(file) < 0) return [`${file} belongs to no layer`]
  const spoken = code.replace(/\/\*[\s\S]*?\*\/|^\s*\/\/.*$/gm, '')
  return [...spoken.matchAll(/\b(?:from|import)\s*\(?\s*'((?:@\/|\.)[^']*)'/g)].flatMap(([, imported = '']) => {
    const fault = faultOf(file, imported)
    return fault ? [`${file} imports ${imported}, which ${fault}`] : []
  })
}
