// @vitest-environment node
import { Secret, TOTP } from 'otpauth'
import { afterEach, beforeEach, describe, expect, it } from 'vitest'
import { Client } from '../client.ts'
import { demo, friend, newcomer } from '../demo.ts'
import { type Sandbox, startSandbox } from '../frame/server.ts'

const minute = 60_000

let sandbox: Sandbox
let client: Client

beforeEach(async () => {
  sandbox = await startSandbox()
  client = await new Client(sandbox.url).signIn(demo)
})
afterEach(() => sandbox.stop())

async function passEmailCheck(from = client, email = demo.email) {
  await from.call('sendEmailCode', { email, verificationCodeTypeEnum: 'MFA' })
  const code = await from.codeFor(email)
  expect((await from.call('emailCodeCompare', { email, code })).code).toBe(200)
  return code
}

const authenticatorCode = (uri: string) =>
  new TOTP({ secret: Secret.fromBase32(new URL(uri).searchParams.get('secret') ?? '') }).generate({
    timestamp: sandbox.world.clock.now(),
  })

describe('sign-in', () => {
  it('registers with a mailed code and signs in with the password set later', async () => {
    const guest = new Client(sandbox.url)
    const email = 'noa@example.com'
    await guest.call('sendMailCaptcha', { email, verificationCodeTypeEnum: 'REGISTER', validateToken: 'slide' })
    const captcha = await guest.codeFor(email)
    expect((await guest.call('register', { email, captcha: '000000' })).code).toBe(13000)
    guest.token = (await guest.call<string>('register', { email, captcha })).result
    expect((await guest.call('setLoginPassword', { password: 'first-password' })).code).toBe(200)
    await new Client(sandbox.url).signIn({ email, password: 'first-password' })
  })

  it.each([
    ['an unknown address', { email: 'nobody@example.com' }, 11000],
    ['a wrong password', {}, 12000],
    ['an address under suspicion', { email: 'code14000@example.com' }, 14000],
  ])('refuses %s', async (_, change, code) => {
    const body = {
      loginType: 'email',
      verifyType: 0,
      email: demo.email,
      password: await client.encrypt('wrong'),
      ...change,
    }
    expect((await client.call('login', body)).code).toBe(code)
  })

  it('recovers a password with one code, which then is used up', async () => {
    const { email } = demo
    const guest = new Client(sandbox.url)
    await guest.call('sendMailCaptcha', { email, verificationCodeTypeEnum: 'SET_PASSWORD', validateToken: 'slide' })
    const captcha = await guest.codeFor(email)
    expect((await guest.call('findBackPasswordEmailCodeCompare', { email, code: captcha })).code).toBe(200)
    expect((await guest.call('forgotPassByEmail', { email, captcha, password: 'new-password' })).code).toBe(200)
    expect((await guest.call('forgotPassByEmail', { email, captcha, password: 'other-password' })).code).toBe(13000)
    await guest.signIn({ email, password: 'new-password' })
  })

  it('signs in by face only with the token that was bound on that device', async () => {
    const bound = client.token
    await client.call('setFace', { faceId: 1, faceUid: 'phone-1', faceToken: bound })
    await client.call('signOut')
    const other = await new Client(sandbox.url).signIn(friend)
    const enter = async (faceId: string, oldToken: string) =>
      (await other.call('login', { loginType: 'face', faceId, oldToken })).code
    expect(await enter('phone-1', '')).toBe(12000)
    expect(await enter('phone-1', other.token)).toBe(12000)
    expect(await enter('phone-2', bound)).toBe(12000)
    expect(await enter('phone-1', bound)).toBe(200)
  })

  it('ends all sessions of a kind of device', async () => {
    const computer = await new Client(sandbox.url, { device: 'DEVICE_PC' }).signIn(demo)
    expect((await client.call('removeLogin', { device: 'DEVICE_PC' })).code).toBe(200)
    expect((await computer.call('getUserInfo')).status).toBe(401)
    expect((await client.call('getUserInfo')).status).toBe(200)
  })
})

