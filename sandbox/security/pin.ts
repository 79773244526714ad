import { holdWithdrawals, refuseHeld } from '../frame/checks.ts'
import {
  type Answer,
  type Call,
  perUser,
  type Refusal,
  refuse,
  textOf,
  type User,
  type UserCall,
  type World,
} from '../frame/index.ts'
import { decrypt } from '../frame/secrets.ts'

export const pinAnswer = { right: 1, notSet: 0, wrong: -1, locked: -11 } as const
type PinAnswer = (typeof pinAnswer)[keyof typeof pinAnswer]

const hour = 60 * 60_000
const triesBeforeLock = 5

const untried = { wrong: 0, lockedUntil: 0 }
const tries = perUser(() => ({ ...untried }))

/** A new PIN begins anew: who sets one has passed a check. In another's place it moves no money for a day. */
export function setPin(world: World, user: User, pin: string): void {
  if (user.pin !== null) holdWithdrawals(world, user)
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

/** Nothing when the PIN is right, else the refusal. */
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

/** What each encrypted PIN has already paid for: its padding is random, so the same text is the same request. */
const sentWith = perUser(() => new Map<string, { order: string; answer: Answer }>())

/** Money for somebody else leaves with the right PIN alone, and once, however often its request arrives. */
export function payWithPin<Result>(world: World, call: UserCall, pay: () => Answer<Result>): Answer<Result> {
  const { user, body, say } = call
  const secret = textOf(body.tradePass)
  const order = JSON.stringify(body)
  const earlier = sentWith(user).get(secret)
  if (earlier?.order === order) return earlier.answer as Answer<Result>
  if (earlier) return refuse(14000, say('Enter your payment PIN again', '请重新输入支付密码'))
  const refused = refuseHeld(world, user, call) ?? refusePin(world, user, call, secret)
  if (refused) return refused
  const answer = pay()
  if (answer.code === 200) sentWith(user).set(secret, { order, answer })
  return answer
}
