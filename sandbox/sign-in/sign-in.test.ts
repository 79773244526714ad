// @vitest-environment node
import { afterEach, beforeEach, expect, it } from 'vitest'
import { Client } from '../client.ts'
import { demo } from '../demo.ts'
import { type Sandbox, startSandbox } from '../frame/server.ts'

const { email } = demo
let sandbox: Sandbox
let client: Client

// A new sandbox for each test keeps moved clocks, counts of wrong passwords and changed passwords
// from leaking into the next one. The client starts out signed in as the demo user.
beforeEach(async () => {
  sandbox = await startSandbox()
  client = await new Client(sandbox.url).signIn(demo)
})
afterEach(() => sandbox.stop())

/** Changes the password where the user is signed in. */
async function change(): Promise<void> {
  await client.passCheck(email)
  const order = { newPassword: await client.encrypt('new-password'), passwordType: 'LOGIN', changeType: 'update' }
  expect((await client.call('changePassword', order)).code).toBe(200)
}

/** Sets another password as somebody who has forgotten the old one. */
async function reset(): Promise<void> {
  // The guest has no token, as befits somebody who can't sign in. The reset ends all sessions of
  // the user and answers with the token of a new one, so the client has to take that token over to
  // go on.
  const guest = new Client(sandbox.url)
  await guest.call('sendMailCaptcha', { email, verificationCodeTypeEnum: 'SET_PASSWORD', validateToken: 'slide' })
  const captcha = await guest.codeFor(email)
  const reply = await guest.call<string>('forgotPassByEmail', { email, captcha, password: 'new-password' })
  client.token = reply.result
}

it.each([
  ['a change', change],
  ['a reset', reset],
])('%s of the password ends all other logins, by face too', async (_, act) => {
  const thief = await new Client(sandbox.url).signIn(demo)
  await thief.passCheck(email)
  // Face sign-in is tied to the token that was sent with setFace, so it is kept here to be shown
  // again after its session has ended.
  const bound = thief.token
  await thief.call('setFace', { faceId: 1, faceUid: 'phone-2', faceToken: bound })
  await act()
  expect((await client.call('getUserInfo')).result).toMatchObject({ email, faceId: '0' })
  expect((await thief.call('getUserInfo')).status).toBe(401)
  expect((await thief.call('login', { loginType: 'face', faceId: 'phone-2', oldToken: bound })).code).toBe(12000)
})

it('lets nobody back in by face whose phone was signed out from afar', async () => {
  const thief = await new Client(sandbox.url).signIn(demo)
  await thief.passCheck(email)
  const bound = thief.token
  await thief.call('setFace', { faceId: 1, faceUid: 'phone-2', faceToken: bound })
  // The password stays as it was here. Ending the sessions by kind of device has to be enough to
  // drop the face, although the token and the phone's name still match.
  await client.call('removeLogin', { device: 'DEVICE_MOBILE' })
  expect((await thief.call('login', { loginType: 'face', faceId: 'phone-2', oldToken: bound })).code).toBe(12000)
})

it('keeps face sign-in on the phone where the password was changed', async () => {
  await client.passCheck(email)
  const bound = client.token
  await client.call('setFace', { faceId: 1, faceUid: 'phone-1', faceToken: bound })
  // It shows the first token each time, not the one of the latest login. The client then takes
  // over the new token, so the password is changed from the very session that the face opened, and
  // the face survives.
  const enter = () => client.call<string>('login', { loginType: 'face', faceId: 'phone-1', oldToken: bound })
  client.token = (await enter()).result
  await change()
  expect((await enter()).code).toBe(200)
})

it('slows down who tries passwords, the right one too, and longer after each wrong one', async () => {
  const enter = async (password: string) => {
    const secret = await client.encrypt(password)
    return (await client.call('login', { loginType: 'email', verifyType: 0, email, password: secret })).code
  }
  // The fifth wrong password brings the first wait, 30 seconds. Until it is over even the right
  // password gets 14000, because it isn't compared at all.
  for (let count = 0; count < 5; count++) expect(await enter('guess')).toBe(12000)
  expect(await enter(demo.password)).toBe(14000)
  await client.steer('clock', { move: 31_000 })
  expect(await enter('guess')).toBe(12000)
  // The sixth wrong password doubled the wait to 60 seconds. After 31 of them it is still too
  // soon; after 62 the right password is taken.
  await client.steer('clock', { move: 31_000 })
  expect(await enter(demo.password)).toBe(14000)
  await client.steer('clock', { move: 31_000 })
  expect(await enter(demo.password)).toBe(200)
  // The right password has set the count back to zero, so this is a first wrong try again and
  // brings no wait.
  expect(await enter('guess')).toBe(12000)
})
