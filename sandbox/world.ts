/*
 * Builds a world of shared state and lets each feature register its handlers on it. Clock, people,
 * ledger and inbox are made first, then the features run one after another over the finished
 * object. What they register lands in two maps, operations by request path and controls by name,
 * from which a server can answer. Publications go straight to whoever listens at that moment and
 * aren't kept.
 */
import { type OperationName, requestPath } from '../src/api/paths.ts'
import { addresses } from './addresses.ts'
import { assets } from './assets.ts'
import { authenticator } from './authenticator.ts'
import { bank } from './bank.ts'
import { Clock } from './clock.ts'
import { demoPeople } from './demo.ts'
import { face } from './face.ts'
import type { Call, Feature, Handler, OperationAddress, Publication, UserCall, World } from './frame.ts'
import { home } from './home.ts'
import { Inbox } from './inbox.ts'
import { invites } from './invites.ts'
import { Ledger } from './ledger.ts'
import { markets } from './markets.ts'
import { networkOperations } from './networks.ts'
import { notices } from './notices.ts'
import { People } from './people.ts'
import { profile } from './profile.ts'
import { records } from './records.ts'
import { releases } from './releases.ts'
import { security } from './security.ts'
import { signIn } from './sign-in.ts'
import { verification } from './verification.ts'
import { withdrawals } from './withdrawals.ts'

/** What the sandbox serves: one file for each feature, in the order in which they are set up. */
const features: Feature[] = [
  signIn,
  face,
  authenticator,
  security,
  profile,
  verification,
  home,
  releases,
  invites,
  notices,
  assets,
  records,
  networkOperations,
  withdrawals,
  addresses,
  bank,
  markets,
  demoPeople,
]

/**
 * The flag and the handler's kind of call are tied together, so checking `open` tells which call
 * to pass.
 */
export type Operation = { open: true; handler: Handler<Call> } | { open: false; handler: Handler<UserCall> }

/** A world and its registered operations, for the server to answer from. */
export interface RunningWorld extends World {
  operations: Map<string, Operation>
  controls: Map<string, (order: Record<string, unknown>) => unknown>
}

export function createWorld(): RunningWorld {
  const clock = new Clock()
  const now = () => clock.now()
  const operations = new Map<string, Operation>()
  const controls: RunningWorld['controls'] = new Map()
  const listeners = new Set<(publication: Publication) => void>()
  let lastId = 700_000

  const world: RunningWorld = {
    clock,
    people: new People(clock),
    ledger: new Ledger(now),
    inbox: new Inbox(now),
    operations,
    controls,
    // Unlike operations, a second control of the same name silently replaces the first.
    control: (name, act) => void controls.set(name, act),
    operation(name: OperationAddress, handler: Handler<Call> | Handler<UserCall>, options?: { open: true }) {
      // A name without an entry in `requestPath` is itself taken as the path. Two names that lead
      // to one path collide, and the error stops the world from being built.
      const path = name in requestPath ? requestPath[name as OperationName] : name
      if (operations.has(path)) throw new Error(`two operations answer ${path}`)
      operations.set(path, { open: Boolean(options?.open), handler } as Operation)
    },
    publish(channel, frame) {
      // Listeners run synchronously, so one that throws keeps the rest from hearing and the error
      // reaches the publisher.
      for (const listener of listeners) listener({ channel, frame })
    },
    onPublish(listener) {
      listeners.add(listener)
      return () => listeners.delete(listener)
    },
    // Ids are unique within one world and grow as numbers, starting with 700001.
    newId: () => String(++lastId),
  }
  for (const feature of features) feature(world)
  return world
}
