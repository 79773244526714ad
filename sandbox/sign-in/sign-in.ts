/*
 * Sets up the account side of the sandbox: codes by e-mail, the ways to sign in, registering,
 * resetting a password, and the list of a user's logins. Each handler reads its request, returns
 * the first refusal that applies, and otherwise changes the users and sessions kept in
 * `world.people`. The operations marked `open` serve callers who have yet to sign in, while the
 * others work on the session or user that comes with the call. Wrong passwords are counted per
 * user in passwords.ts, so both password sign-ins share one count and one wait.
 */
import { COUNTRY_LIST } from '../../src/lib/countries.ts'
import { type CodeKind, isEmail, refuseCode, refusedAddress, sendCode } from '../frame/codes.ts'
import { holdWithdrawals, proveSignIn } from '../frame/checks.ts'
import { dropOtherFace, faceOf } from './face.ts'
import {
  type Answer,
  type Call,
  ok,
  type OldAnswer,
  pageOf,
  refuse,
  textOf,
  type User,
  type World,
} from '../frame/index.ts'
import { decrypt, publicKey } from '../frame/secrets.ts'
import { changePassword, checkPassword, refuseTooSoon, wrongPassword } from './passwords.ts'

/**
 * Both ends count, so 8 and 20 characters are fine. It is asked where a password is set, not at
 * sign-in.
 */
export const isGoodPassword = (password: string) => password.length >= 8 && password.length <= 20

const unknownAddress = (call: Call) => refuse(11000, call.say('No account uses this email address', '该邮箱尚未注册'))

/**
 * A call without a device header counts as DEVICE_MOBILE, and removeLogin later picks the sessions
 * to end by this very value.
 */
const deviceOf = ({ headers, ip }: Call) => ({
  device: headers.device ?? 'DEVICE_MOBILE',
  model: headers.model ?? '',
  ip,
})

