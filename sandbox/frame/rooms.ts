import { readdirSync } from 'node:fs'
import { fileURLToPath } from 'node:url'
import type { DemoPeople } from '../demo.ts'
import type { World } from './index.ts'

/** What a file beside the frame may export to take part: nothing has to be entered anywhere. */
interface Room {
  /** Registers what the file answers. It finds no other file's state yet. */
  operations?(world: World): void
  /** Writes the past of the demo users, whose money is there by then. */
  history?(world: World, people: DemoPeople): void
}

const top = new URL('..', import.meta.url)
const files = readdirSync(fileURLToPath(top), { recursive: true, encoding: 'utf8' })
  .map(name => name.replaceAll('\\', '/'))
  .filter(name => /^(?!frame\/)[^/]+\/.*\.ts$/.test(name) && !name.endsWith('.test.ts'))
  .toSorted()

/** Every file in a folder beside the frame's. */
export const rooms = await Promise.all(files.map(file => import(new URL(file, top).href) as Promise<Room>))
