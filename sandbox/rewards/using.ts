/*
 * Redeems coupons for cash, free shares, a fee rebate or goods. The operations share one gate,
 * findFree, which searches the caller's coupons as currentCoupons leaves them, so locks and expiry
 * are judged as of now. It gives back either the stored coupon or a refusal that the operation
 * passes on unchanged. Cash and goods coupons then get a status other than 0, which is what turns
 * a second request away.
 */
import Big from 'big.js'
import type { UserCoupon } from '../../src/money/coupons/records.ts'
import type { Received } from '../../src/api/operations.ts'
import { ok, type Refusal, refuse, textOf, type UserCall, type World } from '../frame/index.ts'
import { shareOf } from '../markets/shares.ts'
import { packetFor, usePacket } from '../stocks/packets.ts'
import { StockTrading } from '../stocks/trading.ts'
import { startRebate } from './fee-rebates.ts'
import { payOut } from './pay-out.ts'
import { currentCoupons } from './unlocking.ts'

/**
 * The details are JSON text and must be there, because parsing fails without them. Their values
 * are unchecked, hence the textOf at each use.
 */
const worthOf = ({ extraInfo }: UserCoupon) => JSON.parse(String(extraInfo)) as Record<string, unknown>

/** Each coupon serves once, and only its owner. */
export function operations(world: World): void {
  const trading = new StockTrading(world)

  type Call = UserCall<Received<'useCaseCoupon'>>
  function findFree({ user, body, say }: Call, type: string): UserCoupon | Refusal {
    const coupon = currentCoupons(world, user).find(
      one => String(one.id) === textOf(body.userCouponId) && one.type === type,
    )
    // Only the caller's own list was searched, so a coupon of somebody else or of another type
    // looks the same as one that doesn't exist.
    if (!coupon) return refuse(404, say('There is no such coupon', '优惠券不存在'))
    // Comes before the next check, which would also catch status 10 but call the coupon used.
    if (coupon.status === 10) return refuse(400, say('This coupon has expired', '该优惠券已过期'))
    if (coupon.status !== 0) return refuse(400, say('This coupon was already used', '该优惠券已使用'))
    // Cash coupons are let through without being marked as unlocked.
    if (type !== 'CASH' && coupon.isUnlock !== true) {
      return refuse(400, say('This coupon is still locked', '该优惠券尚未解锁'))
    }
    return coupon
  }
  // Told apart by the "code" field alone, so a coupon must never get a field of that name.
  const isRefusal = (found: UserCoupon | Refusal): found is Refusal => 'code' in found

  world.operation('useCaseCoupon', call => {
    const coupon = findFree(call, 'CASH')
    if (isRefusal(coupon)) return coupon
    const { amount, asset } = worthOf(coupon)
    // Paid before the coupon is marked: if the booking throws, the coupon stays usable. Nothing is
    // awaited in between, so no other request can slip in.
    payOut(world, call.user, textOf(asset) || 'USDT', new Big(textOf(amount)), String(coupon.id))
    Object.assign(coupon, { status: 2, useTime: world.clock.now() })
    return ok()
  })

  world.operation('useStockCoupon', call => {
    const coupon = findFree(call, 'STOCK')
    if (isRefusal(coupon)) return coupon
    const { user, say } = call
    const { amount, symbol } = worthOf(coupon)
    const share = shareOf(textOf(symbol))
    // Checked before the order is opened, so an unknown symbol costs the user nothing.
    if (!share) return refuse(404, say('Unknown stock', '股票不存在'))
    const packet = packetFor(coupon, share)
    const order = trading.open(user, { share, side: 'BUY', shares: new Big(textOf(amount)), packet })
    usePacket(user, packet)
    Object.assign(coupon, { stockOpen: false, useTime: world.clock.now() })
    // Not a refusal in effect: the order stays open and the packet is used, only the fill doesn't
    // happen here.
    if (!trading.isTrading(share)) return refuse(7777, say('Waits for the market to open', '等待开市'), null)
    trading.fill(user, order, order.shares, trading.priceOf(share))
    return ok()
  })

  world.operation('useFeeCoupon', call => {
    const coupon = findFree(call, 'FEE')
    if (isRefusal(coupon)) return coupon
    startRebate(world, call.user, coupon)
    return ok()
  })

  world.operation('useGoodsCoupon', call => {
    const { body, say } = call
    const coupon = findFree(call, 'GOODS')
    if (isRefusal(coupon)) return coupon
    const [address, name, phone] = [body.address, body.name, body.phone].map(textOf)
    // The coupon is still untouched here, so the user can send the details again.
    if (!address || !name || !phone) return refuse(400, say('Enter all details', '请填写完整信息'))
    const useInfo = JSON.stringify({ address, name, phone: `+${textOf(body.phoneCode)} ${phone}` })
    Object.assign(coupon, { status: 1, useTime: world.clock.now(), useInfo })
    return ok()
  })

  // The parcel leaves, and with "arrived" it is there.
  world.control('parcel', ({ user: wanted, coupon: id, expressCode = 'ZV20270101SG', arrived }) => {
    const user = world.people.find(textOf(wanted))
    const coupon = user && currentCoupons(world, user).find(one => String(one.id) === textOf(id))
    if (coupon?.type !== 'GOODS' || !coupon.useInfo) throw new Error('name a "user" and a "coupon" that was redeemed')
    // Adds the parcel number to the stored address. Another call replaces the number, and without
    // "arrived" it sets the status back to 1.
    coupon.useInfo = JSON.stringify({ ...JSON.parse(String(coupon.useInfo)), expressCode })
    coupon.status = arrived === true ? 2 : 1
  })
}
