/*
 * Answers an owner's request for the details of one exchange, read from the fills that the quotes
 * module keeps.
 */
import { ok, refuse, textOf, type World } from '../frame/index.ts'
import { fillsOf } from './quotes.ts'

/** What an exchange was, for its owner. */
export function operations(world: World): void {
  world.operation('b2c2OrderDetail', ({ user, body, say }) => {
    const fill = fillsOf(world).find(({ orderId, uid }) => orderId === textOf(body.orderId) && uid === user.uid)
    if (!fill) return refuse(404, say('There is no such order', '订单不存在'))
    const isFromBank = fill.account.startsWith('BANK:')
    // The bank account's id follows the colon, so BANK:7 gives 7. A payment from funds uses the
    // destination instead, and without one the id stays undefined.
    const railAccountId = (isFromBank ? fill.account : fill.to)?.split(':')[1]
    return ok({
      orderId: fill.orderId,
      fromCoin: fill.pay.name,
      fromCoinAmount: fill.paid.toFixed(),
      toCoin: fill.receive.name,
      toCoinAmount: fill.received.toFixed(),
      payType: isFromBank ? 'BANK' : 'FUND',
      railAccountId,
      flashAt: Math.floor(fill.time / 1000),
    })
  })
}
