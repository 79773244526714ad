import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { phone } from '@/host/phone'
import { phoneStandIn } from '@/host/stand-in'
import { currentToast } from '@/host/toast'
import { chooseRelease, checkReleases } from './releases'
import { checkUpdate, closeUpdate, offerUpdate, runUpdate, stamped, update } from './updates'

const release = (maxVersion: string, downloadUrl = 'https://example.com/app.wgt') => ({ maxVersion, downloadUrl })

test.each([
  ['1.2.3', '1.2.3', '1.2.4', 'second'],
  ['1.2.0', '1.3.0', '1.3.0', 'second'],
  ['1.2.0', '1.4.0', '1.3.0', 'first'],
  ['1.2.0', '1.4.0', '1.1.0', 'first'],
  ['1.2.0', 'v1.2', 'V1.2', undefined],
])('running %s, releases %s and %s', (running, one, two, offered) => {
  const lines = { first: release(one), second: release(two) }
  expect(chooseRelease(running, lines.first, lines.second)).toBe(offered && lines[offered as keyof typeof lines])
})

/** Answers the platform's operations by the last part of their path, and notes the release ids asked for. */
function answerWith(answers: { iosVersion?: unknown; releases: Record<number, unknown> }): number[] {
  const ids: number[] = []
  vi.stubGlobal('fetch', async (url: string, { body }: { body: string }) => {
    if (url.endsWith('getAppReleaseInfo')) {
      const { id } = JSON.parse(body) as { id: number }
      ids.push(id)
      return Response.json(answers.releases[id] ?? { code: 500, msg: '' })
    }
    return Response.json(answers.iosVersion ?? { code: 500, msg: '' })
  })
  return ids
}

beforeEach(() => {
  phone.isApp = true
  phoneStandIn.calls.length = 0
  phoneStandIn.answers = {}
})
afterEach(closeUpdate)

test.each([
  ['android', undefined, [17, 1]],
  ['ios', { code: 200, result: { value: '9.9.9' } }, [4, 2]],
  ['ios', { code: 200, result: { value: '1.0.0' } }, [16, 2]],
  ['ios', undefined, [16, 2]],
] as const)('%s asks for its own release lines', async (platform, iosVersion, asked) => {
  phone.platform = platform
  const ok = { code: 200, result: release('1.0.0') }
  const ids = answerWith({ iosVersion, releases: { 1: ok, 2: ok, 4: ok, 16: ok, 17: ok } })
  expect(await checkReleases()).toEqual({ running: '1.0.0', newer: undefined })
  expect(ids).toEqual(asked)
})

test('one release line that does not answer leaves it open whether there is a newer version', async () => {
  phone.platform = 'android'
  answerWith({ releases: { 17: { code: 200, result: release('2.0.0') } } })
  expect(await checkReleases()).toBeUndefined()
})

test('a version that was put off is not offered again, one that is required is', async () => {
  phone.platform = 'android'
  const offers = async (details: object) => {
    const reply = { code: 200, result: { ...release('2.0.0'), ...details } }
    answerWith({ releases: { 17: reply, 1: reply } })
    await checkUpdate()
    const { isOpen } = update
    closeUpdate()
    return isOpen
  }
  const forced = { forceUpdate: true }
  const seen = [await offers({}), await offers({}), await offers(forced), await offers(forced)]
  expect([...seen, await offers({ maxVersion: '2.1.0' })]).toEqual([true, false, true, true, true])
})

test('a required version that the platform takes back, or no longer requires, lets the user go on', async () => {
  phone.platform = 'android'
  const check = async (details: object) => {
    const reply = { code: 200, result: { ...release('3.0.0'), ...details } }
    answerWith({ releases: { 17: reply, 1: reply } })
    await checkUpdate()
    return [update.isOpen, update.release?.forceUpdate]
  }
  expect(await check({ forceUpdate: true })).toEqual([true, true])
  expect(await check({ forceUpdate: false })).toEqual([true, false])
  expect((await check({ maxVersion: '1.0.0' }))[0]).toBe(false)
})

test('the stamp leaves the rest of the address as it is', () => {
  expect(stamped('https://example.com/app.apk')).toMatch(/app\.apk\?v=\d{14,16}$/)
  expect(stamped('market://details?id=zelvora')).toMatch(/\?id=zelvora&v=\d{14,16}$/)
})

const sha256OfNew = '11507a0e2f5e69d5dfa40a62a1bd7b6ee57e6bcd85c67c9b8431b36fff21c437'
const install = async (status: number, details: object) => {
  vi.stubGlobal('fetch', async () => new Response('new', { status }))
  offerUpdate({ ...release('2.0.0'), ...details })
  await runUpdate()
  return phoneStandIn.calls.map(({ service }) => service)
}

test.each([
  ['is the released one', { sha256: sha256OfNew }],
  ['comes from the platform itself', { downloadUrl: `${location.origin}/app.wgt` }],
])('a package is installed when it %s', async (_, details) => {
  expect(await install(200, details)).toEqual(['installPackage', 'restartApp'])
})

test.each([
  ['is another one', 200, { sha256: '0'.repeat(64) }],
  ['is missing', 404, { downloadUrl: `${location.origin}/app.wgt` }],
  ['comes over an open connection', 200, { downloadUrl: 'http://example.com/app.wgt', sha256: sha256OfNew }],
  ['nobody vouches for', 200, {}],
])('a package that %s is not installed, and the button is back', async (_, status, details) => {
  vi.spyOn(console, 'error').mockImplementation(() => {})
  expect(await install(status, details)).toEqual([])
  expect(currentToast.value?.text).toBe('nt.updateFailed')
  expect(update).toMatchObject({ isOpen: true, phase: '' })
})

test('an installer leaves the popup open, a store page closes it', async () => {
  phoneStandIn.answers.openOutside = true
  offerUpdate(release('2.0.0', 'https://example.com/app.apk'))
  await runUpdate()
  expect(update.isOpen).toBe(true)
  offerUpdate(release('2.0.0', 'itms-apps://apps.example.com/app'))
  await runUpdate()
  expect(update.isOpen).toBe(false)
})
