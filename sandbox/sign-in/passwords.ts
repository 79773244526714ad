import { type Call, perUser, type Refusal, refuse, type Session, type User, type World } from '../frame/index.ts'
import { dropOtherFace } from './face.ts'

const freeTries = 5
const shortestWait = 30_000
const longestWait = 60 * 60_000

const tries = perUser(() => ({ wrong: 0, nextAt: 0 }))

export type Verdict = 'right' | 'wrong' | 'too soon'

/** After some wrong passwords in a row the next try has to wait, and twice as long after each that follows. */
export function checkPassword(world: World, user: User, password: string | null): Verdict {
  const state = tries(user)
  const now = world.clock.now()
  if (now < state.nextAt) return 'too soon'
  if (user.password !== null && password === user.password) {
    state.wrong = 0
    return 'right'
  }
  const extra = ++state.wrong - freeTries
  if (extra >= 0) state.nextAt = now + Math.min(longestWait, shortestWait * 2 ** extra)
  return 'wrong'
}

export const wrongPassword = (call: Call) => call.say('The password is wrong', '密码错误')

export function refuseTooSoon(world: World, user: User, call: Call): Refusal {
  const seconds = Math.ceil((tries(user).nextAt - world.clock.now()) / 1000)
  return refuse(
    14000,
    call.say(
      `Too many wrong passwords. Try again in ${seconds} seconds, or sign in with a code`,
      `密码错误次数过多，请 ${seconds} 秒后再试，或使用验证码登录`,
    ),
  )
}

/** Whoever knew the old password is out, also where a face signs in. The login that changed it goes on. */
export function changePassword(world: World, user: User, password: string, present: Session | null): void {
  user.password = password
  Object.assign(tries(user), { wrong: 0, nextAt: 0 })
  world.people.endSessions(user, present ?? undefined)
  dropOtherFace(user, present)
}
