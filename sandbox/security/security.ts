/*
 * Registers the operations that prove who a user is and that replace a login password, a PIN or an
 * e-mail address. Proving and changing are mostly separate calls: emailCodeCompare and
 * checkPassword record a check in the session, and later calls ask refuseUnchecked for a fitting
 * one. changePasswordByEmail and changeEmail take a mailed code in the request instead. Handlers
 * return the first refusal they meet, so the user is changed only after the last test. Replacing a
 * login password, removing the PIN or moving the address also holds withdrawals. The last function
 * gives the demo user two earlier sessions.
 */
import type { DemoPeople } from '../demo.ts'
import { isGoodPin } from '../../src/lib/pin.ts'
import { holdWithdrawals, passCheck, refuseUnchecked } from '../frame/checks.ts'
import { isEmail, refuseCode, refusedAddress, sendCode } from '../frame/codes.ts'
import {
  type Answer,
  type Call,
  ok,
  refuse,
  type Session,
  textOf,
  type User,
  type UserCall,
  type World,
} from '../frame/index.ts'
import { checkPin, pinAnswer, setPin } from './pin.ts'
import { decrypt } from '../frame/secrets.ts'
import { changePassword, checkPassword } from '../sign-in/passwords.ts'
import { isGoodPassword } from '../sign-in/sign-in.ts'

/**
 * Asks for nothing but say, so that it also serves the open operation, where no user may be signed
 * in.
 */
const badPassword = (call: Pick<Call, 'say'>) =>
  refuse(400, call.say('Use 8 to 20 characters', '请使用 8 至 20 个字符'))

const badPin = (call: Pick<Call, 'say'>) =>
  refuse(400, call.say('Use six digits, none of them more than twice', '请输入六位数字，同一数字不得超过两次'))

