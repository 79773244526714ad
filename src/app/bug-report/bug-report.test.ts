/*
 * Submits bug reports to a stubbed `fetch` and checks the text that goes out and the answers that
 * make the submission reject.
 */
import { expect, it, vi } from 'vitest'
import { pages } from '@/host/pages'
import { storage } from '@/host/storage'
import { submitBugReport } from './submit-bug-report'

const fetchMock = vi.fn<typeof fetch>()
vi.stubGlobal('fetch', fetchMock)

/**
 * The one Response is handed to every call and its body can be read once, so it serves a single
 * submission.
 */
const answer = (body: unknown) => fetchMock.mockResolvedValue(new Response(JSON.stringify(body)))

it('sends what the user wrote, and no secret of the page', async () => {
  answer({ code: 0 })
  pages.define([{ path: 'webview' }], 'webview')
  // The values marked SECRET must be masked, the web address as a whole because its query holds a
  // token; `type=2` is harmless and has to stay readable.
  pages.relaunch('webview?url=https%3A%2F%2Fx.io%2F%3Ftoken%3DSECRET&emailCode=SECRET&boundToken=SECRET&type=2')
  storage.set('uid', '48201937')
  await submitBugReport('It stands still')
  const { content } = JSON.parse(fetchMock.mock.lastCall![1]!.body as string) as { content: { text: string } }
  expect(content.text).toContain('用户 UID: 48201937\n页面: /webview?{"url":"***",')
  expect(content.text).toContain('"type":"2"')
  expect(content.text).toMatch(/描述:\nIt stands still$/)
  expect(content.text).not.toContain('SECRET')
})

// A refusal comes in either of two spellings, and its own message becomes the error; null has
// none, so a fixed text takes its place.
it.each([
  [{ code: 9, msg: 'too often' }, 'too often'],
  [{ StatusCode: 1, StatusMessage: 'no' }, 'no'],
  [null, 'Lark webhook error'],
])('fails when the relay answers %j', async (body, reason) => {
  answer(body)
  await expect(submitBugReport('x')).rejects.toThrow(reason)
})

it('fails without a connection', async () => {
  fetchMock.mockRejectedValue(new TypeError('failed'))
  await expect(submitBugReport('x')).rejects.toThrow('network error')
})
