import { dirname } from 'node:path'
import { layerOf } from './layers.ts'

const holds = (folder: string, file: string) => `${file}/`.startsWith(`${folder}/`)

/** How deep the folder lies that all rooms of a layer, or of a feature, share. */
const sharedDepth = (path: string) => (path.startsWith('features/') ? 2 : 1)

function commonFolder(files: string[]): string[] {
  const [first = [], ...others] = files.map(file => dirname(file).split('/'))
  const end = first.findIndex((part, place) => others.some(other => other[place] !== part))
  return first.slice(0, end < 0 ? undefined : end)
}

/** The folder where a text lies that these files show: as near to them as all may reach. `homes` have texts already. */
export function homeOf(users: string[], homes: string[]): string {
  const lowest = Math.max(...users.map(layerOf))
  const near = users.filter(file => layerOf(file) === lowest)
  const common = commonFolder(near)
  const depth = sharedDepth(near[0] ?? '')
  if (common.length < depth) return 'i18n'
  const isDoor = depth === 2 && near.length < users.length
  const room = common.slice(0, isDoor ? depth : depth + 1).join('/')
  const inside = homes.filter(home => !isDoor && holds(room, home) && holds(home, common.join('/')))
  return inside.toSorted((a, b) => b.length - a.length)[0] ?? room
}
