export interface HttpRequest {
  method: 'GET' | 'POST'
  url: string
  headers?: Record<string, string>
  body?: BodyInit
  signal?: AbortSignal
  timeout?: number
}

export type HttpReply =
  { outcome: 'reply'; status: number; text: string; headers: Headers } | { outcome: 'timeout' | 'lost' | 'aborted' }

export const requestTimeout = 60_000

/** Sends once. A time-out, a lost connection and an abort are told apart; nothing is thrown. */
export async function sendHttp(request: HttpRequest): Promise<HttpReply> {
  const deadline = AbortSignal.timeout(request.timeout ?? requestTimeout)
  const signals = request.signal ? [deadline, request.signal] : [deadline]
  try {
    const reply = await fetch(request.url, {
      method: request.method,
      headers: request.headers,
      body: request.body,
      signal: AbortSignal.any(signals),
    })
    return { outcome: 'reply', status: reply.status, text: await reply.text(), headers: reply.headers }
  } catch {
    if (request.signal?.aborted) return { outcome: 'aborted' }
    return { outcome: deadline.aborted ? 'timeout' : 'lost' }
  }
}
