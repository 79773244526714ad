import { type Call, perUser, type Refusal, refuse, type User, type World } from '../frame/index.ts'
import { decrypt } from '../frame/secrets.ts'

export const pinAnswer = { right: 1, notSet: 0, wrong: -1, locked: -11 } as const
type PinAnswer = (typeof pinAnswer)[keyof typeof pinAnswer]

const hour = 60 * 60_000
const triesBeforeLock = 5

const untried = { wrong: 0, lockedUntil: 0 }
const tries = perUser(() => ({ ...untried }))

/** A new PIN begins anew: who sets one has passed a check. */
export function setPin(user: User, pin: string): void {
  user.pin = pin
  Object.assign(tries(user), untried)
}

/** Checks an encrypted payment PIN; five wrong ones in a row lock it for an hour. */
export function checkPin(world: World, user: User, ciphertext: unknown): PinAnswer {
  if (user.pin === null) return pinAnswer.notSet
  const state = tries(user)
  if (world.clock.now() < state.lockedUntil) return pinAnswer.locked
  if (decrypt(ciphertext) === user.pin) {
    state.wrong = 0
    return pinAnswer.right
  }
  if (++state.wrong < triesBeforeLock) return pinAnswer.wrong
  state.wrong = 0
  state.lockedUntil = world.clock.now() + hour
  return pinAnswer.locked
}

/** For operations that move money: nothing when the PIN is right, else the refusal. */
export function refusePin(world: World, user: User, call: Call, ciphertext: unknown): Refusal | null {
  switch (checkPin(world, user, ciphertext)) {
    case pinAnswer.right:
      return null
    case pinAnswer.notSet:
      return refuse(14000, call.say('Set a payment PIN first', '请先设置支付密码'))
    case pinAnswer.wrong:
      return refuse(14000, call.say('The payment PIN is wrong', '支付密码错误'))
    case pinAnswer.locked:
      return refuse(-11, call.say('Too many wrong PINs. Try again in an hour', '支付密码错误次数过多，请一小时后再试'))
  }
}
