/*
 * Fills, closes and cancels a user's contract orders, keeping the desk, the ledger and the live
 * feed in step. A new order comes from order and is filled by open, in one or more parts; closings
 * run through close, with a closing order made first where one is wanted. Margin is held in the
 * ledger under a key for the order while it waits and under one for the position once filled, so
 * each change releases or renews the hold that it affects. Bills, fees and profits record what
 * book really moved, which can be less than was due.
 */
import Big from 'big.js'
import { type ContractBillRecord, contractOrderStatus as is } from '../../src/trading/contracts/records.ts'
import type { User, World } from '../frame/index.ts'
import { type Contract, contractPriceAt, fundingRateAt } from '../markets/contracts.ts'
import { positionsOf } from '../markets/live-contracts.ts'
import { atLeastZero, closingTime, ownPart, settleCoupon } from './coupons.ts'
import { closedRow, positionRow } from './rows.ts'
import {
  isPending,
  type Desk,
  deskOf,
  directionOf,
  fees,
  type Order,
  ownProfit,
  placeOf,
  type Position,
  valueOf,
} from './state.ts'

/**
 * New orders share these Big objects. That works because Big arithmetic returns new values, and an
 * order's figures are replaced, not changed in place.
 */
const emptyOrder = { filled: new Big(0), paid: new Big(0), fee: new Big(0), profit: new Big(0), margin: new Big(0) }

/**
 * Cuts to six decimals towards zero, for losses too: 0.4756789 becomes 0.475678.
 */
const cents = (amount: Big) => amount.round(6, Big.roundDown)

/** Carries out orders. Every step is booked, so that balance, margin and bills always add up. */
export class Trading {
  constructor(
    private readonly world: World,
    private readonly now = () => world.clock.now(),
  ) {}

  priceOf(contract: Contract): Big {
    return new Big(contractPriceAt(contract, this.now()))
  }

  /** Tells the feed what is open now. */
  tell(user: User): void {
    const desk = deskOf(user)
    const rows = desk.positions.map(position => positionRow(desk, position))
    // Swaps the contents and keeps the array itself, so whoever holds a reference to it sees the
    // new rows.
    positionsOf(user).splice(0, Infinity, ...rows)
  }

  bill(user: User, type: ContractBillRecord['type'], size: Big, contract?: Contract): void {
    if (size.eq(0)) return
    deskOf(user).bills.unshift({
      type,
      size: size.toFixed(),
      createdAt: this.now(),
      symbol: contract && `${contract.coin.code}-USDT`,
      contractId: contract?.id,
    })
  }

  /** More than there is can't be lost: the rest is the house's. */
  private book(user: User, amount: Big, kind: string, reference: string): Big {
    const place = placeOf(user)
    // With 30 available, a loss of 50 is booked as 30, and -30 is returned. Held money isn't
    // available, so a margin that is to bear a loss has to be released first. Callers must go on
    // with the returned amount, not the one they asked for.
    const least = this.world.ledger.available(place).neg()
    const booked = amount.lt(least) ? least : amount
    if (!booked.eq(0)) {
      this.world.ledger.book([{ ...place, amount: booked }], { kind, reference, time: this.now() })
    }
    return booked
  }

  /** Longs pay shorts for the period that ends now. */
  fund(user: User, position: Position): void {
    const { contract, side, volume } = position
    // A second back lies in the period that has just ended, not in the one that begins now. The
    // sign is the user's: at a positive rate of 0.0001, a long position worth 1000 gets -0.1 and a
    // short one +0.1.
    const rate = fundingRateAt(contract, this.now() - 1000) * -directionOf(side)
    const due = valueOf(contract, volume, this.priceOf(contract)).times(rate).round(6)
    const paid = this.book(user, due, 'funding', position.id)
    position.funding = position.funding.plus(paid)
    this.bill(user, 1, paid, contract)
  }

  /** Before a position changes, it is kept as it was. */
  private remember({ earlier }: Desk, position: Position): void {
    // Has to run before volume, price or margin are replaced, as the copy takes them as they
    // stand. It is valid from the old changedAt up to, but not including, this moment.
    earlier.push({ ...position, until: this.now() })
    position.changedAt = this.now()
  }

  /** An order of which nothing is filled yet. */
  order(order: Pick<Order, 'contract' | 'side' | 'kind' | 'type' | 'leverage' | 'price' | 'volume'>): Order {
    const time = this.now()
    // The order isn't on the desk yet; whoever asks for it has to put it there.
    return {
      ...emptyOrder,
      ...order,
      id: this.world.newId(),
      status: is.open,
      createdAt: time,
      updatedAt: time,
      deals: [],
    }
  }

