import type Big from 'big.js'
import type { User, World } from '../frame/index.ts'
import { addRecord } from '../wallet/records.ts'

/** Money that a coupon brings goes to the funding account. */
export function payOut(world: World, user: User, coin: string, amount: Big, relatedId: string): void {
  const place = { uid: user.uid, account: 'FUNDS', coin } as const
  world.ledger.book([{ ...place, amount }], { kind: 'coupon', reference: relatedId })
  addRecord(world, user, { type: 60, family: 'ACTIVITY', coin, amount, relatedId })
}
