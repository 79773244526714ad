/*
 * Runs the real API client and storage against a stubbed fetch and reads the `Authorization`
 * header of what was sent. Storage events come first while the login is this tab's own, then
 * another tab's token arrives in the middle of a request.
 */
import { expect, test, vi } from 'vitest'
import { $api, onExpiredLogin } from '@/api'
import { signedIn } from '@/host/signed-in'
import { storage } from '@/host/storage'
import { followOtherTabs } from './other-tabs'

/** Another tab writes past this one. */
const elsewhere = (token: string) => localStorage.setItem('token', JSON.stringify(token))

test('a tab sends under the login that it has made itself, and nothing once another tab has replaced that', async () => {
  const sent = vi.fn(async (_url: string, { headers }: RequestInit) => {
    void headers
    return Response.json({ code: 200 })
  })
  const logins = () => sent.mock.calls.map(([, { headers }]) => (headers as Record<string, string>).Authorization)
  // The mocked reload returns, so the page lives on with its body still inert.
  const reload = vi.spyOn(location, 'reload').mockImplementation(() => {})
  const end = vi.fn()
  onExpiredLogin(end)
  vi.stubGlobal('fetch', sent)
  storage.set('token', 'lin')
  followOtherTabs()
  await $api.getUserInfo()
  storage.set('token', 'lin, signed in anew')
  dispatchEvent(new StorageEvent('storage', { key: 'theme' }))
  await $api.getUserInfo()
  expect([logins(), reload.mock.calls.length]).toEqual([['lin', 'lin, signed in anew'], 0])

  // The token changes while the third request is under way, so the 401 answers a login that has
  // been replaced meanwhile.
  sent.mockImplementationOnce(async () => {
    elsewhere('mara')
    return new Response('', { status: 401 })
  })
  await $api.getUserInfo()
  // This call never reaches fetch, so the count stays at 3.
  await $api.getUserInfo()
  // Nor does it sign out whoever is signed in there.
  expect([sent.mock.calls.length, signedIn.token, end.mock.calls.length]).toEqual([3, '', 0])
  // Some phones tell a tab in the background nothing of what was stored meanwhile.
  dispatchEvent(new Event('visibilitychange'))
  expect([document.body.inert, reload.mock.calls.length]).toEqual([true, 1])
  // `startAnew` stops at the inert body, so further events ask for no second reload.
  for (const key of ['uid', 'token']) dispatchEvent(new StorageEvent('storage', { key }))
  expect(reload).toHaveBeenCalledOnce()
})
