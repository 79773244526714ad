// @vitest-environment node
import { afterAll, beforeAll, describe, expect, it } from 'vitest'
import { Client } from '../client.ts'
import { demo, friend } from '../demo.ts'
import { takeFailures } from './failures.ts'
import { type Sandbox, startSandbox } from './server.ts'

/**
 * One sandbox and one login serve all tests in turn, so what a test changes stays for the next:
 * the clock remains moved ahead, and a language set by one test is still there in the following
 * one.
 */
let sandbox: Sandbox
let client: Client

beforeAll(async () => {
  sandbox = await startSandbox()
  client = await new Client(sandbox.url).signIn(demo)
})
afterAll(() => sandbox.stop())

describe('requests', () => {
  it('refuses a wrong signature and a nonce that was used before', async () => {
    const signature = client.signature()
    // Thirty-two letters A have the length and alphabet of a real signature, so only the value is
    // wrong.
    expect((await client.call('getUserInfo', {}, { 'X-Sign': 'A'.repeat(32) })).status).toBe(403)
    expect((await client.call('getUserInfo', {}, signature)).status).toBe(200)
    // The signature is still right, but its nonce was stored by the call before.
    expect((await client.call('getUserInfo', {}, signature)).status).toBe(403)
  })

  it('takes the user from the login token and never from the body', async () => {
    const { result } = await client.call('getUserInfo', { uid: '1', email: 'mara@example.com' })
    expect(result).toMatchObject({ email: demo.email })
  })

  it('answers 401 to an unknown or ended login, except where none is needed', async () => {
    // A second login of the same user, so that signing out ends this token and leaves `client`
    // signed in for the later tests.
    const guest = await new Client(sandbox.url).signIn(demo)
    await guest.call('signOut')
    expect((await guest.call('getUserInfo')).status).toBe(401)
    expect((await guest.call('getPublicKey')).code).toBe(200)
    guest.token = 'made.up.token'
    expect((await guest.call('getUserInfo')).status).toBe(401)
  })

  it('keeps an upload for its owner alone, until it is the profile picture', async () => {
    const form = new FormData()
    form.append('file', new File(['photo'], 'photo.png', { type: 'image/png' }))
    const url = `${sandbox.url}/blockchain/zelvora/appApi/oss/uploadImage`
    const refused = await fetch(url, { method: 'POST', body: form, headers: { Authorization: 'made.up.token' } })
    expect(refused.status).toBe(401)
    const reply = await fetch(url, { method: 'POST', body: form, headers: { Authorization: client.token } })
    const { result } = (await reply.json()) as { result: string }
    const other = await new Client(sandbox.url).signIn(friend)
    // Fetches the file as its owner, as another user and without a login: the text where it is
    // served, false where it is refused.
    const seen = () =>
      Promise.all(
        [client.token, other.token, ''].map(async Authorization => {
          const file = await fetch(result, { headers: { Authorization } })
          return file.ok && file.text()
        }),
      )
    // Naming someone else's upload as one's own picture must not open it; only the owner's choice
    // below does.
    await other.call('setUserPicture', { avatar: result })
    expect(await seen()).toEqual(['photo', false, false])
    await client.call('setUserPicture', { avatar: result })
    expect(await seen()).toEqual(['photo', 'photo', 'photo'])
  })
})

describe('switches', () => {
  it('gives a wanted status or code for a count of calls, without carrying the operation out', async () => {
    await client.steer('fault', { path: 'setLoginPassword', status: 503, count: 2 })
    await client.steer('fault', { path: 'signOut', code: 9999, msg: 'no' })
    expect((await client.call('setLoginPassword')).status).toBe(503)
    expect((await client.call('setLoginPassword')).status).toBe(503)
    // The count of 2 is used up, so this call reaches the operation again. Its status is 200
    // whatever code the envelope holds.
    expect((await client.call('setLoginPassword')).status).toBe(200)
    expect(await client.call('signOut')).toMatchObject({ code: 9999, msg: 'no' })
    // The login still works, which proves that the faulted `signOut` did not run.
    expect((await client.call('getUserInfo')).status).toBe(200)
  })

  it('acts and then cuts the connection', async () => {
    await client.steer('fault', { path: 'setLg', answer: 'drop' })
    await expect(client.call('setLg', { lg: 'zh-CN' })).rejects.toThrow()
    // The caller saw only a broken connection, yet the change was made before the cut.
    expect(sandbox.world.people.byEmail(demo.email)?.flags.lg).toBe('zh-CN')
  })

  it('acts and never answers', async () => {
    await client.steer('fault', { path: 'setLg', answer: 'never' })
    const silence = new Promise(resolve => void setTimeout(resolve, 300, 'silence'))
    // The call never settles by itself, so 300 ms without an answer count as silence. The `catch`
    // turns a broken connection into "lost", which keeps a cut apart from silence.
    expect(await Promise.race([client.call('setLg', { lg: 'zh-HK' }).catch(() => 'lost'), silence])).toBe('silence')
    // Another language than in the test before, or the old value would satisfy this line.
    expect(sandbox.world.people.byEmail(demo.email)?.flags.lg).toBe('zh-HK')
  })

  it('answers late', async () => {
    await client.steer('fault', { path: 'getUserInfo', delay: 120 })
    const start = performance.now()
    await client.call('getUserInfo')
    // The bound lies 20 ms below the delay of 120 to leave room for imprecise timers.
    expect(performance.now() - start).toBeGreaterThan(100)
  })

  it('moves the clock, and what falls due on the way happens', async () => {
    let rang = false
    sandbox.world.clock.after(3_600_000, () => (rang = true))
    // One millisecond beyond the moment at which the task is due.
    await client.steer('clock', { move: 3_600_001 })
    expect(rang).toBe(true)
    // This request has no signature and is refused, but the header is set after any outcome. It
    // holds whole seconds only, hence the tolerance below.
    const { headers } = await fetch(`${sandbox.url}/blockchain/nothing`)
    const told = Date.parse(headers.get('date') ?? '')
    expect(Math.abs(told - sandbox.world.clock.now())).toBeLessThan(5000)
  })

  it('goes on when a task of the clock fails, and tells', async () => {
    let rang = false
    sandbox.world.clock.after(1000, () => {
      throw new Error('out of order')
    })
    sandbox.world.clock.after(2000, () => (rang = true))
    await client.steer('clock', { move: 2001 })
    // The list must hold just this failure, so an earlier test that leaves one behind breaks this
    // one too.
    expect([rang, takeFailures()]).toEqual([true, ['a task of the clock: Error: out of order']])
  })

  it('starts over with a new world', async () => {
    const guest = await new Client(sandbox.url).signIn(demo)
    await guest.steer('reset')
    expect((await guest.call('getUserInfo')).status).toBe(401)
    // The reset ended the shared login as well, so it is renewed for whatever test follows.
    await client.signIn(demo)
  })
})
