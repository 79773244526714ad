/*
 * Checks a user's application to move shares in or out and appends it to that user's own list. The
 * ledger is only read, so an accepted application leaves the balances as they are.
 */
import type { TransferRequest } from '../../src/features/stocks/account/transfer/transfer.ts'
import { refuseHeld } from '../frame/checks.ts'
import { ok, perUser, refuse, textOf, type World } from '../frame/index.ts'
import { tradedShares } from '../markets/shares.ts'
import { sharesAt } from './state.ts'

/** Applications to move shares from or to another broker. Customer service would carry them out. */
export const transfersOf = perUser((): TransferRequest[] => [])

export function operations(world: World): void {
  world.operation('recordStock', call => {
    const { user, body, say } = call
    const request: TransferRequest = {
      direction: body.direction === 'out' ? 'out' : 'in',
      fromName: textOf(body.fromName),
      fromAccount: textOf(body.fromAccount),
      toName: textOf(body.toName),
      toAccount: textOf(body.toAccount),
    }
    // Direction can't be empty, as anything but 'out' becomes 'in'; an empty string here is one of
    // the four text fields.
    if (Object.values(request).includes('')) return refuse(400, say('Some details are missing', '资料不完整'))
    const held = request.direction === 'out' ? refuseHeld(world, user, call) : null
    if (held) return held
    // One positive balance in one traded share is enough, because the request names neither share
    // nor amount.
    const hasShares = tradedShares().some(share => world.ledger.balance(sharesAt(user, share)).gt(0))
    if (request.direction === 'out' && !hasShares) {
      return refuse(400, say('You have no shares to transfer', '您没有可转出的股票'))
    }
    transfersOf(user).push(request)
    return ok()
  })
}
