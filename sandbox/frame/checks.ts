import {
  type Call,
  perUser,
  type Refusal,
  refuse,
  type Session,
  type User,
  type UserCall,
  type World,
} from './index.ts'

const minute = 60_000
const checkLasts = 10 * minute
const holdLasts = 24 * 60 * minute

interface Check {
  by: 'face' | 'email' | 'authenticator' | 'password' | 'pin'
  /** What the app sent to pass it. */
  value: string
  time: number
}

const lastCheck = new WeakMap<Session, Check>()

export function passCheck(world: World, session: Session, by: Check['by'], value: string): void {
  lastCheck.set(session, { by, value, time: world.clock.now() })
}

/** The second-factor check that this session passed within the last minutes. */
function recentCheck(world: World, session: Session): Check | null {
  const check = lastCheck.get(session)
  return check && world.clock.now() - check.time < checkLasts ? check : null
}

/** What moves coins out, or says where they may go, takes one of these. */
export const isSecondFactor = ({ by }: Check): boolean => ['face', 'email', 'authenticator'].includes(by)

/** Who has found out the login password has proven nothing yet. */
const isProof = ({ by }: Check): boolean => by !== 'password'

/** Secrets change only after a check in the same session; some only after a certain one. */
export function refuseUnchecked(
  world: World,
  call: Pick<UserCall, 'session' | 'say'>,
  counts: (check: Check) => boolean = isProof,
): Refusal | null {
  const check = recentCheck(world, call.session)
  if (check && counts(check)) return null
  return refuse(16000, call.say('Confirm that it is you first, then try again', '请先完成安全验证再重试'))
}

const provenSignIns = new WeakSet<Session>()

/** This login began with more than a password. */
export const proveSignIn = (session: Session): void => void provenSignIns.add(session)

/**
 * Who has just signed in so may add a second factor. With a password, or on a phone left lying about, it takes another one:
 * the PIN would vouch for what is asked for beside it.
 */
export function refuseStale(world: World, call: Pick<UserCall, 'session' | 'say'>): Refusal | null {
  const isFresh = provenSignIns.has(call.session) && world.clock.now() - call.session.startedAt < checkLasts
  return isFresh ? null : refuseUnchecked(world, call, isSecondFactor)
}

const hold = perUser(() => ({ until: 0 }))

/** After a change of e-mail, password or authenticator nobody moves money out for a day. */
export function holdWithdrawals(world: World, user: User): void {
  hold(user).until = world.clock.now() + holdLasts
}

export const isHeld = (world: World, user: User): boolean => hold(user).until > world.clock.now()

/** For every operation by which money leaves its owner. */
export function refuseHeld(world: World, user: User, call: Pick<Call, 'say'>): Refusal | null {
  const hours = Math.ceil((hold(user).until - world.clock.now()) / (60 * minute))
  if (hours <= 0) return null
  return refuse(
    14000,
    call.say(
      `Withdrawals, payments and P2P sales are paused for ${hours} more ${hours === 1 ? 'hour' : 'hours'} after your security change`,
      `因安全设置变更，提现、支付及 C2C 卖币将在 ${hours} 小时后恢复`,
    ),
  )
}