/** Secrets of the signed-in user. Changing one needs a check that this session has just passed. */
export function operations(world: World): void {
  const { people } = world

  type Caller = Pick<UserCall, 'user' | 'session' | 'say'>

  function keepPassword(user: User, password: string, present: Session | null): void {
    // Has to run before changePassword, while user.password still shows whether there was one. A
    // first password replaces nothing and holds nothing.
    if (user.password !== null) holdWithdrawals(world, user)
    changePassword(world, user, password, present)
  }

  /** To replace a login password, the old one will do. */
  function setPassword(call: Caller, password: string): Answer<null> {
    // The predicate accepts any kind of check, including the one that checkPassword records for
    // the login password. takePin leaves the predicate out, and there a login password is not
    // enough.
    const unchecked = refuseUnchecked(world, call, () => true)
    if (unchecked) return unchecked
    if (!isGoodPassword(password)) return badPassword(call)
    keepPassword(call.user, password, call.session)
    return ok()
  }

  function takePin(call: Caller, pin: string): Answer<null> {
    const unchecked = refuseUnchecked(world, call)
    if (unchecked) return unchecked
    if (!isGoodPin(pin)) return badPin(call)
    setPin(world, call.user, pin)
    return ok()
  }

  /** The proof is what was just checked in this session; "1" stands for a passed face check. */
  function removePin(call: Caller, proof: string): Answer<null> {
    // Two tests in a row: the first matches the proof with a recorded check, the second asks
    // whether a check of a sufficient kind is there. With "1" the kind must be face, while a
    // mailed code such as 482913 must equal the recorded value.
    const unproven = refuseUnchecked(world, call, ({ by, value }) => (proof === '1' ? by === 'face' : proof === value))
    const unchecked = unproven ?? refuseUnchecked(world, call)
    if (unchecked) return unchecked
    call.user.pin = null
    holdWithdrawals(world, call.user)
    return ok()
  }

  world.operation('changePassword', call => {
    const forPayments = call.body.passwordType === 'PAY'
    // Comes before the decryption below, because here newPassword holds the proof as plain text.
    if (call.body.changeType === 'delete') {
      return forPayments
        ? removePin(call, textOf(call.body.newPassword))
        : refuse(400, call.say("The sign-in password can't be removed", '登录密码无法移除'))
    }
    const secret = decrypt(call.body.newPassword) ?? ''
    return forPayments ? takePin(call, secret) : setPassword(call, secret)
  })

  world.operation('setLoginPassword', call => setPassword(call, String(call.body.password ?? '')))

  // Turns the words of checkPassword into the numbers used for PINs, so that one resultCode serves
  // both secrets.
  const resultCodes = { right: pinAnswer.right, wrong: pinAnswer.wrong, 'too soon': pinAnswer.locked }

  world.operation('checkPassword', ({ user, session, body }) => {
    const forPayments = body.passwordType === 'PAY'
    const answer = forPayments
      ? checkPin(world, user, body.password)
      : resultCodes[checkPassword(world, user, decrypt(body.password))]
    // Records the text as it was sent, still encrypted, and removePin later compares its proof
    // with exactly that.
    if (answer === pinAnswer.right) passCheck(world, session, forPayments ? 'pin' : 'password', textOf(body.password))
    // An unset PIN is reported as a wrong one. checkTradePass below passes the answer of checkPin
    // on unchanged, and it records no check.
    return ok({ resultCode: answer === pinAnswer.notSet ? pinAnswer.wrong : answer })
  })

  world.operation('checkTradePass', ({ user, body }) => ok({ resultCode: checkPin(world, user, body.tradePass) }))

  world.operation('sendEmailCode', call => {
    const email = textOf(call.body.email)
    // Any other type sends an MFA code to the user's own address, whatever address the request
    // names.
    if (call.body.verificationCodeTypeEnum !== 'UPDATE_EMAIL') return sendCode(world, call, call.user.email, 'MFA')
    if (people.byEmail(email)) return refuse(11000, call.say('This email address is already in use', '该邮箱已被使用'))
    return sendCode(world, call, email, 'UPDATE_EMAIL')
  })

  world.operation('emailCodeCompare', call => {
    const code = textOf(call.body.code)
    // The code is kept because changePasswordByEmail may take the same one afterwards.
    const refused = refuseCode(world, call, { email: call.user.email, kinds: ['MFA'], digits: code, keep: true })
    if (refused) return refused
    passCheck(world, call.session, 'email', code)
    return ok()
  })

  function moveTo(call: UserCall<{ newEmail?: unknown; newEmailCaptcha?: unknown }>): Answer<null> {
    const newEmail = textOf(call.body.newEmail)
    if (!isEmail(newEmail)) return refuse(11000, call.say('This email address is not valid', '邮箱地址无效'))
    // Tested again here, since somebody may have taken the address after the code was sent.
    if (people.byEmail(newEmail))
      return refuse(11000, call.say('This email address is already in use', '该邮箱已被使用'))
    const digits = textOf(call.body.newEmailCaptcha)
    const refused = refuseCode(world, call, { email: newEmail, kinds: ['UPDATE_EMAIL', ''], digits })
    if (refused) return refused
    people.changeEmail(call.user, newEmail)
    call.user.changedAt.EMAIL = world.clock.now()
    holdWithdrawals(world, call.user)
    return ok()
  }

  /** The old address is proven by the e-mail check that this session has just passed. */
  world.operation('updateEmail', call => refuseUnchecked(world, call, ({ by }) => by === 'email') ?? moveTo(call))

  /** Here it is proven by a code that comes along. */
  world.operation('changeEmail', call => {
    const { user, body } = call
    const { email } = user
    if (textOf(body.oldEmail).toLowerCase() !== email.toLowerCase()) {
      return refuse(11000, call.say('This is not the address of your account', '该邮箱不是您账户的邮箱'))
    }
    const digits = textOf(body.oldEmailCaptcha)
    // The old address's code is kept, so a refusal in moveTo, such as for an address in use,
    // doesn't cost the user that code.
    return refuseCode(world, call, { email, kinds: ['MFA', ''], digits, keep: true }) ?? moveTo(call)
  })

  world.operation(
    'changePasswordByEmail',
    call => {
      const email = textOf(call.body.email)
      const secret = String(call.body.password ?? '')
      const forPayments = call.body.passwordType === 'pay'
      // A signed-in user comes first, and the address must then be their own. Signed out, a login
      // password is found by address, but a PIN has no user and is refused.
      const user = call.user ?? (forPayments ? undefined : people.byEmail(email))
      if (!user || user.email.toLowerCase() !== email.toLowerCase()) {
        return refusedAddress(call, email) ?? refuse(11000, call.say('This is not your address', '该邮箱不是您的邮箱'))
      }
      // Comes before the code is tested, so that a badly formed secret doesn't use it up.
      if (forPayments ? !isGoodPin(secret) : !isGoodPassword(secret))
        return forPayments ? badPin(call) : badPassword(call)
      const digits = textOf(call.body.captcha)
      const refused = refuseCode(world, call, { email, kinds: ['', 'SET_PASSWORD', 'MFA'], digits })
      if (refused) return refused
      if (forPayments) setPin(world, user, secret)
      else keepPassword(user, secret, call.session)
      return ok()
    },
    { open: true },
  )
}

/** Another device that is signed in, and one that no longer is. */
export function history({ people, clock }: World, { lin }: DemoPeople): void {
  const day = 24 * 60 * 60_000
  const from = { ip: '203.0.113.24' }
  const computer = {
    ...from,
    device: 'DEVICE_PC',
    model: 'MacBook Air',
    startedAt: clock.now() - 3 * day,
    endedAt: null,
  }
  // Began 210 days ago and ended 40 days ago, so it lasted 170 days. The computer above has
  // endedAt null and counts as still signed in.
  const oldPhone = { ...from, device: 'DEVICE_MOBILE', model: 'iPhone 12', startedAt: clock.now() - 210 * day }
  people.addPastSession(lin, computer)
  people.addPastSession(lin, { ...oldPhone, endedAt: clock.now() - 40 * day })
}
