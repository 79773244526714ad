import { signedIn } from '@/host/signed-in'
import { showToast } from '@/host/toast'
import { t, type TextKey } from '@/i18n'
import type { Failing } from './loaded'

/** The platform's no: a code, and words that may be missing. */
export interface Refusal {
  code?: number
  msg?: string
}

/** What a refusal is about, and so what helps. */
export type Cause =
  /** More of what pays. */
  | 'balance'
  /** The first verification of who the user is, or the advanced one. */
  | 'identity'
  | 'advancedIdentity'
  /** The right payment PIN, or its set-up. */
  | 'pin'
  | 'noPin'
  /** The risk disclosure and what belongs to it in some regions. */
  | 'disclosure'
  /** Nothing, where the user is. */
  | 'region'
  /** A new quote. */
  | 'expired'
  /** Waiting: there is no quote at present. */
  | 'noQuote'
  /** Other currencies. */
  | 'pair'
  /** Something to read about an order that may have been taken all the same; a notice passes by. */
  | 'note'
  | 'notice'
  /** Selling more at once. */
  | 'tooSmall'

/** Some codes say something else of an order at a quote or for shares. */
export type Subject = 'quote' | 'shares'

const causes: Record<number, Cause | undefined> = {
  [-11]: 'pin',
  6000: 'identity',
  7777: 'balance',
  7988: 'advancedIdentity',
  14000: 'pin',
  14300: 'disclosure',
  14301: 'region',
  19010: 'noQuote',
  50000: 'balance',
}
const causesFor: Record<Subject, typeof causes> = {
  quote: { 9999: 'expired' },
  shares: { 5299: 'tooSmall', 7770: 'note', 7771: 'note', 7777: 'notice', 9001: 'note' },
}

/** Some refusals say only in words what they are about. */
const words: [RegExp, Cause][] = [
  [/请先进行kyc\/kyb认证/, 'identity'],
  [/支付密码未设置|请先设置支付密码/, 'noPin'],
]
const notTraded =
  /no such pair|not (currently )?(traded|tradable|supported)|[暂暫][无無].{0,4}[币幣易][对對]|不可交易|不支[持援]/i

export function causeOf({ code = 0, msg = '' }: Refusal, subject?: Subject): Cause | undefined {
  if (code === 9999 && msg.includes('不足')) return 'balance'
  if (subject === 'quote' && notTraded.test(msg)) return 'pair'
  const told = words.find(([pattern]) => pattern.test(msg))?.[1]
  return told ?? (subject && causesFor[subject][code]) ?? causes[code]
}

/** Either of the two verifications is missing. */
export const isAboutIdentity = (refusal: Refusal): boolean =>
  ['identity', 'advancedIdentity'].includes(causeOf(refusal) ?? '')

const texts: Partial<Record<Cause, TextKey>> = {
  balance: 'pr.insufficientBalanceNew',
  identity: 'refusal.identity',
  advancedIdentity: 'refusal.identity',
  pin: 'refusal.pin',
  noPin: 'refusal.noPin',
  disclosure: 'refusal.disclosure',
  region: 'refusal.region',
  expired: 'refusal.expired',
  noQuote: 'refusal.noQuote',
  pair: 'Swap.NotTradable',
  note: 'refusal.note',
  notice: 'refusal.note',
  tooSmall: 'nc.cta2.partialCloseFailedSMALL',
}

/** "MARKET_CLOSED", "app.rail.busy" and "500" are no words for the user. */
const isInternal = (text: string) => /^[A-Z\d_]*$|^\w+(\.\w+)+$/.test(text)

/** What the platform says, if somebody can read it. */
export function readable(message: string | undefined): string | undefined {
  const text = message?.trim() ?? ''
  return isInternal(text) ? undefined : text
}

/**
 * Why the platform said no, or gave nothing with its yes: in its own words or in the app's, and never silence. `otherwise`
 * is for what the table doesn't know.
 */
export function refusalText(refusal: Refusal, otherwise?: string, subject?: Subject): string {
  const cause = causeOf(refusal, subject)
  const known = cause && texts[cause]
  // A low balance is told from an expired quote by a mark in the words, which no user has to read.
  const isMarked = refusal.code === 9999 && cause === 'balance'
  const said = refusal.code === 200 || isMarked ? undefined : readable(refusal.msg)
  return said ?? ((known && t(known)) || otherwise || t('nt.requestFailed'))
}

export const showRefusal = (refusal: Refusal, otherwise?: string, subject?: Subject): void =>
  showToast(refusalText(refusal, otherwise, subject), { icon: 'error' })

/** The login had ended before anything was sent. Whoever is signed in by now has nothing to do with it. */
export function tellSignedOut(): void {
  if (!signedIn.token) showToast(t('refusal.signedOut'), { icon: 'warning' })
}

/** Why `useLoaded` has nothing, in words for its place: empty when no answer came, and none while it waits or has one. */
export const loadProblem = ({ state, refusal }: Failing): string | undefined =>
  state.value === 'failed' ? (refusal.value ? refusalText(refusal.value) : '') : undefined
