import { randomBytes } from 'node:crypto'
import { SignJWT } from 'jose'
import type { Clock } from './clock.ts'

export interface User {
  uid: string
  email: string
  name: string
  avatar: string
  /** Login password; null until the user has set one. */
  password: string | null
  /** Six-digit payment PIN; null until the user has set one. */
  pin: string | null
  registeredAt: number
  /** Code of the coin or currency in which totals are shown. */
  pricingCoin: string
  /** Country of the user's address on the internet, three letters. */
  region: string
  /** Has passed the identity verification. */
  verified: boolean
}

export interface Session {
  token: string
  uid: string
  /** The kind of device, as the request names it. */
  device: string
  model: string
  ip: string
  startedAt: number
  endedAt: number | null
  pushDevice: string | null
}

export type Device = Pick<Session, 'device' | 'model' | 'ip'>

const day = 24 * 60 * 60 * 1000
const tokenLife = 30 * day

/** Who exists and who is signed in. */
export class People {
  readonly users = new Map<string, User>()
  private readonly sessions = new Map<string, Session>()
  private readonly secret = randomBytes(32)
  private lastUid = 10_086_000

  constructor(private readonly clock: Clock) {}

  add(details: Partial<User> & { email: string }): User {
    const uid = String(++this.lastUid)
    const user: User = {
      uid,
      name: details.email.split('@')[0] ?? uid,
      avatar: '',
      password: null,
      pin: null,
      registeredAt: this.clock.now(),
      pricingCoin: 'USD',
      region: 'SGP',
      verified: false,
      ...details,
    }
    this.users.set(uid, user)
    return user
  }

  byEmail(email: string): User | undefined {
    const wanted = email.trim().toLowerCase()
    return [...this.users.values()].find(user => user.email.toLowerCase() === wanted)
  }

  /** Finds a user by what another user types: e-mail or user id. */
  find(emailOrUid: string): User | undefined {
    return this.users.get(emailOrUid.trim()) ?? this.byEmail(emailOrUid)
  }

  remove(user: User): void {
    this.endSessions(user)
    this.users.delete(user.uid)
  }

  async signIn(user: User, device: Device): Promise<Session> {
    const startedAt = this.clock.now()
    const token = await new SignJWT({ uid: user.uid })
      .setProtectedHeader({ alg: 'HS256', typ: 'JWT' })
      .setIssuedAt(Math.floor(startedAt / 1000))
      .setJti(randomBytes(9).toString('base64url'))
      .setExpirationTime(Math.floor((startedAt + tokenLife) / 1000))
      .sign(this.secret)
    const session: Session = { ...device, token, uid: user.uid, startedAt, endedAt: null, pushDevice: null }
    this.sessions.set(token, session)
    return session
  }

  /** The live session of a token, with its user. */
  session(token: string): { session: Session; user: User } | null {
    const session = this.sessions.get(token)
    if (!session || session.endedAt !== null || this.clock.now() >= session.startedAt + tokenLife) return null
    const user = this.users.get(session.uid)
    return user ? { session, user } : null
  }

  /** Whose token this was, even when its session has ended. */
  ownerOf(token: string): User | undefined {
    const session = this.sessions.get(token)
    return session && this.users.get(session.uid)
  }

  sessionsOf(user: User): Session[] {
    return [...this.sessions.values()].filter(session => session.uid === user.uid)
  }

  end(session: Session): void {
    session.endedAt ??= this.clock.now()
    session.pushDevice = null
  }

  endSessions(user: User, except?: Session): void {
    for (const session of this.sessionsOf(user)) {
      if (session !== except) this.end(session)
    }
  }
}
