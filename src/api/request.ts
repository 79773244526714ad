import { md5 } from 'js-md5'
import { globalData, signingKey } from '@/config'
import { sendHttp } from '@/host/http'
import { serverLanguage } from '@/host/language'
import { pages } from '@/host/pages'
import { storage } from '@/host/storage'
import { system } from '@/host/system'
import { hideLoading, showToast } from '@/host/toast'
import { t } from '@/i18n'
import { learnServerTime } from './server-time'

export interface ApiResponse<Result = unknown> {
  code: number
  msg: string
  result: Result
}

export type Parameters = Record<string, unknown>
export type Reply<Result> = Promise<ApiResponse<Result> | undefined>

const letters = 'ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789'

function createNonce(): string {
  return Array.from({ length: 20 }, () => letters[Math.floor(Math.random() * letters.length)]).join('')
}

export const storedToken = () => storage.get<string>('token') ?? ''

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

const statusTexts: Record<number, string> = {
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

/** The session registers what happens when the platform no longer knows the login. */
export function onExpiredLogin(end: () => void): void {
  endExpiredLogin = end
}

/** A late answer to an earlier login must not end the present one. */
export function endLogin(token: string): void {
  if (token === storedToken()) endExpiredLogin()
}

/** Tells the user that no answer came. */
export function sayLost(outcome: 'timeout' | 'lost'): void {
  hideLoading()
  if (!pages.inBackground) showToast(t(outcome === 'timeout' ? 'ct.networkTimeout' : 'ct.networkPoor'))
}

function readEnvelope<Result>(text: string): ApiResponse<Result> | undefined {
  try {
    const body: unknown = JSON.parse(text)
    if (typeof body !== 'object' || body === null || Array.isArray(body)) return undefined
    const envelope = body as ApiResponse<Result>
    return typeof envelope.code === 'string' ? { ...envelope, code: Number(envelope.code) } : envelope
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
}

/** Resolves with the platform's envelope, or with nothing once the user has been told why. It never rejects. */
export async function apiRequest_java<Result>(
  method: 'GET' | 'POST',
  path: string,
  parameters: Parameters = {},
  { headers, signal }: RequestOptions = {},
): Reply<Result> {
  const signed = { ...signedHeaders(), ...headers }
  const query = method === 'GET' ? queryOf(parameters) : ''
  const reply = await sendHttp({
    method,
    url: `${globalData.apiUrl}${path}${query && `?${query}`}`,
    headers: method === 'POST' ? { 'Content-Type': 'application/json', ...signed } : signed,
    body: method === 'POST' ? JSON.stringify(parameters) : undefined,
    signal,
  })
  if (reply.outcome === 'aborted') return undefined
  if (reply.outcome !== 'reply') return void sayLost(reply.outcome)

  hideLoading()
  learnServerTime(reply.headers.get('Date'))
  if (reply.status === 200) return readEnvelope<Result>(reply.text) ?? void sayLost('lost')
  if (reply.status === 401) endLogin(signed.Authorization)
  else showToast(t(statusTexts[reply.status] ?? 'ct.networkPoor'))
  return undefined
}

export function post_java<Result>(path: string, parameters?: Parameters, options?: RequestOptions): Reply<Result> {
  return apiRequest_java<Result>('POST', path, parameters, options)
}

export function get_java<Result>(path: string, parameters?: Parameters, options?: RequestOptions): Reply<Result> {
  return apiRequest_java<Result>('GET', path, parameters, options)
}
