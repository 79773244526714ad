// @vitest-environment node
import { Secret, TOTP } from 'otpauth'
import { afterEach, beforeEach, describe, expect, it } from 'vitest'
import { Client } from '../client.ts'
import { demo, friend, newcomer } from '../demo.ts'
import { isHeld } from '../frame/checks.ts'
import { type Sandbox, startSandbox } from '../frame/server.ts'

const minute = 60_000

let sandbox: Sandbox
let client: Client

beforeEach(async () => {
  sandbox = await startSandbox()
  client = await new Client(sandbox.url).signIn(demo)
})
afterEach(() => sandbox.stop())

/**
 * Works out the code for the sandbox's clock, not the real one, because tests move that clock and
 * a code is valid only around its own time. The secret is read from the query of the URI that the
 * setup call returned.
 */
const authenticatorCode = (uri: string) =>
  new TOTP({ secret: Secret.fromBase32(new URL(uri).searchParams.get('secret') ?? '') }).generate({
    timestamp: sandbox.world.clock.now(),
  })

/** Binds an authenticator after a check. */
async function bind(user: Client, email: string): Promise<void> {
  // The setup call is refused with 16000 unless this session has passed a check, so the order of
  // these three calls is fixed. The authenticator is in force only once a code made from the
  // offered secret has been verified.
  await user.passCheck(email)
  const { result } = await user.call<{ totpUri: string }>('userMfaSetupMfaSecret')
  await user.call('userMfaVerifyCode', { code: authenticatorCode(result.totpUri) })
}