export function operations(world: World): void {
  const { people } = world

  // Differs from `enter` in that the session is not handed to proveSignIn: a password alone has
  // been shown, and no code.
  async function enterWithPassword(user: User, call: Call): Promise<Answer<string>> {
    return ok((await people.signIn(user, deviceOf(call))).token)
  }

  // For those who have shown more than a password: a code from their mail, or an account that
  // Google confirmed. A new session is made on each call.
  async function enter(user: User, call: Call): Promise<Answer<string>> {
    const session = await people.signIn(user, deviceOf(call))
    proveSignIn(session)
    return ok(session.token)
  }

  const takenAddress = (call: Call) =>
    refuse(11000, call.say('This email address cannot be used to register', '该邮箱无法用于注册'))

  const create = (call: Call, email: string) => people.add({ email, invitedWith: textOf(call.body.inviteCode) })

  world.operation('getPublicKey', () => ok(publicKey()), { open: true })

  world.operation(
    'sendMailCaptcha',
    call => {
      const kind = textOf(call.body.verificationCodeTypeEnum) as CodeKind
      // Only an MFA code may leave out the address; it then goes to the address of the signed-in
      // user, if there is one.
      const email = textOf(call.body.email) || (kind === 'MFA' && call.user?.email) || ''
      const afterSlide = kind === 'LOGIN' || kind === 'REGISTER' || kind === 'SET_PASSWORD'
      if (afterSlide && !textOf(call.body.validateToken)) {
        return refuse(15000, call.say('Pass the slide check first', '请先完成滑动验证'))
      }
      const known = people.byEmail(email)
      // A known address is no error here. The reply carries code 1 and no mail is sent.
      if (kind === 'REGISTER' && known) return ok({ code: 1 })
      // Only a well-formed address is looked up for an account. Anything else goes on to sendCode,
      // which gets the address as it came.
      if ((kind === 'LOGIN' || kind === 'SET_PASSWORD') && isEmail(email) && !known) {
        return refusedAddress(call, email) ?? unknownAddress(call)
      }
      return sendCode(world, call, email, kind)
    },
    { open: true },
  )

  async function signInByFace(call: Call): Promise<Answer<string>> {
    const token = textOf(call.body.oldToken)
    const user = people.ownerOf(token)
    const face = user && faceOf(user)
    // The token finds the user, and the face has to be on and match both that token and the phone.
    // `faceId` holds the phone's name here, such as the `faceUid` that was given to setFace.
    // Whatever doesn't match, the reply is the same.
    if (!user || !face?.on || face.token !== token || face.device !== textOf(call.body.faceId)) {
      return refuse(12000, call.say('Face ID is not set up for this account', '该账户未开启面容 ID'))
    }
    // The face remembers its latest session, by which removeLogin can tell what device it is used
    // on. Its own token stays, so the phone can show the same one next time.
    face.session = await people.signIn(user, deviceOf(call))
    return ok(face.session.token)
  }

  world.operation(
    'login',
    call => {
      // This has to come first: a face login names its user by the old token and brings no e-mail
      // address.
      if (call.body.loginType === 'face') return signInByFace(call)
      const email = textOf(call.body.email)
      const refused = refusedAddress(call, email)
      if (refused) return refused
      const user = people.byEmail(email)
      if (!user) return unknownAddress(call)
      if (Number(call.body.verifyType) === 1) {
        const digits = textOf(call.body.captcha)
        // refuseCode gives nothing back when the code is right, and only then does the part after
        // `??` run and sign the user in.
        return refuseCode(world, call, { email, kinds: ['LOGIN'], digits }) ?? enter(user, call)
      }
      if (user.password === null) return refuse(12000, call.text('ct.noLoginPassword'))
      const verdict = checkPassword(world, user, decrypt(call.body.password))
      if (verdict === 'too soon') return refuseTooSoon(world, user, call)
      return verdict === 'right' ? enterWithPassword(user, call) : refuse(12000, wrongPassword(call))
    },
    { open: true },
  )

  world.operation(
    'register',
    call => {
      const email = textOf(call.body.email)
      const refused = refusedAddress(call, email)
      if (refused) return refused
      if (people.isTaken(email)) return takenAddress(call)
      const digits = textOf(call.body.captcha)
      // The account is created only once the code has been accepted, so a wrong code leaves no
      // user behind.
      return refuseCode(world, call, { email, kinds: ['REGISTER'], digits }) ?? enter(create(call, email), call)
    },
    { open: true },
  )

  world.operation(
    'signUpAndSignIn',
    call => {
      const email = /^sandbox-google:(.+)$/.exec(textOf(call.body.token))?.[1] ?? ''
      if (!isEmail(email)) return refuse(15000, call.say('Google did not confirm this account', 'Google 未确认该账户'))
      const user = people.byEmail(email)
      // An address can be taken without byEmail finding a user for it, so both have to be asked
      // before an account is created.
      if (!user && people.isTaken(email)) return takenAddress(call)
      return enter(user ?? create(call, email), call)
    },
    { open: true },
  )

  world.operation(
    'findBackPasswordEmailCodeCompare',
    call => {
      const email = textOf(call.body.email)
      const digits = textOf(call.body.code)
      const refused = refusedAddress(call, email)
      // `keep` leaves the code valid after this check, because forgotPassByEmail asks for the same
      // one again when the new password is sent.
      return refused ?? refuseCode(world, call, { email, kinds: ['SET_PASSWORD'], digits, keep: true }) ?? ok()
    },
    { open: true },
  )

  world.operation(
    'forgotPassByEmail',
    call => {
      const email = textOf(call.body.email)
      const password = String(call.body.password ?? '')
      const user = people.byEmail(email)
      if (!user) return unknownAddress(call)
      // The length is checked before the code, so somebody with a password that is too short can
      // correct it and send the same code again.
      if (!isGoodPassword(password)) return refuse(400, call.say('Use 8 to 20 characters', '请使用 8 至 20 个字符'))
      const digits = textOf(call.body.captcha)
      const refused = refuseCode(world, call, { email, kinds: ['SET_PASSWORD'], digits })
      if (refused) return refused
      // No session is spared here, so the new one must be opened afterwards; opened before, it
      // would be ended along with the rest.
      changePassword(world, user, password, null)
      holdWithdrawals(world, user)
      return enter(user, call)
    },
    { open: true },
  )

  // The phone sign-in of older versions, with the older envelope.
  world.operation(
    'zelvora/appApi/userLogin/phonePasswordLogin',
    async (call): Promise<OldAnswer> => {
      const no = (code: number, msg: string) => ({ status: { code, msg } })
      // Users without a number are passed over, or a request with an empty phone would match the
      // first of them.
      const user = [...people.users.values()].find(({ phone }) => phone && phone === textOf(call.body.phone))
      if (!user) return no(1005, call.say('This number is not registered', '该手机号尚未注册'))
      if (user.password === null) return no(9999, call.text('ct.noLoginPassword'))
      const verdict = checkPassword(world, user, textOf(call.body.passWord))
      // Only the text of the refusal is used, as the older envelope has its own codes: 1001 here
      // instead of 14000.
      if (verdict === 'too soon') return no(1001, refuseTooSoon(world, user, call).msg)
      if (verdict === 'wrong') return no(1001, wrongPassword(call))
      const { token } = await people.signIn(user, deviceOf(call))
      return { status: { code: 0, msg: 'success' }, result: { accessToken: token } }
    },
    { open: true },
  )

  world.operation('signOut', ({ session }) => {
    people.end(session)
    return ok()
  })

  world.operation('BindDevice', ({ session, body }) => {
    const deviceId = textOf(body.deviceId) || null
    const others = [...people.users.values()].flatMap(user => people.sessionsOf(user))
    // A device gets the messages of one session at most, whichever user it belongs to. The present
    // session may be among these too, so its device is set after the loop.
    for (const other of others) if (other.pushDevice === deviceId) other.pushDevice = null
    session.pushDevice = deviceId
    return ok()
  })

  world.operation('unBindDevice', ({ user, body }) => {
    for (const session of people.sessionsOf(user)) {
      if (session.pushDevice === textOf(body.deviceId)) session.pushDevice = null
    }
    return ok()
  })

  world.operation('getDeviceInfo', ({ user, body, say }) => {
    const country = COUNTRY_LIST.find(({ areaCode }) => areaCode === user.region)
    // The list shows only the last 12 characters of a token, enough to tell rows apart without
    // giving away the login itself. The address is the country of the user's phone region, not a
    // place found from the IP, and stays empty for an unknown region.
    const rows = people.sessionsOf(user).map(({ token, device, model, startedAt, ip, endedAt }) => ({
      id: token.slice(-12),
      device,
      model,
      time: startedAt,
      address: country ? say(country.en_label, country.label) : '',
      ip,
      isOnline: endedAt === null,
    }))
    // Logins that are still open come first, and within each group the latest start is on top.
    rows.sort((a, b) => Number(b.isOnline) - Number(a.isOnline) || b.time - a.time)
    return ok(pageOf(rows, body))
  })

  world.operation('removeLogin', ({ user, session: present, body }) => {
    const device = textOf(body.device)
    // Who is signed out from afar doesn't come back by a face either.
    if (faceOf(user).session?.device === device) dropOtherFace(user, present)
    // Each login on this kind of device ends, the present one too if it is of that kind. The face
    // was looked at before this.
    for (const session of people.sessionsOf(user)) if (session.device === device) people.end(session)
    return ok()
  })
}
