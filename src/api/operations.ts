import type { Parameters, Reply, RequestOptions } from './request'

/**
 * What each operation sends and gives. Whoever uses one declares it, beside the records that travel:
 * ```ts
 * declare module '@/api/operations' {
 *   interface Operations {
 *     withdrawCheck: { sends: { amount: string }; gives: null }
 *   }
 * }
 * ```
 * The app's calls and the sandbox's answers are both held to it.
 */
// eslint-disable-next-line typescript/no-empty-object-type
export interface Operations {}

/** What the live feed carries, by names of our own. Declared in the same way, and read by `readFrame`. */
// eslint-disable-next-line typescript/no-empty-object-type
export interface Frames {}

export type Sends<Name> = Name extends keyof Operations ? Operations[Name]['sends'] : Parameters
export type Gives<Name> = Name extends keyof Operations ? Operations[Name]['gives'] : unknown

type KeysOf<Record> = Record extends unknown ? keyof Record : never

/** The fields of a request as they arrive: named, but not yet believed. */
export type Received<Name> = Name extends keyof Operations
  ? { [Field in KeysOf<Operations[Name]['sends']>]?: unknown }
  : Record<string, unknown>

type Call<Sent, Given> = object extends Sent
  ? (parameters?: Sent, options?: RequestOptions) => Reply<Given>
  : (parameters: Sent, options?: RequestOptions) => Reply<Given>

export type Operation<Name> = Name extends keyof Operations
  ? Call<Operations[Name]['sends'], Operations[Name]['gives']>
  : <Result = unknown>(parameters?: Parameters, options?: RequestOptions) => Reply<Result>
