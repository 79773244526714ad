/*
 * Mails six-digit codes and checks them when they come back. sendCode stores a code under its kind
 * and address, and refuseCode looks under the same key, so a code for one purpose does not serve
 * another. Both report a failure as a refusal to hand on, and both go by the world's clock.
 */
import { randomInt } from 'node:crypto'
import { type Answer, type Call, ok, perWorld, type Refusal, refuse, type World } from './index.ts'
import { lately } from './repeats.ts'

/** What a mailed code is good for; older pages ask for one without saying. */
export type CodeKind = 'LOGIN' | 'REGISTER' | 'SET_PASSWORD' | 'MFA' | 'UPDATE_EMAIL' | ''

interface Code {
  digits: string
  sentAt: number
  wrongTries: number
}

const minute = 60_000
/**
 * The mail text below also says 10 minutes and has to change along with this.
 */
const life = 10 * minute
const codesAMinute = 5

const codesOf = perWorld(() => new Map<string, Code>())
const keyOf = (email: string, kind: CodeKind) => `${kind} ${email.trim().toLowerCase()}`

export const isEmail = (text: string) => /^[\w.%+-]+@[a-z\d.-]+\.[a-z]{2,}$/i.test(text)

/** Addresses such as `code14000@example.com` are answered with that code, so that every refusal can be seen. */
export function refusedAddress(call: Call, email: string): Refusal | null {
  const code = /^code(1[1-5]000)@/.exec(email)?.[1]
  return code ? refuse(Number(code), call.say(`Refused with code ${code}`, `已拒绝，代码 ${code}`)) : null
}

export function sendCode(world: World, call: Call, email: string, kind: CodeKind): Answer<{ code: number }> {
  if (!isEmail(email)) return refuse(11000, call.say('This email address is not valid', '邮箱地址无效'))
  const refused = refusedAddress(call, email)
  if (refused) return refused
  // The key leaves out the kind, so the limit holds for the different kinds together: five codes
  // go out within a minute, and the sixth is refused.
  const sent = lately(world, `code for ${email}`, minute)
  if (sent.count >= codesAMinute) {
    return refuse(13000, call.say('Too many codes requested. Try again in a minute', '验证码请求过于频繁，请稍后再试'))
  }
  sent.add()

  // Kept as text because leading zeros count: 42 becomes 000042.
  const digits = String(randomInt(1_000_000)).padStart(6, '0')
  // Replaces an earlier code of the same kind and address, which stops working, and starts its
  // tries at zero.
  codesOf(world).set(keyOf(email, kind), { digits, sentAt: world.clock.now(), wrongTries: 0 })
  world.inbox.deliver({
    to: email,
    code: digits,
    subject: call.say(`${digits} is your Zelvora code`, `Zelvora 验证码 ${digits}`),
    text: call.say(
      `Your code is ${digits}. It works for 10 minutes. Never give it to anybody.`,
      `您的验证码是 ${digits}，10 分钟内有效。请勿告诉任何人。`,
    ),
  })
  return ok({ code: 0 })
}

/** Nothing when the code is right, else the refusal. With `keep` it stays good for the one operation that follows. */
export function refuseCode(
  world: World,
  call: Call,
  { email, kinds, digits, keep = false }: { email: string; kinds: CodeKind[]; digits: string; keep?: boolean },
): Refusal | null {
  const valid = codesOf(world)
  let hasExpired = false
  for (const key of kinds.map(kind => keyOf(email, kind))) {
    const code = valid.get(key)
    if (!code) continue
    // At exactly 10 minutes a code still works. After five wrong tries even the right digits are
    // refused.
    const isOver = world.clock.now() - code.sentAt > life || code.wrongTries >= 5
    if (!isOver && digits === code.digits) {
      if (!keep) valid.delete(key)
      return null
    }
    // Counts against each stored code that was compared and did not match, so with two kinds one
    // wrong entry uses up a try of both.
    code.wrongTries++
    hasExpired ||= isOver
  }
  return hasExpired
    ? refuse(13000, call.say('This code has expired. Ask for a new one', '验证码已过期，请重新获取'))
    : refuse(13000, call.say('The code is wrong', '验证码错误'))
}
