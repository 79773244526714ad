import { md5 } from 'js-md5'
import { globalData, signingKey } from '@/config'
import { patience, sendHttp } from '@/host/http'
import { serverLanguage } from '@/host/language'
import { pages } from '@/host/pages'
import { signedIn } from '@/host/signed-in'
import { system } from '@/host/system'
import { hideLoading, showToast } from '@/host/toast'
import { t, type TextKey } from '@/i18n'
import { learnServerTime } from './server-time'

export interface ApiResponse<Result = unknown> {
  code: number
  msg: string
  result: Result
  /** The bank's services also say with this that a request was carried out. */
  success?: boolean
}

export type Parameters = Record<string, unknown>
export type Reply<Result> = Promise<ApiResponse<Result> | undefined>

const letters = 'ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789'

function createNonce(): string {
  return Array.from({ length: 20 }, () => letters[Math.floor(Math.random() * letters.length)]).join('')
}

export const storedToken = () => signedIn.token

/** The headers that prove a request to be the app's, made anew for each one. */
export function signedHeaders(): Record<string, string> {
  const time = String(Date.now())
  const nonce = createNonce()
  return {
    'X-Timestamp': time,
    'X-Nonce': nonce,
    'X-Sign': md5(nonce + time + signingKey).toUpperCase(),
    Authorization: storedToken(),
    lang: serverLanguage(),
    model: system.model,
    device: 'DEVICE_MOBILE',
  }
}

const statusTexts: Record<number, TextKey> = {
  400: 'ct.networkOut',
  403: 'ct.accessDenied',
  404: 'ct.accessDenied',
  405: 'ct.accessDenied',
  408: 'ct.accessDenied',
  500: 'ct.systemError',
  501: 'ct.networkOut',
  502: 'ct.networkOut',
  503: 'ct.networkOut',
  504: 'ct.networkTimeout',
  505: 'ct.httpVersionNotSupported',
}

let endExpiredLogin = () => {}

let hearRefusal: (() => void) | undefined

/**
 * Sends something for which it matters that a login which has ended is no lost answer: nothing was carried out. `refused`
 * is called before `ask` resolves. Of several steps only the first one counts, for it is the only one before which nothing
 * was sent.
 */
export function askWithLogin<Reply>(ask: () => Reply, refused: () => void): Reply {
  hearRefusal = refused
  try {
    return ask()
  } finally {
    hearRefusal = undefined
  }
}

/** The session registers what happens when the platform no longer knows the login. */
export function onExpiredLogin(end: () => void): void {
  endExpiredLogin = end
}

/** A late answer to an earlier login must not end the present one, nor that of another tab. */
export function endLogin(token: string): void {
  if (token === storedToken() && !signedIn.isReplaced) endExpiredLogin()
}

/** Tells the user that no answer came. */
export function sayLost(outcome: 'timeout' | 'lost'): void {
  hideLoading()
  if (!pages.inBackground) showToast(t(outcome === 'timeout' ? 'ct.networkTimeout' : 'ct.networkPoor'))
}

/** A gateway on the way may answer with a record of its own: what has neither code nor status is no answer. */
function readEnvelope<Result>(text: string): ApiResponse<Result> | undefined {
  try {
    const envelope = JSON.parse(text) as (Partial<ApiResponse<Result>> & { status?: unknown }) | null
    const isOld = typeof envelope?.status === 'object' && envelope.status !== null
    const hasCode = envelope?.code != null && !Number.isNaN(Number(envelope.code))
    if (!isOld && !hasCode) return undefined
    return { ...envelope, ...(hasCode && { code: Number(envelope.code) }) } as ApiResponse<Result>
  } catch {
    return undefined
  }
}

function wrapRecord<Result>(text: string): ApiResponse<Result> | undefined {
  try {
    const record: unknown = JSON.parse(text)
    return typeof record === 'object' && record ? { code: 200, msg: '', result: record as Result } : undefined
  } catch {
    return undefined
  }
}

/** What has no value is left out. */
function queryOf(parameters: Parameters): string {
  const given = Object.entries(parameters).filter(([, value]) => value !== undefined && value !== null)
  return new URLSearchParams(given.map(([name, value]) => [name, String(value)])).toString()
}

export interface RequestOptions {
  headers?: Record<string, string>
  signal?: AbortSignal
  /** Nobody waits for the answer, so nobody hears that there is none. */
  isQuiet?: boolean
  /** The operation answers with its record alone, without an envelope. */
  isBare?: boolean
}

/** Resolves with the platform's envelope, or with nothing once the user has been told why. It never rejects. */
export async function apiRequest_java<Result>(
  method: 'GET' | 'POST',
  path: string,
  parameters: Parameters = {},
  { headers, signal, isQuiet, isBare }: RequestOptions = {},
): Reply<Result> {
  // What ends an earlier login isn't what the user has sent.
  const refuse = headers?.Authorization === undefined ? hearRefusal : undefined
  hearRefusal = undefined
  if (signedIn.isReplaced) return void refuse?.()
  const signed = { ...signedHeaders(), ...headers }
  // It is said once, and in time: later on it would be taken for what became of the next request.
  let isTold = isQuiet
  function lose(outcome: 'timeout' | 'lost'): undefined {
    if (!isTold) sayLost(outcome)
    isTold = true
  }
  const query = method === 'GET' ? queryOf(parameters) : ''
  const late = setTimeout(lose, patience, 'timeout')
  const reply = await sendHttp({
    method,
    url: `${globalData.apiUrl}${path}${query && `?${query}`}`,
    headers: method === 'POST' ? { 'Content-Type': 'application/json', ...signed } : signed,
    body: method === 'POST' ? JSON.stringify(parameters) : undefined,
    signal,
  })
  clearTimeout(late)
  if (reply.outcome === 'aborted') return undefined
  if (reply.outcome !== 'reply') return lose(reply.outcome)

  if (!isQuiet) hideLoading()
  learnServerTime(reply.headers.get('Date'))
  if (reply.status === 200) return (isBare ? wrapRecord<Result> : readEnvelope<Result>)(reply.text) ?? lose('lost')
  if (reply.status === 401) {
    // A visitor who only looks around is not led away to sign in.
    if (signed.Authorization || !isQuiet) endLogin(signed.Authorization)
    refuse?.()
  } else if (!isTold) showToast(t(statusTexts[reply.status] ?? 'ct.networkPoor'))
  return undefined
}

export function post_java<Result>(path: string, parameters?: Parameters, options?: RequestOptions): Reply<Result> {
  return apiRequest_java<Result>('POST', path, parameters, options)
}

export function get_java<Result>(path: string, parameters?: Parameters, options?: RequestOptions): Reply<Result> {
  return apiRequest_java<Result>('GET', path, parameters, options)
}
