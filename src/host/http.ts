import { signedIn } from './signed-in'

export interface HttpRequest {
  method: 'GET' | 'POST'
  url: string
  headers?: Record<string, string>
  body?: BodyInit
  signal?: AbortSignal
  timeout?: number
}

export interface HttpFailure {
  outcome: 'timeout' | 'lost' | 'aborted'
}

export type HttpReply = { outcome: 'reply'; status: number; text: string; headers: Headers } | HttpFailure

export const requestTimeout = 60_000

/** After so long without an answer the user hears that nobody knows, and can go on. An answer still counts when it comes. */
export const patience = 10_000

/**
 * Sends once, and nothing from a tab whose login was replaced. A time-out, a lost connection and an abort are told apart;
 * nothing is thrown.
 */
export async function sendFor<Result>(
  { url, signal, timeout = requestTimeout, ...request }: HttpRequest,
  read: (reply: Response) => Promise<Result>,
): Promise<Result | HttpFailure> {
  if (signal?.aborted || signedIn.isReplaced) return { outcome: 'aborted' }
  const ending = new AbortController()
  // A phone's own HTTP client does not heed the signal, so the waiting ends by itself.
  const ended = new Promise<HttpFailure>(resolve => {
    ending.signal.addEventListener('abort', () => resolve({ outcome: ending.signal.reason as HttpFailure['outcome'] }))
  })
  const isLate = () => (signal?.reason as Error | undefined)?.name === 'TimeoutError'
  const abort = () => ending.abort(isLate() ? 'timeout' : 'aborted')
  const timer = setTimeout(() => ending.abort('timeout'), timeout)
  signal?.addEventListener('abort', abort)
  try {
    return await Promise.race([ended, fetch(url, { ...request, signal: ending.signal }).then(read)])
  } catch {
    return ending.signal.aborted ? ended : { outcome: 'lost' }
  } finally {
    clearTimeout(timer)
    signal?.removeEventListener('abort', abort)
  }
}

export function sendHttp(request: HttpRequest): Promise<HttpReply> {
  return sendFor(request, async reply => ({
    outcome: 'reply',
    status: reply.status,
    text: await reply.text(),
    headers: reply.headers,
  }))
}
