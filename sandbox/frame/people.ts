import { randomBytes } from 'node:crypto'
import { SignJWT } from 'jose'
import type { Clock } from './clock.ts'

export interface User {
  /** By which the platform knows the user. */
  uid: string
  /** By which people do: it is what they see, type and scan, and never the same as the other one. */
  frontUid: string
  email: string
  name: string
  avatar: string
  /** For the phone sign-in of older versions; mostly empty. */
  phone: string
  /** The invite code that came with the registration. */
  invitedWith: string
  /** Login password; null until the user has set one. */
  password: string | null
  /** Six-digit payment PIN; null until the user has set one. */
  pin: string | null
  registeredAt: number
  /** Code of the coin or currency in which totals are shown. */
  pricingCoin: string
  /** Country of the user's address on the internet, three letters. */
  region: string
  /** When each of these was last changed; 0 when never. */
  changedAt: Record<'EMAIL' | 'MFA' | 'USERNAME' | 'AVATAR', number>
  /** Further fields of the user record that features and tests set. */
  flags: Record<string, unknown>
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
const addressRests = 30 * day

/** Who exists and who is signed in. */
export class People {
  readonly users = new Map<string, User>()
  private readonly sessions = new Map<string, Session>()
  /** Addresses that users gave up, with the time until which nobody may take them. */
  private readonly restingAddresses = new Map<string, number>()
  private readonly secret = randomBytes(32)
  private lastUid = 10_086_000

  constructor(private readonly clock: Clock) {}

  add(details: Partial<User> & { email: string }): User {
    const uid = String(++this.lastUid)
    const frontUid = String(this.lastUid + 31_400_000)
    const user: User = {
      uid,
      frontUid,
      name: details.email.split('@')[0] ?? frontUid,
      avatar: '',
      phone: '',
      invitedWith: '',
      password: null,
      pin: null,
      registeredAt: this.clock.now(),
      pricingCoin: 'USD',
      region: 'SGP',
      changedAt: { EMAIL: details.registeredAt ?? this.clock.now(), MFA: 0, USERNAME: 0, AVATAR: 0 },
      flags: {},
      ...details,
    }
    this.users.set(uid, user)
    return user
  }

  byEmail(email: string): User | undefined {
    const wanted = email.trim().toLowerCase()
    return [...this.users.values()].find(user => user.email.toLowerCase() === wanted)
  }

  isTaken(email: string): boolean {
    const restsUntil = this.restingAddresses.get(email.trim().toLowerCase()) ?? 0
    return restsUntil > this.clock.now() || this.byEmail(email) !== undefined
  }

  changeEmail(user: User, email: string): void {
    this.restingAddresses.set(user.email.toLowerCase(), this.clock.now() + addressRests)
    user.email = email
  }

  byFrontUid(uid: string): User | undefined {
    return [...this.users.values()].find(({ frontUid }) => frontUid === uid.trim())
  }

  /** Finds a user by what another user types: e-mail or user id. */
  find(emailOrUid: string): User | undefined {
    return this.byFrontUid(emailOrUid) ?? this.byEmail(emailOrUid)
  }

  remove(user: User): void {
    this.endSessions(user)
    this.users.delete(user.uid)
  }

  /** A session from before, as on another device of the user. */
  addPastSession(user: User, details: Device & Pick<Session, 'startedAt' | 'endedAt'>): void {
    const token = randomBytes(24).toString('base64url')
    this.sessions.set(token, { ...details, token, uid: user.uid, pushDevice: null })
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
