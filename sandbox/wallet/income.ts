import Big from 'big.js'
import { findCoin } from '../frame/coins.ts'
import type { Ledger, Place, Posting } from '../frame/ledger.ts'
import { priceAt } from '../markets/prices.ts'

/** What trading and the platform's gifts bring or cost. All else that comes or leaves was moved. */
const earned = new Set(['contract-profit', 'contract-fee', 'funding', 'coupon'])

const worthOf = (postings: Posting[], currency: string): Big =>
  postings.reduce(
    (sum, { coin, amount, time }) => sum.plus(amount.times(priceAt(coin, time)).div(priceAt(currency, time))),
    new Big(0),
  )

function worthMoved(postings: Posting[], isInside: (place: Place) => boolean, currency: string): Big {
  const inside = postings.filter(isInside)
  const outside = postings.filter(posting => !inside.includes(posting))
  // A trade within these accounts leaves the money there; what it costs is a loss.
  if (!inside.length || (!outside.length && inside.length > 1)) return new Big(0)
  // Shares came in for what was paid for them.
  const hasShares = inside.some(({ coin }) => !findCoin(coin))
  return hasShares ? worthOf(outside, currency).neg() : worthOf(inside, currency)
}

/**
 * How much more came into a part of the user's accounts than left it since a time, at the prices of each moment: by
 * deposits, transfers and trades with other accounts. Nobody has earned that.
 */
export function movedIn(
  ledger: Ledger,
  uid: string,
  isInside: (place: Place) => boolean,
  since: number,
  currency: string,
): Big {
  const movements = new Map<number, Posting[]>()
  for (const posting of ledger.records(uid, ({ time, kind }) => time > since && !earned.has(kind))) {
    movements.set(posting.movement, [...(movements.get(posting.movement) ?? []), posting])
  }
  return [...movements.values()].reduce(
    (sum, postings) => sum.plus(worthMoved(postings, isInside, currency)),
    new Big(0),
  )
}
