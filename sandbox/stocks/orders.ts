/*
 * Checks what users ask to buy or sell and turns it into open orders. A request passes its checks
 * first, from share and price through size and fees to payer and coupon, and only then changes
 * anything: closing a position cancels the open sales of that share, the orders are opened, and a
 * coupon is marked as used. A size comes from sharesFor when a sum of money is given, and
 * splitOrder cuts a closing sale that is too large for one order. Filling is left to StockTrading.
 */
import Big from 'big.js'
import type { Side } from '../../src/market/contracts/records.ts'
import { bankAccounts } from '../bank/accounts.ts'
import { worthOf } from '../contracts/coupons.ts'
import { amountOf, type Call, ok, type Refusal, refuse, textOf, type User, type World } from '../frame/index.ts'
import type { Account } from '../frame/ledger.ts'
import { largestOrder } from '../markets/share-market.ts'
import { statusAt } from '../markets/sessions.ts'
import { lotOf, type Share, shareOf } from '../markets/shares.ts'
import { refuseTrading } from '../verification/verification.ts'
import { feesOf, totalOf } from './fees.ts'
import { findCoupon, inMarket, packetFor, usePacket } from './packets.ts'
import { deskOf, isOpen, sharesAt } from './state.ts'
import { StockTrading } from './trading.ts'

const largestOf = (share: Share, side: Side) =>
  inMarket(share, side === 'BUY' ? largestOrder.maxBuyUsdAmount : largestOrder.maxSellUsdAmount)

/** The sizes of the orders into which a large sale is split, so that none is worth more than an order may be. */
export function splitOrder(share: Share, side: Side, shares: Big, price: Big): Big[] {
  // A value of 2.5 times the largest order makes 3 parts. The least is 1, so that a value of zero
  // does not lead to a division by zero below.
  const parts = Math.max(1, Number(shares.times(price).div(largestOf(share, side)).round(0, Big.roundUp)))
  // Parts are rounded down and the first takes what is left over, so the sizes add up exactly: 10
  // Hong Kong shares in 3 parts give 4, 3 and 3.
  const each = shares.div(parts).round(share.market === 'US' ? 5 : 0, Big.roundDown)
  return Array.from({ length: parts }, (_, part) => (part ? each : shares.minus(each.times(parts - 1))))
}

type Payment = { payType?: unknown; accountId?: unknown }

/** From where a purchase is paid; nothing when the user has no such account. */
function payerOf(user: User, share: Share, { payType, accountId }: Payment): Account | undefined {
  if (textOf(payType) !== 'BANK') return 'FUNDS'
  const bank = bankAccounts(user).find(({ id, coin }) => id === textOf(accountId) && coin === 'USD')
  // A bank account pays only in US dollars and only for US shares; the caller refuses an undefined
  // payer.
  return bank && share.market === 'US' ? `BANK:${bank.id}` : undefined
}

function refuseRegion(user: User, call: Call): Refusal | null {
  if (!user.flags.stockLimitedByGeoBlockArea) return null
  return refuse(14301, call.say('Stocks cannot be bought in your region', '您所在地区暂不支持购买股票'))
}

/** Shares that so much money buys or brings: whole lots in Hong Kong, five decimals in New York. */
export function sharesFor(share: Share, side: Side, money: Big, price: Big): Big {
  // With a lot of 200, 450 Hong Kong shares become 400.
  const cut = (shares: Big) =>
    share.market === 'US'
      ? shares.round(5, Big.roundDown)
      : shares.div(lotOf(share)).round(0, Big.roundDown).times(lotOf(share))
  const most = cut(money.div(price))
  if (side === 'SELL') return most
  // Fees are taken off before the shares are counted again: 152 at a price of 50 with fees of 2
  // leaves 150, so three shares. If the fees use up the money, the answer is zero shares.
  const left = money.minus(totalOf(feesOf(share.market, side, most, money)))
  return left.gt(0) ? cut(left.div(price)) : new Big(0)
}