describe('sign-in', () => {
  it('registers with a mailed code and signs in with the password set later', async () => {
    const guest = new Client(sandbox.url)
    const email = 'noa@example.com'
    await guest.call('sendMailCaptcha', { email, verificationCodeTypeEnum: 'REGISTER', validateToken: 'slide' })
    const captcha = await guest.codeFor(email)
    // A wrong code is refused without spending the mailed one, which the next line still registers
    // with.
    expect((await guest.call('register', { email, captcha: '000000' })).code).toBe(13000)
    guest.token = (await guest.call<string>('register', { email, captcha })).result
    const setPassword = async () => (await guest.call('setLoginPassword', { password: 'first-password' })).code
    expect(await setPassword(), 'the first one takes a check, too').toBe(16000)
    await guest.passCheck(email)
    expect(await setPassword()).toBe(200)
    await new Client(sandbox.url).signIn({ email, password: 'first-password' })
  })

  // Each row overrides fields of a body that holds the demo address and a wrong password. The
  // second row changes nothing, so the password itself is what fails. The change is spread last,
  // or the demo address would win over the row's own.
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
    // Comparing the code doesn't use it up, because the reset on the next line takes the same one.
    // The reset does, so the third call gets 13000 although the code is unchanged.
    expect((await guest.call('findBackPasswordEmailCodeCompare', { email, code: captcha })).code).toBe(200)
    expect((await guest.call('forgotPassByEmail', { email, captcha, password: 'new-password' })).code).toBe(200)
    expect((await guest.call('forgotPassByEmail', { email, captcha, password: 'other-password' })).code).toBe(13000)
    await guest.signIn({ email, password: 'new-password' })
  })

  it('signs in by face only with the token that was bound on that device', async () => {
    // Kept before the sign-out, because this login token is the proof that the face is bound to.
    // It still opens the account below after its session has been signed out.
    const bound = client.token
    await client.passCheck(demo.email)
    await client.call('setFace', { faceId: 1, faceUid: 'phone-1', faceToken: bound })
    await client.call('signOut')
    const other = await new Client(sandbox.url).signIn(friend)
    const enter = async (faceId: string, oldToken: string) =>
      (await other.call('login', { loginType: 'face', faceId, oldToken })).code
    // Four pairs of device and token: the right device with no token, the right device with
    // another user's token, another device with the right token, and at last both right. The
    // client that asks is signed in as the friend, which neither helps nor harms.
    expect(await enter('phone-1', '')).toBe(12000)
    expect(await enter('phone-1', other.token)).toBe(12000)
    expect(await enter('phone-2', bound)).toBe(12000)
    expect(await enter('phone-1', bound)).toBe(200)
  })

  it('ends all sessions of a kind of device', async () => {
    const computer = await new Client(sandbox.url, { device: 'DEVICE_PC' }).signIn(demo)
    expect((await client.call('removeLogin', { device: 'DEVICE_PC' })).code).toBe(200)
    // An ended session shows in the HTTP status, not in the code of the reply. The session that
    // gave the order is of another kind of device and stays signed in.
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
    await client.passCheck(demo.email)
    // The same user in a second session is still refused, since a check belongs to the session
    // that passed it and not to the account.
    const elsewhere = await new Client(sandbox.url).signIn(demo)
    expect((await elsewhere.call('changePassword', await order())).code).toBe(16000)
    expect((await client.call('changePassword', await order())).code).toBe(200)
    // Eleven minutes are enough for the check to lapse, so the order that was just accepted is
    // refused again.
    await client.steer('clock', { move: 11 * minute })
    expect((await client.call('changePassword', await order())).code).toBe(16000)
  })

  it('can not be checked before there is one', async () => {
    const email = 'noa@example.com'
    const guest = new Client(sandbox.url)
    guest.token = (await guest.call<string>('signUpAndSignIn', { token: `sandbox-google:${email}` })).result
    // An account made through signUpAndSignIn starts with neither secret. Both answer -1, the same
    // as for a wrong one, so the reply doesn't tell that nothing is set. Having no PIN yet doesn't
    // waive the check for setting the first one either.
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
    // Tries one to four answer -1 for wrong, and the fifth already answers -11 for locked. From
    // then on even the right PIN gets -11.
    for (let count = 0; count < 4; count++) expect(await check('111111')).toBe(-1)
    expect(await check('111111')).toBe(-11)
    expect(await check(demo.pin)).toBe(-11)
    await client.passCheck(demo.email)
    const newPassword = await client.encrypt('314159')
    await client.call('changePassword', { newPassword, passwordType: 'PAY', changeType: 'update' })
    // Setting a new PIN lifts the lock at once, without waiting for the hour to pass.
    expect(await check('314159'), 'a new one is free').toBe(1)

    // Locks the new PIN in the same way, this time to let the lock run out: 61 minutes is just
    // past the hour.
    for (let count = 0; count < 5; count++) await check('111111')
    expect(await check('314159')).toBe(-11)
    await client.steer('clock', { move: 61 * minute })
    expect(await check('314159')).toBe(1)
    expect(await check('')).toBe(-1)
  })

  it('remove the PIN only against what was just checked', async () => {
    // For a removal, newPassword carries the proof and not a new secret, so it is sent without
    // encryption.
    const remove = async (newPassword: string) =>
      (await client.call('changePassword', { newPassword, passwordType: 'PAY', changeType: 'delete' })).code
    const code = await client.passCheck(demo.email)
    // The proof "1" is kept for a face check, and this session has passed only one by e-mail. The
    // next proof fails because it isn't the code that was checked.
    expect(await remove('1')).toBe(16000)
    expect(await remove('999999x')).toBe(16000)
    expect(await remove(code)).toBe(200)
    expect((await client.call('getUserInfo')).result).toMatchObject({ tradePassSet: false })
  })

  it('move to a new e-mail address that nobody has', async () => {
    // The code goes to the new address and is mailed even before the old one is proven, so the
    // 16000 below comes from updateEmail. For the friend's address no code is sent, and
    // updateEmail answers 11000 because it looks for an owner before it looks at the code.
    const change = async (newEmail: string) => {
      await client.call('sendEmailCode', { email: newEmail, verificationCodeTypeEnum: 'UPDATE_EMAIL' })
      return (await client.call('updateEmail', { newEmail, newEmailCaptcha: await client.codeFor(newEmail) })).code
    }
    expect(await change('lin@new.example.com'), 'the old one is to be proven first').toBe(16000)
    await client.passCheck(demo.email)
    expect(await change(friend.email)).toBe(11000)
    expect(await change('lin@new.example.com')).toBe(200)
    await new Client(sandbox.url).signIn({ email: 'lin@new.example.com', password: demo.password })
    // The account now gets its codes at the new address, so the check has to be passed there. The
    // former address is free again once the account has left it.
    await client.passCheck('lin@new.example.com')
    expect(await change(demo.email), 'back to the former one').toBe(200)
  })

  it.each([
    ['a first authenticator', false],
    ['another authenticator', true],
  ])('let nobody who knows password and PIN bind %s or a face', async (_, isBound) => {
    if (isBound) await bind(client, demo.email)
    // A session of its own, so the check that bind passed in the owner's session doesn't count
    // here.
    const thief = await new Client(sandbox.url).signIn(demo)
    const password = await client.encrypt(demo.pin)
    // The PIN is right and is recorded as a check in this session, yet the two calls below still
    // answer 16000. A known PIN is no ground for adding a stronger factor.
    expect((await thief.call('checkPassword', { password, passwordType: 'PAY' })).result).toEqual({ resultCode: 1 })
    const face = { faceId: 1, faceUid: 'phone-1', faceToken: thief.token }
    expect((await thief.call('userMfaSetupMfaSecret')).code).toBe(16000)
    expect((await thief.call('setFace', face)).code).toBe(16000)
  })

  it('give nobody who knows the login password another way to prove who they are', async () => {
    const thief = await new Client(sandbox.url).signIn(demo)
    const password = await client.encrypt(demo.password)
    const { result } = await thief.call('checkPassword', { password, passwordType: 'LOGIN' })
    expect(result).toEqual({ resultCode: 1 })
    const face = { faceId: 1, faceUid: 'phone-1', faceToken: thief.token }
    const pin = { passwordType: 'PAY', newPassword: await client.encrypt('314159') }
    const roads = [
      thief.call('userMfaSetupMfaSecret'),
      thief.call('userMfaDeleteSecret'),
      thief.call('setFace', face),
      thief.call('updateFace', face),
      thief.call('changePassword', { ...pin, changeType: 'update' }),
      thief.call('changePassword', { ...pin, newPassword: password, changeType: 'delete' }),
    ]
    expect((await Promise.all(roads)).map(({ code }) => code)).toEqual(roads.map(() => 16000))
  })

  it('let who signed in with a mailed code add a second factor, but not on a phone left open', async () => {
    const user = new Client(sandbox.url)
    const { email } = newcomer
    await user.call('sendMailCaptcha', { email, verificationCodeTypeEnum: 'LOGIN', validateToken: 'slide' })
    const order = { loginType: 'email', verifyType: 1, email, captcha: await user.codeFor(email) }
    user.token = (await user.call<string>('login', order)).result
    const add = async () => (await user.call('userMfaSetupMfaSecret')).code
    // No passCheck comes before this. Signing in with a mailed code counts as a check by itself,
    // and it lapses in the same way after eleven minutes.
    expect(await add()).toBe(200)
    await client.steer('clock', { move: 11 * minute })
    expect(await add()).toBe(16000)
  })

  it('pause payments once a PIN takes the place of another, on every road', async () => {
    const user = await new Client(sandbox.url).signIn(newcomer)
    const { email } = newcomer
    // Reads the world directly, as the sandbox runs in the same process as the test.
    const isPaused = () => isHeld(sandbox.world, sandbox.world.people.byEmail(email)!)
    const change = async (pin: string) => {
      await user.passCheck(email)
      const newPassword = await user.encrypt(pin)
      return (await user.call('changePassword', { newPassword, passwordType: 'PAY', changeType: 'update' })).code
    }
    const changeByMail = async (password: string) => {
      await user.call('sendMailCaptcha', { email, verificationCodeTypeEnum: 'SET_PASSWORD', validateToken: 'slide' })
      const order = { email, password, passwordType: 'pay', captcha: await user.codeFor(email) }
      return (await user.call('changePasswordByEmail', order)).code
    }
    // Runs the two roads in both orders, so that each of them once sets the first PIN and once
    // replaces it.
    for (const [first, second] of [
      [change, changeByMail],
      [changeByMail, change],
    ] as const) {
      // Without a PIN the first change sets one and must not pause anything, while the second
      // replaces it and must. The array awaits its items from left to right, so each isPaused sees
      // the state right after the change before it.
      sandbox.world.people.byEmail(email)!.pin = null
      expect([await first('314159'), isPaused(), await second('271828'), isPaused()]).toEqual([200, false, 200, true])
      // Moves on 25 hours, past the pause, or the next round would start with payments already
      // held.
      await client.steer('clock', { move: 25 * 60 * minute })
    }
  })

  it('lock the authenticator for ten minutes after five wrong codes', async () => {
    await client.passCheck(demo.email)
    const { result } = await client.call<{ totpUri: string }>('userMfaSetupMfaSecret')
    const enter = async (code: string) => (await client.call('userMfaVerifyCode', { code })).code
    const right = () => authenticatorCode(result.totpUri)
    // Swaps the guess in the rare case that 000000 is the right code at that moment. A wrong code
    // still answers 200, as the verdict lies in googleValid, so only the lock shows as 13000.
    for (let count = 0; count < 5; count++) expect(await enter(right() === '000000' ? '111111' : '000000')).toBe(200)
    expect(await enter(right())).toBe(13000)
    await client.steer('clock', { move: 11 * minute })
    // The eleven minutes that end the lock have also ended the earlier check.
    await client.passCheck(demo.email)
    expect(await enter(right())).toBe(200)
  })

  it('bind an authenticator with its first code and replace it only after a check', async () => {
    const user = await new Client(sandbox.url).signIn(newcomer)
    const offer = async () => (await user.call<{ totpUri: string }>('userMfaSetupMfaSecret')).result?.totpUri
    const verify = async (uri: string) =>
      (await user.call<{ googleValid: boolean }>('userMfaVerifyCode', { code: authenticatorCode(uri) })).result
        .googleValid
    const boundAt = async () => (await user.call<number>('userMfaGetTimeInfo', { timeType: 'MFA' })).result
    await user.passCheck(newcomer.email)
    const first = await offer()
    expect(await verify(first)).toBe(true)
    expect((await user.call('getUserInfo')).result).toMatchObject({ mfaSet: true })

    await client.steer('clock', { move: 11 * minute })
    expect((await user.call('userMfaSetupMfaSecret')).code, 'binding one is no check').toBe(16000)
    const since = await boundAt()
    await user.passCheck(newcomer.email)
    const second = await offer()
    // A second offer changes nothing by itself: the first authenticator still verifies and its
    // time of binding is the same.
    expect([await verify(first), await boundAt()], 'the old one stays in force').toEqual([true, since])
    // Verifying a code of the second offer is what makes the swap, so it has to come first in this
    // array. After it the first authenticator is no longer valid.
    expect([await verify(second), await verify(first)]).toEqual([true, false])
    expect(await boundAt()).toBeGreaterThan(since)
  })
})