describe('secrets', () => {
  it('change only after a check in the same session, and not long after it', async () => {
    const order = async () => ({
      newPassword: await client.encrypt('112233'),
      passwordType: 'PAY',
      changeType: 'update',
    })
    expect((await client.call('changePassword', await order())).code).toBe(16000)
    expect((await client.call('userMfaDeleteSecret')).code).toBe(16000)
    expect((await client.call('setLoginPassword', { password: 'another-one' })).code).toBe(16000)
    await passEmailCheck()
    const elsewhere = await new Client(sandbox.url).signIn(demo)
    expect((await elsewhere.call('changePassword', await order())).code).toBe(16000)
    expect((await client.call('changePassword', await order())).code).toBe(200)
    await client.steer('clock', { move: 11 * minute })
    expect((await client.call('changePassword', await order())).code).toBe(16000)
  })

  it('can not be checked before there is one', async () => {
    const email = 'noa@example.com'
    const guest = new Client(sandbox.url)
    guest.token = (await guest.call<string>('signUpAndSignIn', { token: `sandbox-google:${email}` })).result
    for (const passwordType of ['LOGIN', 'PAY']) {
      const { result } = await guest.call('checkPassword', { password: '', passwordType })
      expect(result).toEqual({ resultCode: -1 })
    }
    expect((await guest.call('changePassword', { passwordType: 'PAY', changeType: 'update' })).code).toBe(16000)
  })

  it('lock the PIN for an hour after five wrong tries', async () => {
    const check = async (pin: string) =>
      (await client.call<{ resultCode: number }>('checkTradePass', { tradePass: await client.encrypt(pin) })).result
        .resultCode
    for (let count = 0; count < 4; count++) expect(await check('111111')).toBe(-1)
    expect(await check('111111')).toBe(-11)
    expect(await check(demo.pin)).toBe(-11)
    await passEmailCheck()
    const newPassword = await client.encrypt('314159')
    await client.call('changePassword', { newPassword, passwordType: 'PAY', changeType: 'update' })
    expect(await check('314159'), 'a new one is free').toBe(1)

    for (let count = 0; count < 5; count++) await check('111111')
    expect(await check('314159')).toBe(-11)
    await client.steer('clock', { move: 61 * minute })
    expect(await check('314159')).toBe(1)
    expect(await check('')).toBe(-1)
  })

  it('remove the PIN only against what was just checked', async () => {
    const remove = async (newPassword: string) =>
      (await client.call('changePassword', { newPassword, passwordType: 'PAY', changeType: 'delete' })).code
    const code = await passEmailCheck()
    expect(await remove('1')).toBe(16000)
    expect(await remove('999999x')).toBe(16000)
    expect(await remove(code)).toBe(200)
    expect((await client.call('getUserInfo')).result).toMatchObject({ tradePassSet: false })
  })

  it('move to a new e-mail address that nobody has', async () => {
    const change = async (newEmail: string) => {
      await client.call('sendEmailCode', { email: newEmail, verificationCodeTypeEnum: 'UPDATE_EMAIL' })
      return (await client.call('updateEmail', { newEmail, newEmailCaptcha: await client.codeFor(newEmail) })).code
    }
    expect(await change('lin@new.example.com'), 'the old one is to be proven first').toBe(16000)
    await passEmailCheck()
    expect(await change(friend.email)).toBe(11000)
    expect(await change('lin@new.example.com')).toBe(200)
    await new Client(sandbox.url).signIn({ email: 'lin@new.example.com', password: demo.password })
  })

  it('let nobody add a second factor to a login that was left open', async () => {
    const user = await new Client(sandbox.url).signIn(newcomer)
    const face = { faceId: 1, faceUid: 'phone-1', faceToken: user.token }
    const add = async () => [
      (await user.call('userMfaSetupMfaSecret')).code,
      (await user.call('setFace', face)).code,
      (await user.call('updateFace', face)).code,
    ]
    await client.steer('clock', { move: 11 * minute })
    expect(await add()).toEqual([16000, 16000, 16000])
    await passEmailCheck(user, newcomer.email)
    expect(await add()).toEqual([200, 200, 200])
  })

  it('bind an authenticator with its first code and replace it only after a check', async () => {
    const user = await new Client(sandbox.url).signIn(newcomer)
    const offer = async () => (await user.call<{ totpUri: string }>('userMfaSetupMfaSecret')).result?.totpUri
    const verify = async (uri: string) =>
      (await user.call<{ googleValid: boolean }>('userMfaVerifyCode', { code: authenticatorCode(uri) })).result
        .googleValid
    const boundAt = async () => (await user.call<number>('userMfaGetTimeInfo', { timeType: 'MFA' })).result
    const first = await offer()
    expect(await verify(first)).toBe(true)
    expect((await user.call('getUserInfo')).result).toMatchObject({ mfaSet: true })

    expect((await user.call('userMfaSetupMfaSecret')).code, 'binding one is no check').toBe(16000)
    const since = await boundAt()
    await passEmailCheck(user, newcomer.email)
    const second = await offer()
    expect([await verify(first), await boundAt()], 'the old one stays in force').toEqual([true, since])
    expect([await verify(second), await verify(first)]).toEqual([true, false])
    expect(await boundAt()).toBeGreaterThan(since)
  })
})
