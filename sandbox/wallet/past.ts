/*
 * Gives a user backdated deposits, trades and transfers. Each method works out one moment, notes
 * what the statement should show and then books the ledger with the same time and a shared
 * reference. Statement and ledger are separate stores, so a change to an amount on one side has to
 * be made on the other too. The methods return the object itself, so calls can be chained.
 */
import Big from 'big.js'
import type { User, World } from '../frame/index.ts'
import type { Account } from '../frame/ledger.ts'
import { chainAddress } from '../funds/chain-addresses.ts'
import { priceAt } from '../markets/prices.ts'
import { fillsOf } from '../exchange/quotes.ts'
import { findCoin } from '../frame/coins.ts'
import { chainDeposit, fiatDeposit } from './deposit-records.ts'
import { addRecord } from './records.ts'

export const day = 24 * 60 * 60_000

/** Writes a user's past into the ledger, at the prices of the time. */
export class Past {
  constructor(
    private readonly world: World,
    private readonly user: User,
  ) {}

  /**
   * Fractions work too: 0.5 is twelve hours ago. Callers take it once and reuse the value, so that
   * record and booking carry the same moment even while the clock runs.
   */
  private time = (daysAgo: number) => this.world.clock.now() - daysAgo * day

  deposit(daysAgo: number, coin: string, amount: number): this {
    const { ledger } = this.world
    const time = this.time(daysAgo)
    // A coin that `findCoin` doesn't know counts as a chain deposit too.
    const record = findCoin(coin)?.fiat
      ? fiatDeposit(this.user, amount)
      : chainDeposit({ network: 'TRC20', destinationAddress: chainAddress('TRC20', this.user.uid) })
    const { transactionId } = addRecord(this.world, this.user, { ...record, coin, amount, time })
    const leg = { uid: this.user.uid, account: 'FUNDS' as const, coin, amount }
    ledger.book([leg], { kind: 'deposit', reference: transactionId, time })
    return this
  }

  /** Pays an amount of one thing and gets its worth of another. */
  trade(daysAgo: number, account: Account, from: string, amount: number, to: string, decimals = 6): this {
    const { ledger } = this.world
    const time = this.time(daysAgo)
    // What is bought is rounded down first, and the price paid is then worked out again from that.
    // With 100 at price 1, a target at 30000 and 4 decimals, 0.00333… becomes 0.0033, and 0.0033 ×
    // 30000 = 99 is paid, not 100.
    const bought = new Big(amount).times(priceAt(from, time)).div(priceAt(to, time)).round(decimals, Big.roundDown)
    const paid = bought
      .times(priceAt(to, time))
      .div(priceAt(from, time))
      .round(findCoin(from)?.decimals ?? 8, Big.roundUp)
    const reference = this.world.newId()
    const legs = [
      { type: 9901, coin: from, otherCoin: to, amount: paid.neg() },
      { type: 9902, coin: to, otherCoin: from, amount: bought },
    ]
    // Trades in other accounts are booked in the ledger alone and leave no record here.
    if (account === 'FUNDS') {
      for (const leg of legs) addRecord(this.world, this.user, { ...leg, family: 'FLASH', relatedId: reference, time })
      const [pay, receive] = [findCoin(from), findCoin(to)]
      const fill = { orderId: reference, uid: this.user.uid, account, paid, received: bought, time }
      // A fill needs both ends to be known coins; `exchangesOf` later reads it for the list of
      // currency exchanges.
      if (pay && receive) fillsOf(this.world).push({ ...fill, pay, receive })
    }
    const places = legs.map(({ coin, amount }) => ({ uid: this.user.uid, account, coin, amount }))
    ledger.book(places, { kind: 'trade', reference, time })
    return this
  }

  move(daysAgo: number, coin: string, amount: number, to: Account): this {
    const { ledger } = this.world
    const time = this.time(daysAgo)
    const { uid } = this.user
    // The record tells the side of the funding account, hence the minus; `ledger.move` below takes
    // the same amount unsigned, with the direction given by its two places.
    const { transactionId } = addRecord(this.world, this.user, {
      type: 30,
      family: 'TRANSFER',
      coin,
      amount: -amount,
      time,
      details: { transferVO: { sourceAccount: 'FUNDS', destinationAccount: to } },
    })
    const purpose = { kind: 'transfer', reference: transactionId, time }
    ledger.move({ uid, account: 'FUNDS', coin }, { uid, account: to }, amount, purpose)
    return this
  }
}
