/*
 * Drives real requests and uploads against a stubbed `fetch` and checks what the user is told and
 * when the login is ended. A test sets the answer, sends through `$api` or `uploadFile`, then
 * looks at the reply, the toast and the loading sign. Toast, background flag and stored token are
 * shared by the tests, so they are put back between them.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { pages } from '@/host/pages'
import { storage } from '@/host/storage'
import { currentLoading, currentToast, hideToast, showLoading } from '@/host/toast'
import { $api, onExpiredLogin } from './index'
import { uploadFile } from './upload'

let asked: URL
/**
 * `answer` runs anew for each request, because the body of a Response can be read only once.
 */
const answerWith = (answer: () => Response) =>
  vi.stubGlobal('fetch', async (url: string) => {
    asked = new URL(url)
    return answer()
  })

// A toast left by the test before would be taken for this one's.
beforeEach(hideToast)
afterEach(() => {
  pages.inBackground = false
  vi.unstubAllGlobals()
})

// An envelope needs a numeric code or an object as `status`. The refusal with `status: 403` has
// only a number there, so it counts as a lost answer although HTTP says 200.
test.each([
  ['a fault of the platform', () => new Response('', { status: 500 }), 'ct.systemError'],
  ['a status that nobody knows', () => new Response('', { status: 418 }), 'ct.networkPoor'],
  ['a page of somebody else', () => new Response('<html>Sign in to the hotel network</html>'), 'ct.networkPoor'],
  ['a list instead of an envelope', () => Response.json([]), 'ct.networkPoor'],
  ["a gateway's empty record", () => Response.json({}), 'ct.networkPoor'],
  ["a gateway's refusal", () => Response.json({ error: 'blocked', status: 403 }), 'ct.networkPoor'],
  ['a broken connection', () => Promise.reject(new TypeError('Failed to fetch')) as never, 'ct.networkPoor'],
])('%s answers nothing, and the user is told', async (_, answer, text) => {
  answerWith(answer)
  showLoading()
  expect(await $api.getUserInfo()).toBeUndefined()
  expect(currentToast.value?.text).toBe(text)
  expect(currentLoading.value).toBeUndefined()
})

// Three ways to stay silent: `sayLost` checks the background, an aborted request returns before
// `lose`, and a quiet one starts out as told.
test('nobody is told who left the app, gave the request up or never asked', async () => {
  answerWith(() => Promise.reject(new TypeError('Failed to fetch')) as never)
  pages.inBackground = true
  await $api.getUserInfo()
  // Back in front, or the next two requests would be silent for the wrong reason.
  pages.inBackground = false
  await $api.getUserInfo({}, { signal: AbortSignal.abort() })
  await $api.getUserInfo({}, { isQuiet: true })
  expect(currentToast.value).toBeUndefined()
})

// The timer for `patience` speaks first and sets `isTold`; when `sendHttp` gives up later, `lose`
// finds it set and says nothing.
test('of an answer that does not come the user hears after ten seconds, and not once more when it is given up', async () => {
  vi.useFakeTimers()
  vi.stubGlobal('fetch', () => new Promise(() => {}))
  showLoading()
  const reply = $api.getUserInfo()
  await vi.advanceTimersByTimeAsync(10_000)
  expect([currentToast.value?.text, currentLoading.value]).toEqual(['ct.networkTimeout', undefined])
  // Clears the first toast, so that a second one would show.
  hideToast()
  await vi.advanceTimersByTimeAsync(60_000)
  vi.useRealTimers()
  expect([await reply, currentToast.value]).toEqual([undefined, undefined])
})

test('a refusal reaches the page, and a code in letters counts as the number that it is', async () => {
  answerWith(() => Response.json({ code: '9999', msg: 'Too late', result: null }))
  expect(await $api.getUserInfo()).toEqual({ code: 9999, msg: 'Too late', result: null })
  expect(currentToast.value).toBeUndefined()
})

// Only null and undefined are dropped: `page: 0` stays, `id` goes.
test('a question in the address leaves out what has no value', async () => {
  answerWith(() => Response.json({ code: 200 }))
  await $api.bannerCheckDisplay({ place: 'top & left', page: 0, id: undefined })
  expect(asked.search).toBe('?place=top+%26+left&page=0')
})

// A 401 ends the login if a token was sent or the request wasn't quiet, so only the first row,
// with neither, gives 0.
test.each([
  ['a visitor who only looks around', '', true, 0],
  ['a visitor who wants something', '', false, 1],
  ['a user whose login has expired', 'earlier', true, 1],
])('%s is led to sign in or left alone', async (_, token, isQuiet, times) => {
  const end = vi.fn()
  onExpiredLogin(end)
  if (token) storage.set('token', token)
  answerWith(() => new Response('', { status: 401 }))
  await $api.bannerList({ type: 'banner' }, { isQuiet })
  expect(end).toHaveBeenCalledTimes(times)
  storage.remove('token')
})

// Uploads don't pass through `apiRequest_java`, so they have to call `endLogin` themselves.
test('an upload finds out as well that the login has expired', async () => {
  const end = vi.fn()
  onExpiredLogin(end)
  answerWith(() => new Response('', { status: 401 }))
  await expect(uploadFile(new File(['passport'], 'passport.jpg'))).rejects.toBeDefined()
  expect(end).toHaveBeenCalledOnce()
})

// The answer itself is good, code 200 with an address; only the token, changed between sending and
// receiving, makes the upload reject before the address is remembered.
test('a file that arrives after its owner has signed out leaves no address on the phone', async () => {
  storage.set('token', 'earlier')
  answerWith(() => {
    storage.remove('token')
    return Response.json({ code: 200, msg: '', result: 'https://files.example/passport.jpg' })
  })
  await expect(uploadFile(new File(['passport'], 'passport.jpg'))).rejects.toBeDefined()
  expect(storage.get('sentFiles')).toBeUndefined()
})