  private note(order: Order, volume: Big, price: Big, fee: Big): void {
    order.filled = order.filled.plus(volume)
    // Counted at the price of this fill, not the order's own, so that paid divided by the coins
    // gives the true average.
    order.paid = order.paid.plus(valueOf(order.contract, volume, price))
    order.fee = order.fee.plus(fee)
    order.status = order.filled.gte(order.volume) ? is.filled : is.partlyFilled
    order.updatedAt = this.now()
    order.deals.unshift({
      ctime: this.now(),
      volume: volume.toFixed(),
      price: price.toFixed(),
      fee: fee.toFixed(),
      role: order.type === 1 ? 'MAKER' : 'TAKER',
    })
  }

  /** Opens a position, or adds to the one that it is merged with. Without the money for it, it throws. */
  open(user: User, order: Order, volume: Big, price: Big): Position {
    const { ledger } = this.world
    const desk = deskOf(user)
    const { contract, side, leverage } = order
    const value = valueOf(contract, volume, price)
    const wanted = value.div(leverage).round(6, Big.roundUp)
    const fee = cents(value.times(order.type === 1 ? fees.maker : fees.taker))
    // A later fill of the same order goes to the position that its first fill went to, even if
    // positions aren't merged or a coupon is carried.
    const own = desk.positions.find(({ id }) => id === order.positionId)
    const joins = (one: Position) => one.contract === contract && one.side === side && !one.coupon
    const known = own ?? (desk.isMerged && !order.coupon ? desk.positions.find(joins) : undefined)
    // A new position joins the desk only after the holds below, so one that can't be paid for
    // leaves no trace there.
    const position: Position = known ?? {
      id: this.world.newId(),
      contract,
      side,
      leverage,
      volume: new Big(0),
      price,
      margin: new Big(0),
      openFee: new Big(0),
      funding: new Big(0),
      openedAt: this.now(),
      changedAt: this.now(),
      coupon: order.coupon,
      closesAt: closingTime(order.coupon, this.now()),
    }
    // The order's hold covers the same money that the position needs now. Were it kept, the margin
    // would have to be there twice.
    ledger.release(`order:${order.id}`)
    // Takes the whole margin of the position, not just the addition, since the hold under this key
    // is set anew each time.
    const hold = (more: Big) =>
      ledger.hold(placeOf(user), ownPart(position.coupon, position.margin.plus(more)), `position:${position.id}`)
    hold(wanted)
    // Who orders all that there is pays the fee out of the margin.
    const margin = order.coupon ? wanted : wanted.minus(atLeastZero(fee.minus(ledger.available(placeOf(user)))))
    // Holding all that is wanted came first, to prove that the margin is there. With a balance of
    // 100, a margin of 100 and a fee of 0.5, nothing is left for the fee, so the hold falls to
    // 99.5 and book finds the 0.5.
    hold(margin)
    const paid = this.book(user, fee.neg(), 'contract-fee', order.id)
    this.bill(user, 2, paid, contract)

    if (known) this.remember(desk, position)
    const total = position.volume.plus(volume)
    // The average by volume: 10 contracts at 100,000 and 10 at 102,000 give 101,000.
    position.price = position.price
      .times(position.volume)
      .plus(price.times(volume))
      .div(total)
      .round(contract.decimals + 2)
    position.volume = total
    // Price, volume and margin must be new before leverage is worked out from them: 1000 at
    // leverage 10 and 1000 at 50 make 2000 / 120, rounded to 17.
    position.margin = position.margin.plus(margin)
    // Orders with other leverage may have been merged.
    position.leverage = valueOf(contract, total, position.price).div(position.margin).round(0).toNumber()
    position.openFee = position.openFee.minus(paid)
    if (!known) desk.positions.unshift(position)
    order.positionId = position.id
    // Has to come before the rest is worked out, since it raises order.filled.
    this.note(order, volume, price, paid.neg())
    // What is still to be filled keeps its margin.
    const rest = order.volume.minus(order.filled)
    // Trial funds that the position uses already can't pay twice: of 40 with 30 in use, 10 are
    // left, so a remaining margin of 50 holds 40 of the user's own.
    if (rest.gt(0)) {
      order.margin = cents(valueOf(contract, rest, order.price).div(leverage))
      ledger.hold(placeOf(user), ownPart(order.coupon, order.margin, position.margin), `order:${order.id}`)
    }
    this.tell(user)
    return position
  }

