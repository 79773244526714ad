/*
 * Builds a whole world: its clock, people, ledger and inbox, and the maps that the rooms fill. All
 * rooms register their operations first, then the demo users are made, and last the rooms write
 * their history, which needs those users. The server answers from the maps until a reset builds
 * another world.
 */
import { type OperationName, requestPath } from '../../src/api/paths.ts'
import { demoPeople } from '../demo.ts'
import { Clock } from './clock.ts'
import { Inbox } from './inbox.ts'
import type { Call, Handler, OperationAddress, Publication, ServedFile, UserCall, World } from './index.ts'
import { Ledger } from './ledger.ts'
import { People } from './people.ts'
import { rooms } from './rooms.ts'

export type Operation = { open: true; handler: Handler<Call> } | { open: false; handler: Handler<UserCall> }

/** A world and its registered operations, for the server to answer from. */
export interface RunningWorld extends World {
  operations: Map<string, Operation>
  controls: Map<string, (order: Record<string, unknown>) => unknown>
  files: Map<string, (name: string) => ServedFile | null>
}

/** Tests begin at a set moment, so that they see the same world on any day. */
const firstMoment = () => Date.parse(process.env.SANDBOX_NOW ?? '') || Date.now()

export function createWorld(start = firstMoment()): RunningWorld {
  const clock = new Clock(start)
  const now = () => clock.now()
  const operations = new Map<string, Operation>()
  const controls: RunningWorld['controls'] = new Map()
  const files: RunningWorld['files'] = new Map()
  const listeners = new Set<(publication: Publication) => void>()
  // Raised before use, so the first id is 700001. Each world counts afresh.
  let lastId = 700_000

  const world: RunningWorld = {
    clock,
    people: new People(clock),
    ledger: new Ledger(now),
    inbox: new Inbox(now),
    operations,
    controls,
    files,
    file: (kind, find) => void files.set(kind, find),
    control: (name, act) => void controls.set(name, act),
    operation(name: OperationAddress, handler: Handler<Call> | Handler<UserCall>, options?: { open: true }) {
      // A name from the app's list stands for its path; any other is taken as the path itself. A
      // path registered twice makes building the world fail, so that no room silently replaces
      // another's operation.
      const path = name in requestPath ? requestPath[name as OperationName] : name
      if (operations.has(path)) throw new Error(`two operations answer ${path}`)
      operations.set(path, { open: Boolean(options?.open), handler } as Operation)
    },
    publish(channel, frame) {
      for (const listener of listeners) listener({ channel, frame })
    },
    onPublish(listener) {
      listeners.add(listener)
      // The caller ends its subscription with this function; until then each publication reaches
      // it.
      return () => listeners.delete(listener)
    },
    newId: () => String(++lastId),
  }
  for (const room of rooms) room.operations?.(world)
  const people = demoPeople(world)
  for (const room of rooms) room.history?.(world, people)
  return world
}
