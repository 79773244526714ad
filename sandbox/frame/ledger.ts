import Big from 'big.js'

/** A user's accounts; bank accounts are named `BANK:` and their id. */
export type Account = 'FUNDS' | 'CONTRACT' | 'STOCK_US' | 'STOCK_HK' | `BANK:${string}`

export interface Place {
  uid: string
  account: Account
  /** Code of a coin, a currency, or of a share as `AAPL.US`. */
  coin: string
}

/** What a movement was for; several postings of one movement share kind and reference. */
export interface Purpose {
  /** Machine name of the movement, such as `withdraw` or `trade-fee`. */
  kind: string
  /** Id of the order, transfer or withdrawal behind it. */
  reference?: string
  note?: string
  /** Only for history that is written afterwards; else now. */
  time?: number
}

export interface Posting extends Place, Required<Omit<Purpose, 'note'>> {
  id: number
  /** All postings that were booked together have this in common. */
  movement: number
  amount: Big
  note: string
}

export type Leg = Place & { amount: Big.BigSource }

/** What an amount is set aside for. */
export type HoldCause = 'STOCK' | 'P2P' | 'WITHDRAW' | 'FLASH' | 'CONTRACT' | 'RAIL' | 'TRANSFER' | 'OTHER'

export interface Hold {
  cause: HoldCause
  amount: Big
  reference: string
  since: number
}

export class NotEnough extends Error {
  constructor(readonly place: Place) {
    super(`not enough ${place.coin} in ${place.account}`)
  }
}

const keyOf = ({ uid, account, coin }: Place) => `${uid}|${account}|${coin}`

/** The one book of all money. Balances, charts and records are computed from its postings. */
export class Ledger {
  private readonly postings = new Map<string, Posting[]>()
  private readonly held = new Map<string, Map<string, Hold>>()
  private lastId = 0

  constructor(private readonly now: () => number) {}

  /** Books all legs or none. A leg that takes more than is available throws `NotEnough`. */
  book(legs: Leg[], purpose: Purpose): Posting[] {
    const net = new Map<string, { place: Place; amount: Big }>()
    for (const leg of legs) {
      const sum = net.get(keyOf(leg))
      net.set(keyOf(leg), { place: leg, amount: new Big(leg.amount).plus(sum?.amount ?? 0) })
    }
    for (const { place, amount } of net.values()) {
      if (amount.lt(0) && this.available(place).plus(amount).lt(0)) throw new NotEnough(place)
    }
    const movement = this.lastId + 1
    return legs.map(leg => this.append(leg, purpose, movement))
  }

  /** Moves an amount of one coin from one place to another. */
  move(from: Place, to: Omit<Place, 'coin'>, amount: Big.BigSource, purpose: Purpose): Posting[] {
    if (new Big(amount).lte(0)) throw new Error('only a positive amount can be moved')
    const legs = [
      { ...from, amount: new Big(amount).neg() },
      { ...to, coin: from.coin, amount },
    ]
    return this.book(legs, purpose)
  }

  balance(place: Place, at = Infinity): Big {
    const list = this.postings.get(keyOf(place)) ?? []
    return list.reduce((sum, posting) => (posting.time <= at ? sum.plus(posting.amount) : sum), new Big(0))
  }

  /** What was there once a movement was booked. Many can share a moment, so the time alone tells only where nothing else does. */
  balanceAfter(place: Place, { references, amount, time }: { references: string[]; amount: Big; time: number }): Big {
    const list = this.postings.get(keyOf(place)) ?? []
    const distance = (posting: Posting) => Math.abs(posting.time - time)
    const [own] = list
      .filter(posting => references.includes(posting.reference) && posting.amount.eq(amount))
      .toSorted((a, b) => distance(a) - distance(b))
    if (!own) return this.balance(place, time)
    return list
      .filter(posting => posting.time < own.time || (posting.time === own.time && posting.id <= own.id))
      .reduce((sum, posting) => sum.plus(posting.amount), new Big(0))
  }

  /** Sets an amount aside for an order or a withdrawal; a second hold under the same reference replaces the first. */
  hold(place: Place, amount: Big.BigSource, reference: string, cause: HoldCause = 'OTHER', time = this.now()): void {
    if (new Big(amount).lt(0)) throw new Error('a hold cannot be negative')
    const holds = this.held.get(keyOf(place)) ?? new Map<string, Hold>()
    const before = holds.get(reference)
    if (
      this.available(place)
        .plus(before?.amount ?? 0)
        .lt(amount)
    )
      throw new NotEnough(place)
    holds.set(reference, { cause, amount: new Big(amount), reference, since: before?.since ?? time })
    this.held.set(keyOf(place), holds)
  }

  release(reference: string): void {
    for (const holds of this.held.values()) holds.delete(reference)
  }

  holds(place: Place): Hold[] {
    return [...(this.held.get(keyOf(place))?.values() ?? [])]
  }

  frozen(place: Place): Big {
    return this.holds(place).reduce((sum, { amount }) => sum.plus(amount), new Big(0))
  }

  available(place: Place): Big {
    return this.balance(place).minus(this.frozen(place))
  }

  /** Everything a user holds, or held at a time; empty balances are left out. */
  holdings(uid: string, account?: Account, at?: number): Array<Place & { amount: Big }> {
    const found: Array<Place & { amount: Big }> = []
    for (const [first] of this.postings.values()) {
      if (!first || first.uid !== uid || (account && first.account !== account)) continue
      const place = { uid, account: first.account, coin: first.coin }
      const amount = this.balance(place, at)
      if (!amount.eq(0)) found.push({ ...place, amount })
    }
    return found
  }

  /** A user's postings, newest first. */
  records(uid: string, matches: (posting: Posting) => boolean = () => true): Posting[] {
    return [...this.postings.values()]
      .flat()
      .filter(posting => posting.uid === uid && matches(posting))
      .sort((a, b) => b.time - a.time || b.id - a.id)
  }

  private append(leg: Leg, purpose: Purpose, movement: number): Posting {
    const { uid, account, coin } = leg
    const { kind, reference = '', note = '', time = this.now() } = purpose
    const amount = new Big(leg.amount)
    const posting = { uid, account, coin, amount, kind, reference, note, time, id: ++this.lastId, movement }
    const list = this.postings.get(keyOf(leg)) ?? []
    list.push(posting)
    this.postings.set(keyOf(leg), list)
    return posting
  }
}
