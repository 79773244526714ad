import Big from 'big.js'
import type { Gives, Received } from '../../src/api/operations.ts'
import type { OperationName } from '../../src/api/paths.ts'
import type { Clock } from './clock.ts'
import type { Inbox } from './inbox.ts'
import type { Ledger } from './ledger.ts'
import type { People, Session, User } from './people.ts'

export type { Session, User } from './people.ts'
export type Language = 'en' | 'zh' | 'zhhant'

/** One request, checked: the user comes from the login token and from nowhere else. */
export interface Call<Body = Record<string, unknown>> {
  user: User | null
  session: Session | null
  body: Body
  headers: Record<string, string>
  /** Address on the internet from which the request came. */
  ip: string
  /** Where this sandbox is reached, for addresses of pictures and pages. */
  origin: string
  /** The same for pages that play outside companies, which must not share the app's origin. */
  outsideOrigin: string
  lang: Language
  /** A text of the app, in the request's language. */
  text(key: string, params?: Record<string, unknown>): string
  /** A text that only the server says. */
  say(english: string, chinese: string): string
}

export interface UserCall<Body = Record<string, unknown>> extends Call<Body> {
  user: User
  session: Session
}

export type Answer<Result = unknown> = { code: number; msg: string; result?: Result }

/** Fits every operation, whatever that gives. */
export type Refusal = Answer<never>

/** Some old operations answer with the status in a record of its own. */
export type OldAnswer<Result = unknown> = { status: { code: number; msg: string }; result?: Result }

/** A document in the place of an envelope. */
export interface FileAnswer {
  file: ServedFile
}

type AnyAnswer<Result> = Answer<Result> | OldAnswer<Result> | FileAnswer

export type Handler<C, Result = unknown> = (call: C) => AnyAnswer<Result> | Promise<AnyAnswer<Result>>

export function ok(): Answer<null>
export function ok<Result>(result: Result): Answer<Result>
export function ok(result: unknown = null): Answer {
  return { code: 200, msg: 'success', result }
}

/** A refusal has no result, with few exceptions. */
export function refuse(code: number, msg: string): Refusal
export function refuse<Result>(code: number, msg: string, result: Result): Answer<Result>
export function refuse(code: number, msg: string, result?: unknown): Answer {
  return { code, msg, result }
}

/** A name of the app's table of operations, or a path below `/blockchain/`. */
export type OperationAddress = OperationName | `zelvo${string}/${string}`

export interface Publication {
  channel: string
  /** Fields of the frame beside its channel, such as `tick` or `data`. */
  frame: Record<string, unknown>
}

export interface ServedFile {
  type: string
  content: string
  /** How long the line takes, in milliseconds. */
  delay?: number
}

export interface World {
  clock: Clock
  people: People
  ledger: Ledger
  inbox: Inbox

  /**
   * Registers an operation, held to what the app declares of it. Without a login it answers 401 unless it is open.
   */
  operation<Name extends OperationAddress>(name: Name, handler: Handler<UserCall<Received<Name>>, Gives<Name>>): void
  operation<Name extends OperationAddress>(
    name: Name,
    handler: Handler<Call<Received<Name>>, Gives<Name>>,
    options: { open: true },
  ): void

  /** Lets tests steer the feature: `POST /sandbox/<name>` with a JSON record. */
  control(name: string, act: (order: Record<string, unknown>) => unknown): void

  /** Serves what a feature draws or writes itself, under `/files/<kind>/<name>`. */
  file(kind: string, find: (name: string) => ServedFile | null): void

  /** Sends a frame to everybody who has subscribed to the channel. */
  publish(channel: string, frame: Record<string, unknown>): void
  /** For the feed: hears every publication; returns what ends it. */
  onPublish(listener: (publication: Publication) => void): () => void

  /** An id that no other record of this world has. */
  newId(): string
}

/** State that a feature keeps in the world: `const orders = perWorld(() => new Map<string, Order>())`. */
export function perWorld<State>(create: (world: World) => State): (world: World) => State {
  const states = new WeakMap<World, State>()
  return world => {
    const state = states.get(world) ?? create(world)
    states.set(world, state)
    return state
  }
}

/** State that a feature keeps for each user. */
export function perUser<State>(create: (user: User) => State): (user: User) => State {
  const states = new WeakMap<User, State>()
  return user => {
    const state = states.get(user) ?? create(user)
    states.set(user, state)
    return state
  }
}

/** Fields of a request's body, read without trust. */
export const textOf = (value: unknown): string =>
  typeof value === 'string' || typeof value === 'number' ? String(value).trim() : ''

export const numberOf = (value: unknown, otherwise = 0): number => {
  const number = Number(textOf(value) || NaN)
  return Number.isFinite(number) ? number : otherwise
}

/** An amount of money: nothing unless it is a plain decimal above zero. */
export function amountOf(value: unknown): Big | null {
  const text = textOf(value)
  return /^\d+(\.\d*)?$/.test(text) && Number(text) > 0 ? new Big(text) : null
}

export interface Page<Row> {
  data: Row[]
  hasNext: boolean
  total: number
}

/** One page of a list, by the `pageNum` and `pageSize` of the request. */
export function pageOf<Row>(rows: Row[], body: Record<string, unknown>): Page<Row> {
  const size = Math.max(1, numberOf(body.pageSize, 10))
  const start = (Math.max(1, numberOf(body.pageNum, 1)) - 1) * size
  return { data: rows.slice(start, start + size), hasNext: start + size < rows.length, total: rows.length }
}
