import Big from 'big.js'
import { stockOrderStatus as is, type StockOrderStatus } from '../../src/trading/stocks/records.ts'
import { bankAccounts } from '../bank/accounts.ts'
import { addFlow } from '../bank/flows.ts'
import type { User, World } from '../frame/index.ts'
import type { Place } from '../frame/ledger.ts'
import { quoteAt } from '../markets/prices.ts'
import { dateAt, nextRegular, regularHours, statusAt } from '../markets/sessions.ts'
import type { Share } from '../markets/shares.ts'
import { addRecord } from '../wallet/records.ts'
import { settleCoupon } from '../contracts/coupons.ts'
import { feesOf, totalOf, upTo } from './fees.ts'
import { tellOrder } from './news.ts'
import { dropPacket, inDollars, inMarket, ownFee, ownPart, payOwnPart, shareProceeds, startPacket } from './packets.ts'
import {
  cashAt,
  currencyOf,
  deskOf,
  filledAmount,
  filledShares,
  isOpen,
  type Order,
  type Packet,
  paidFees,
  shareCode,
  sharesAt,
} from './state.ts'

const day = 24 * 60 * 60_000
const kinds = { BUY: 9811, SELL: 9812 }

type Wish = Pick<Order, 'share' | 'side' | 'shares'> &
  Partial<Pick<Order, 'limit' | 'money' | 'payer' | 'isForToday' | 'packet'>>

/** Why an order ended before it was filled, and the same when a part of it had been. */
/** How it stands then, without a filled part and with one. */
const endings = {
  cancelled: [is.cancelled, is.partlyCancelled],
  expired: [is.expired, is.partlyExpired],
  'without money': [is.unaffordable, is.partlyUnaffordable],
  'below its fees': [is.worthless, is.partlyCancelled],
} as const

/** Carries out orders for shares: holds, money, shares and statement change together. */
export class StockTrading {
  constructor(
    private readonly world: World,
    private readonly now = () => world.clock.now(),
  ) {}

  priceOf({ code }: Share): Big {
    return new Big(quoteAt(code, this.now()))
  }

  isTrading({ market }: Share): boolean {
    return statusAt(market, this.now()) === 'TRADING'
  }

  /** Takes an order in; without a limit it is one at the market's price. Throws when money or shares don't suffice. */
  open(user: User, wish: Wish): Order {
    const { share, limit, payer = 'FUNDS', isForToday = false } = wish
    const time = this.now()
    const today = regularHours(share.market, dateAt(share.market, nextRegular(share.market, time)))
    const order: Order = {
      ...wish,
      id: this.world.newId(),
      isMarket: !limit,
      limit: limit ?? this.priceOf(share).times(wish.side === 'BUY' ? 1.03 : 0.97),
      payer,
      isForToday,
      until: isForToday ? (today.at(-1)?.to ?? time) : time + 90 * day,
      status: is.open,
      createdAt: time,
      updatedAt: time,
      fills: [],
      fees: {},
    }
    this.hold(user, order)
    deskOf(user).orders.unshift(order)
    tellOrder(this.world, user, order)
    return order
  }

  /** Lets an order wait for another price. It throws, and leaves the order as it was, when the money isn't there. */
  reprice(user: User, order: Order, limit: Big): void {
    const before = order.limit
    order.limit = limit
    try {
      this.hold(user, order)
    } catch (error) {
      order.limit = before
      throw error
    }
    order.updatedAt = this.now()
    tellOrder(this.world, user, order)
  }

