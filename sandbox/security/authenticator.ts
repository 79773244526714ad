/*
 * Binds an authenticator app to an account and checks its time-based codes. Setup stores a new
 * secret as an offer and shows it as a URI; the first right code for it turns the offer into the
 * bound secret. userMfaVerifyCode serves both purposes, confirming an offer and passing a check
 * with the bound secret, and limits wrong guesses for both together. Replacing or deleting a bound
 * secret holds withdrawals.
 */
import { Secret, TOTP } from 'otpauth'
import { holdWithdrawals, isSecondFactor, passCheck, refuseStale, refuseUnchecked } from '../frame/checks.ts'
import { ok, perUser, refuse, textOf, type User, type World } from '../frame/index.ts'
import { lately } from '../frame/repeats.ts'

const minute = 60_000
const offerLasts = 10 * minute
const guesses = { most: 5, within: 10 * minute }

interface Binding {
  bound: Secret | null
  /** A new secret that was shown and waits for its first code. */
  offered: { secret: Secret; time: number } | null
}

const bindingOf = perUser((): Binding => ({ bound: null, offered: null }))

export const hasAuthenticator = (user: User) => bindingOf(user).bound !== null

/**
 * Used for the URI and for checking, so the app and the server work with the same settings.
 */
const generator = (user: User, secret: Secret) => new TOTP({ issuer: 'Zelvora', label: user.email, secret })

export function operations(world: World): void {
  // Goes by the sandbox's clock, which tests can move. The window also admits the code of the step
  // before and after. A match gives the distance in steps, which may be 0, hence the comparison
  // with null.
  const matches = (user: User, secret: Secret, token: string) =>
    generator(user, secret).validate({ token, timestamp: world.clock.now(), window: 1 }) !== null

  function bind(user: User, secret: Secret): void {
    // Must run before the new secret is stored, or a first binding would look like a replacement
    // and hold withdrawals too.
    if (bindingOf(user).bound) holdWithdrawals(world, user)
    Object.assign(bindingOf(user), { bound: secret, offered: null })
    user.changedAt.MFA = world.clock.now()
  }

  world.operation('userMfaSetupMfaSecret', call => {
    const binding = bindingOf(call.user)
    const unchecked = binding.bound ? refuseUnchecked(world, call, isSecondFactor) : refuseStale(world, call)
    if (unchecked) return unchecked
    const secret = new Secret({ size: 10 })
    // Takes the place of an earlier offer, so codes from a URI shown before no longer bind.
    binding.offered = { secret, time: world.clock.now() }
    return ok({ totpUri: generator(call.user, secret).toString(), secretExisted: binding.bound !== null })
  })

  world.operation('userMfaVerifyCode', ({ user, session, body, say }) => {
    const wrong = lately(world, `wrong authenticator codes of ${user.uid}`, guesses.within)
    // After five wrong codes within ten minutes even a right one is turned away.
    if (wrong.count >= guesses.most) {
      return refuse(13000, say('Too many wrong codes. Try again in ten minutes', '验证码错误次数过多，请十分钟后再试'))
    }
    const binding = bindingOf(user)
    const code = textOf(body.code)
    const { bound, offered } = binding
    const isOffered = offered !== null && world.clock.now() - offered.time < offerLasts
    // The bound one stays in force until a code of the new one has come; the time of binding tells them apart.
    if (bound && matches(user, bound, code)) passCheck(world, session, 'authenticator', code)
    else if (isOffered && matches(user, offered.secret, code)) bind(user, offered.secret)
    else {
      wrong.add()
      // A wrong code is a normal answer with googleValid false; only too many of them make a
      // refusal.
      return ok({ googleValid: false, msg: say('The code is wrong', '验证码错误') })
    }
    return ok({ googleValid: true, msg: '' })
  })

  world.operation('userMfaDeleteSecret', call => {
    const unchecked = refuseUnchecked(world, call)
    if (unchecked) return unchecked
    // The offer goes as well, so a secret shown before the deletion can't be bound after it.
    Object.assign(bindingOf(call.user), { bound: null, offered: null })
    call.user.changedAt.MFA = 0
    holdWithdrawals(world, call.user)
    return ok()
  })
}