export function operations(world: World): void {
  const trading = new StockTrading(world)

  world.operation('stockOrderCreate', call => {
    const { user, body, say } = call
    const share = shareOf(textOf(body.symbol))
    const side: Side = textOf(body.actionType) === 'SELL' ? 'SELL' : 'BUY'
    const isPurchase = side === 'BUY'
    if (share?.kind !== 'share' || share.market !== textOf(body.market)) {
      return refuse(404, say('Unknown stock', '股票不存在'))
    }
    // These two checks stop purchases only, so a user they hold back can still sell.
    const held = isPurchase && (refuseTrading(user, call) ?? refuseRegion(user, call))
    if (held) return held
    // Undefined means a market order, null a limit order without a usable price. The next check
    // relies on the difference.
    const limit = textOf(body.orderType) === 'LMT' ? amountOf(body.limitPrice) : undefined
    if (limit === null) return refuse(400, say('Enter a price', '请输入价格'))

    const money = textOf(body.orderingMethod) === 'byAmount' ? (amountOf(body.amount) ?? new Big(0)) : undefined
    const price = limit ?? trading.priceOf(share)
    // A Big is truthy even at zero, so an order by amount with an unreadable sum does not fall
    // back to the quantity.
    const wanted = money ? sharesFor(share, side, money, price) : amountOf(body.quantity)
    const lot = lotOf(share)
    const isClosing = !isPurchase && body.isClosePosition === true
    const sold = deskOf(user).packets.find(
      packet => !isPurchase && packet.share === share && String(packet.coupon.id) === textOf(body.sellUserCouponId),
    )
    const place = sharesAt(user, share, sold)
    // Closing also counts shares that open sales have set aside, since those sales are cancelled
    // below before the new orders open.
    const free = isClosing ? world.ledger.balance(place) : world.ledger.available(place)
    // Who sells for all that the shares were worth a moment ago sells all of them.
    const isAll = money && !isPurchase && wanted?.gt(free) && wanted.lt(free.times(1.02))
    // With 10 shares free, a wish for 10.15 becomes 10, being under 10.2. A wish for 10.3 stays as
    // it is and is refused as too many.
    const shares = isAll ? free : wanted
    const isWhole = share.market === 'US' ? isClosing || shares?.gte(lot) : shares?.gte(lot) && shares.mod(lot).eq(0)
    // What is less than a lot is sold together with the rest, or when nothing else is left.
    if (!shares || !(isWhole || (isClosing && shares.eq(free)))) {
      return refuse(400, say(`The smallest order is ${lot} shares`, `最小交易单位为 ${lot} 股`))
    }
    // Shares that are held but on offer elsewhere get their own answer, because the user can free
    // them by cancelling.
    if (!isPurchase && shares.gt(free)) {
      return shares.lte(world.ledger.balance(place))
        ? refuse(7777, say('Not enough free shares, cancel your open orders first', '可卖数量不足，请先撤销未完成订单'))
        : refuse(400, say('You do not hold so many shares', '持有数量不足'))
    }
    const value = shares.times(price)
    // Without this exception, a rest of coupon shares worth less than its fees could not be sold
    // here.
    const isLastOfCoupon = sold && shares.eq(free)
    if (!isPurchase && !isLastOfCoupon && totalOf(feesOf(share.market, side, shares, value)).gte(value)) {
      return refuse(5299, say('The sale would not cover its fees', '卖出金额不足以支付手续费'))
    }
    const sizes = splitOrder(share, side, shares, price)
    // Only the closing of a position may be spread over several orders.
    if (sizes.length > 1 && !isClosing) {
      return refuse(400, say('This is more than a single order may be', '超过单笔下单上限'))
    }

    const payer = payerOf(user, share, body)
    if (!payer) return refuse(404, say('There is no such account', '账户不存在'))
    const couponId = isPurchase ? textOf(body.userCouponId) : ''
    const coupon = findCoupon(user, couponId, world.clock.now())
    if (couponId && !coupon) return refuse(400, say('This coupon cannot be used', '该优惠券不可用'))
    const symbols = coupon && worthOf(coupon).symbols
    if (symbols && !symbols.includes(share.code)) {
      return refuse(400, say(`This coupon is for ${symbols.join(', ')}`, `该优惠券仅适用于 ${symbols.join('、')}`))
    }

    const packet = coupon ? packetFor(coupon, share) : sold
    const wish = { share, side, limit, money, payer, packet, isForToday: textOf(body.timeInForce) === 'DAY' }
    if (isClosing) {
      const selling = deskOf(user).orders.filter(order => isOpen(order) && order.share === share && order.side === side)
      for (const order of selling) trading.end(user, order, 'cancelled')
    }
    const [order] = sizes.map(size => trading.open(user, { ...wish, shares: size }))
    // This comes after the orders are opened: if opening throws, the coupon stays unused and no
    // packet is added to the desk.
    if (coupon && packet) usePacket(user, packet)
    // Of a split sale only the id of the first order is returned, along with the number of parts.
    return ok({
      id: order?.id,
      msg: statusAt(share.market, world.clock.now()),
      split: sizes.length > 1 ? sizes.length : 0,
    })
  })

  world.operation('switchLog', () => ok())

  world.operation('orderHandFee', ({ body, say }) => {
    const share = shareOf(textOf(body.symbol))
    const price = amountOf(body.price)
    if (!share || !price) return refuse(400, say('Enter a price', '请输入价格'))
    // Without a quantity the preview is for one lot, and the fees are those of a purchase.
    const shares = amountOf(body.quantity) ?? new Big(lotOf(share))
    const stockAmount = shares.times(price)
    const fees = Object.entries(feesOf(share.market, 'BUY', shares, stockAmount))
    const preview = {
      ...Object.fromEntries(fees.map(([fee, due]) => [fee, due.toFixed()])),
      stockAmount: stockAmount.toFixed(),
    }
    return ok(share.market === 'US' ? { stockUsFeeDTO: preview } : { stockHkFeeDTO: preview })
  })
}