  /** Trades some of its shares. A sale that brings less than its fees ends the order instead. */
  fill(user: User, order: Order, shares: Big, price: Big): void {
    const { ledger } = this.world
    const { share, side } = order
    const desk = deskOf(user)
    const amount = shares.times(price).round(2)
    const place = sharesAt(user, share, order.packet)
    const held = ledger.balance(place)
    const isSale = side === 'SELL'
    let fees = feesOf(share.market, side, filledShares(order).plus(shares), filledAmount(order).plus(amount))
    if (isSale && totalOf(fees).minus(paidFees(order)).gte(amount)) {
      if (!order.packet || shares.lt(held)) return void this.end(user, order, 'below its fees')
      // A coupon is settled with the last of its shares, so these can always be sold.
      fees = upTo(paidFees(order).plus(amount), fees)
    }
    const due = totalOf(fees).minus(paidFees(order))
    ledger.release(this.holdOf(order))
    const change = isSale
      ? shareProceeds(order.packet, amount.minus(due), shares.div(held), this.now())
      : payOwnPart(order.packet, amount.plus(due), this.now()).neg()
    const legs = [
      { ...this.cashOf(user, order), amount: change },
      { ...place, amount: isSale ? shares.neg() : shares },
    ]
    ledger.book(legs, { kind: 'stock-trade', reference: order.id, time: this.now() })

    const code = shareCode(share, order.packet)
    const cost = desk.costs.get(code) ?? new Big(0)
    const sold = isSale ? cost.times(shares).div(held) : new Big(0)
    desk.costs.set(code, isSale ? cost.minus(sold) : cost.plus(amount))
    if (!isSale && order.packet) {
      order.own = (order.own ?? new Big(0)).minus(change)
      startPacket(order.packet, this.now())
    }
    if (isSale && order.packet) order.returned = (order.returned ?? new Big(0)).plus(amount).minus(due).minus(change)
    if (isSale) {
      if (order.packet) order.packet.gained = order.packet.gained.plus(amount).minus(due).minus(sold)
      order.cost = sold.div(shares)
      desk.realized[share.market] = desk.realized[share.market].plus(amount).minus(sold)
    }
    const platformFee = totalOf(fees, 'platform').minus(totalOf(order.fees, 'platform'))
    const parts = { platformFee, marketFee: due.minus(platformFee), ownFee: ownFee(platformFee, change) }
    order.fills.unshift({ id: this.world.newId(), time: this.now(), shares, price, amount, ...parts })
    order.fees = fees
    order.updatedAt = this.now()
    if (!change.eq(0)) this.tell(user, order, change)
    if (isSale && order.packet && shares.eq(held)) this.compensate(user, order, order.packet)
    if (filledShares(order).gte(order.shares)) this.finish(order, is.filled)
    else this.hold(user, order)
    tellOrder(this.world, user, order)
  }

  /** What is left of an order is given up; false when it has ended already. */
  end(user: User, order: Order, reason: keyof typeof endings): boolean {
    if (!isOpen(order)) return false
    this.world.ledger.release(this.holdOf(order))
    this.finish(order, endings[reason][order.fills.length ? 1 : 0])
    if (order.packet && order.side === 'BUY' && !order.fills.length) dropPacket(user, order.packet)
    tellOrder(this.world, user, order)
    return true
  }

  /** All that was bought with a coupon is sold: it gives back what it promised of a loss. */
  private compensate(user: User, order: Order, { coupon, gained, share }: Packet): void {
    const given = inMarket(share, settleCoupon(coupon, inDollars(share, gained)))
    if (given.lte(0)) return
    const place = cashAt(user, share)
    this.world.ledger.book([{ ...place, amount: given }], { kind: 'coupon', reference: order.id, time: this.now() })
    const record = { type: 60, family: 'ACTIVITY', coin: place.coin, amount: given, relatedId: order.id } as const
    addRecord(this.world, user, { ...record, time: this.now() })
  }

  /** What a sale brings goes to the funding account. */
  private cashOf = (user: User, { share, side, payer }: Order): Place =>
    side === 'BUY' ? { ...cashAt(user, share), account: payer } : cashAt(user, share)

  private holdOf = ({ id }: Order) => `stock:${id}`

  /** What the rest of a purchase may still cost. */
  private needOf(order: Order): Big {
    const { share, side, shares, limit, money, packet } = order
    const spent = filledAmount(order).plus(paidFees(order))
    if (money) return ownPart(packet, money.minus(spent))
    const rest = shares.minus(filledShares(order)).times(limit)
    const fees = totalOf(feesOf(share.market, side, shares, filledAmount(order).plus(rest)))
    return ownPart(packet, rest.plus(fees).minus(paidFees(order)).round(2, Big.roundUp))
  }

  private hold(user: User, order: Order): void {
    const { share, side, shares, packet } = order
    const [place, amount] =
      side === 'BUY'
        ? [this.cashOf(user, order), this.needOf(order)]
        : [sharesAt(user, share, packet), shares.minus(filledShares(order))]
    this.world.ledger.hold(place, amount, this.holdOf(order), 'STOCK', order.createdAt)
  }

  private finish(order: Order, status: StockOrderStatus): void {
    order.status = status
    order.updatedAt = this.now()
  }

  /** A purchase stands in the statement of the account that paid it. */
  private tell(user: User, order: Order, amount: Big): void {
    const { id: orderId, share, side, payer } = order
    const bank = side === 'BUY' && bankAccounts(user).find(({ id }) => payer === `BANK:${id}`)
    if (!bank) {
      const record = { type: kinds[side], amount, coin: currencyOf(share), time: this.now() }
      const detail: [string, string] = [share.english, share.chinese]
      addRecord(this.world, user, { ...record, detail, family: 'STOCK', relatedId: orderId, stockType: side })
      return
    }
    const text: [string, string] = [`Bought ${share.english}`, `买入${share.chinese}`]
    addFlow(this.world, user, bank, { kind: 2, type: 9, amount, other: share.english, orderId, text, time: this.now() })
  }
}