  /** Closes a position in part or whole; profit and margin are the user's again. */
  close(
    user: User,
    position: Position,
    volume: Big,
    price: Big,
    order?: Order,
    reason: 'user' | 'liquidation' | 'trial' = 'user',
  ): void {
    const { ledger } = this.world
    const desk = deskOf(user)
    const { contract } = position
    // The copy has only the volume being closed, so profit is that of this part.
    const profit = cents(ownProfit({ ...position, volume }, price))
    const fee = cents(valueOf(contract, volume, price).times(order?.type === 1 ? fees.maker : fees.taker))
    const margin = position.margin.times(volume).div(position.volume).round(6)

    const rest = position.volume.minus(volume)
    // Released before the loss is booked, or book would find too little available. What stays open
    // gets its hold back first, so this part's loss can't eat into that margin.
    ledger.release(`position:${position.id}`)
    if (rest.gt(0)) {
      ledger.hold(placeOf(user), ownPart(position.coupon, position.margin.minus(margin)), `position:${position.id}`)
    }
    const gained = this.book(user, profit, 'contract-profit', position.id)
    this.bill(user, reason === 'liquidation' ? 8 : 4, gained, contract)
    const paid = this.book(user, fee.neg(), 'contract-fee', position.id)
    this.bill(user, 3, paid, contract)

    // Made before the position shrinks, because closedRow subtracts the closed volume itself.
    const row = closedRow(desk, position, { volume, price, profit: gained, fee: paid.neg(), reason, time: this.now() })
    desk.closed = [row, ...desk.closed.filter(one => one.positionId !== row.positionId)]
    this.remember(desk, position)
    position.volume = rest
    position.margin = position.margin.minus(margin)
    if (rest.lte(0)) {
      desk.positions = desk.positions.filter(one => one !== position)
      // Closing orders have nothing left to close, and a coupon's order may not reopen what its
      // coupon has paid for. Other opening orders go on waiting. The order being carried out is
      // still pending here and must not be cancelled.
      for (const other of desk.orders) {
        const belongs = other.kind === 'CLOSE' || other.coupon
        if (other.positionId === position.id && belongs && other !== order) this.cancel(user, other)
      }
      if (position.coupon) {
        // The coupon is measured by the profit of all parts together, not of the last one. For
        // trial funds the result is zero, which neither book nor bill records.
        const given = settleCoupon(position.coupon, new Big(Number(row.closeProfit)))
        this.bill(user, 4, this.book(user, given, 'contract-profit', position.id), contract)
      }
    }
    if (order) {
      order.profit = order.profit.plus(gained)
      this.note(order, volume, price, paid.neg())
    }
    this.tell(user)
  }

  private closingOrder(user: User, position: Position, type: Order['type'], price: Big, volume: Big): Order {
    const { contract, leverage } = position
    const side = position.side === 'BUY' ? 'SELL' : 'BUY'
    const order = this.order({ contract, side, kind: 'CLOSE', type, leverage, price, volume })
    // By this id closable counts the order as pending, and close finds it when the position ends.
    order.positionId = position.id
    deskOf(user).orders.unshift(order)
    return order
  }

  /** An order that closes so much of a position: at a limit it waits, else it is carried out at once. */
  closeByOrder(user: User, position: Position, volume: Big, limit?: Big): Order {
    const price = limit ?? this.priceOf(position.contract)
    const order = this.closingOrder(user, position, limit ? 1 : 2, price, volume)
    // A waiting order changes pendingCloseVolume in the position's row, so the feed has to hear of
    // it; close tells it by itself.
    if (limit) this.tell(user)
    else this.close(user, position, volume, price, order)
    return order
  }

  /** Closes a position without its owner. Among their orders stands how. */
  closeByForce(user: User, position: Position, price: Big, reason: 'liquidation' | 'trial'): void {
    const { volume } = position
    this.close(user, position, volume, price, this.closingOrder(user, position, 2, price, volume), reason)
  }

  cancel(user: User, order: Order): boolean {
    if (!isPending(order) || order.status === is.cancelling) return false
    this.world.ledger.release(`order:${order.id}`)
    order.status = is.cancelled
    // Once part of the order is filled, the coupon belongs to the position and is settled when
    // that closes.
    if (order.coupon && order.filled.eq(0)) order.coupon.status = 0
    order.updatedAt = this.now()
    this.tell(user)
    return true
  }
}
