import { pages } from '@/host/pages'
import { storage } from '@/host/storage'
import { type NavTarget, routeAt, router } from '@/router/router'
import { sessionEnd } from '@/store/session-life'

/** What the user is asked to prove themselves for; it decides which ways are offered. */
export type CheckType =
  | 'verify'
  | 'verifySet'
  | 'face'
  | 'createGoogle'
  | 'updateGoogle'
  | 'deleteGoogle'
  | 'password'
  | 'pinCode'
  | 'pinCodeDisable'
  | 'editEmail'

const pageOfWay = {
  email: 'emailVerify',
  authenticator: 'securityVerifyGoogle',
  password: 'securityVerifyPassword',
  pin: 'securityVerifyPinCode',
} as const

/** How a check was passed. */
export interface Proof {
  /** What was checked: the code, or a password or PIN as it was encrypted. */
  verifyCode?: string
  passedByFace?: boolean
}

interface CheckBase {
  type: CheckType
  /** The one way that counts; else the user chooses. */
  by?: keyof typeof pageOfWay
  /** What it is for, such as that a withdrawal goes on after it. */
  notice?: string
  /** Where the user can begin anew after the app was loaded again: else the page that asks for the check. */
  startsAt?: NavTarget
  /** Where the user sees whether something without an answer was done; else where it began. */
  seenAt?: NavTarget
}

interface SendingCheck<Result> extends CheckBase {
  /**
   * Does what the check protects. Until it has ended, the page takes no other proof and can't be left unnoticed.
   * Gives what `done` needs, `false` when the user has been told why not and may try again, or nothing when no answer came.
   */
  send(proof: Proof): Promise<Result | false | undefined>
  /** Goes on from the page that asked. */
  done(result: Result): void
}

interface PlainCheck extends CheckBase {
  send?: undefined
  done(): void
}

export type Check<Result = unknown> = SendingCheck<Result> | PlainCheck

/** What is left of a check when the app is loaded anew. */
interface Trace {
  startsAt: NavTarget
  seenAt: NavTarget
  /** Something was sent, and no answer has come. */
  isSending?: boolean
}

const traceKey = 'openCheck'
const securityCentre: Trace = { startsAt: { name: 'security' }, seenAt: { name: 'security' } }

/** With all that it was opened with: the page of an order is nothing without its number. */
function presentPage(): NavTarget {
  const page = pages.top()
  const name = routeAt(`/${page?.path}`)?.name
  return name ? ({ name, params: page?.options } as NavTarget) : securityCentre.startsAt
}

/** Those of this run, by an id that no link can name. */
const asked = new Map<string, Check>()
sessionEnd.add(() => asked.clear())

export const checks = {
  /** Lets the user pass one check, and then does what was handed in. */
  ask<Result>(check: Check<Result>): void {
    const id = crypto.getRandomValues(new Uint32Array(2)).join('')
    const { startsAt = presentPage(), seenAt = startsAt } = check
    asked.set(id, check as Check)
    storage.set(traceKey, { startsAt, seenAt } satisfies Trace)
    router.push({ name: check.by ? pageOfWay[check.by] : 'securityVerify', params: { check: id } })
  },
  find: (id = ''): Check | undefined => asked.get(id),
  /** What was asked for is done: nothing leads back to the check's pages. */
  end(id: string): void {
    asked.delete(id)
    const above = pages.stack.toReversed().findIndex(page => page.options.check !== id)
    if (above !== 0) pages.close(above < 0 ? pages.stack.length : above)
  },
  get trace(): Trace {
    return storage.get<Trace>(traceKey) ?? securityCentre
  },
  setSending(isSending: boolean): void {
    storage.set(traceKey, { ...checks.trace, isSending })
  },
}

export const askForCheck = checks.ask
