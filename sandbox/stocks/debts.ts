import Big from 'big.js'
import type { User, World } from '../frame/index.ts'
import { priceAt, quoteAt } from '../markets/prices.ts'
import type { Share } from '../markets/shares.ts'
import { valueSources } from '../wallet/assets.ts'
import { lentAt } from './packets.ts'
import { currencyOf, deskOf, sharesAt } from './state.ts'

/**
 * What shares in a market would have to bring for the trial funds that paid for them, in the market's currency. What they
 * are no longer worth is `covered`: nobody has to pay that back.
 */
export function debtsOf(world: World, user: User, market: Share['market'], at = world.clock.now()) {
  const packets = deskOf(user).packets.filter(({ share }) => share.market === market)
  const debts = packets.map(packet => {
    const lent = lentAt(packet, at)
    const worth = world.ledger.balance(sharesAt(user, packet.share, packet), at).times(quoteAt(packet.share.code, at))
    return { lent, owed: worth.lt(lent) ? worth : lent }
  })
  const owed = debts.reduce((sum, debt) => sum.plus(debt.owed), new Big(0))
  return { owed, covered: debts.reduce((sum, { lent }) => sum.plus(lent), new Big(0)).minus(owed) }
}

export function operations(world: World): void {
  valueSources(world).push((uid, account, at) => {
    const user = world.people.users.get(uid)
    const market = ({ STOCK_US: 'US', STOCK_HK: 'HK' } as const)[account as string]
    return user && market ? debtsOf(world, user, market, at).owed.times(-priceAt(currencyOf({ market }), at)) : 0
  })
}
