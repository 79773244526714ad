/*
 * Puts `sendHttp` through each way of ending without a reply, with a fake clock and a fake
 * `fetch`. The first fake never settles, so time-out and abort must end the waiting by themselves.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { sendHttp } from './http'

/** A phone's own client goes on whatever the signal says. */
const neverAnswers = () => new Promise<Response>(() => {})

afterEach(() => vi.useRealTimers())

test('a time-out, an abort and a lost connection are told apart', async () => {
  vi.useFakeTimers()
  const request = { method: 'POST', url: 'https://example.com' } as const
  vi.stubGlobal('fetch', neverAnswers)
  const late = sendHttp(request)
  // Exactly the default `requestTimeout`, as the request names none.
  await vi.advanceTimersByTimeAsync(60_000)
  expect(await late).toEqual({ outcome: 'timeout' })

  const leaving = new AbortController()
  const left = sendHttp({ ...request, signal: leaving.signal })
  leaving.abort()
  expect(await left).toEqual({ outcome: 'aborted' })
  // Aborted beforehand, this one ends before `fetch` is called.
  expect(await sendHttp({ ...request, signal: leaving.signal })).toEqual({ outcome: 'aborted' })

  vi.stubGlobal('fetch', () => Promise.reject(new TypeError('Failed to fetch')))
  expect(await sendHttp(request)).toEqual({ outcome: 'lost' })
  expect(vi.getTimerCount()).toBe(0)
})
