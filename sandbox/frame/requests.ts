/*
 * Decides which requests count and turns each into a reply. `Signatures` comes first: the server
 * asks it before it reads the body, and `answer` relies on that having happened. `answer` then
 * finds the operation by path, resolves the login token to a user, and runs the handler with the
 * request, its language and two text helpers.
 */
import { createHash } from 'node:crypto'
import { appText, languageOf, say } from './texts.ts'
import { report } from './failures.ts'
import { type Answer, type FileAnswer, type OldAnswer, refuse } from './index.ts'
import { NotEnough } from './ledger.ts'
import type { RunningWorld } from './world.ts'

export interface Incoming {
  path: string
  headers: Record<string, string>
  body: Record<string, unknown>
  ip: string
  origin: string
  outsideOrigin: string
}

/** An HTTP status with no envelope, or the envelope of a reply. */
export type Reply = { status: number; answer?: Answer | OldAnswer | FileAnswer }

/** Tells requests of the app from others, and each of them only once. */
export class Signatures {
  private readonly used = new Set<string>()

  constructor(private readonly key: string) {}

  accepts(headers: Record<string, string>): boolean {
    const nonce = headers['x-nonce'] ?? ''
    const text = nonce + (headers['x-timestamp'] ?? '') + this.key
    const expected = createHash('md5').update(text).digest('hex').toUpperCase()
    // The nonce is remembered only after all checks have passed, so a request with a wrong
    // signature does not use it up.
    if (nonce.length < 8 || headers['x-sign'] !== expected || this.used.has(nonce)) return false
    this.used.add(nonce)
    return true
  }
}

/** Carries out an operation for whoever the login token belongs to. */
export async function answer(world: RunningWorld, { path, ...incoming }: Incoming): Promise<Reply> {
  const operation = world.operations.get(path)
  if (!operation) return { status: 404 }
  const login = world.people.session(incoming.headers.authorization ?? '')
  const lang = languageOf(incoming.headers.lang)
  const call = {
    ...incoming,
    lang,
    text: (key: string, params?: Record<string, unknown>) => appText(lang, key, params),
    say: (english: string, chinese: string) => say(lang, english, chinese),
  }
  try {
    if (operation.open) {
      const { user, session } = login ?? { user: null, session: null }
      return { status: 200, answer: await operation.handler({ ...call, user, session }) }
    }
    if (!login) return { status: 401 }
    // The `await` has to stay inside the `try`: without it a failing handler would slip past the
    // `catch`.
    return { status: 200, answer: await operation.handler({ ...call, ...login }) }
  } catch (error) {
    // Handlers may throw this from any depth; it becomes a normal envelope, whereas other errors
    // are reported and give a bare 500.
    if (error instanceof NotEnough)
      return { status: 200, answer: refuse(50000, call.say('Insufficient balance', '余额不足')) }
    report(path, error)
    return { status: 500 }
  }
}
