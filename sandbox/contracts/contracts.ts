/*
 * Answers the requests for placing, listing and cancelling contract orders and for reading
 * positions and bills, and lets time act on them. A market order is opened within createOrder; a
 * limit order only holds its margin there and waits on the desk until a round of the clock finds
 * its price reached. Another timer settles funding every eight hours. All of it works on the
 * user's desk and the world's ledger, with Trading making the changes to positions. The history
 * function at the end runs the same Trading at past times to give a demo person a past.
 */
import Big from 'big.js'
import type { ContractOrder } from '../../src/trading/contracts/records.ts'
import type { DemoPeople } from '../demo.ts'
import { coinPictureAddress } from '../frame/coins.ts'
import {
  amountOf,
  type Call,
  numberOf,
  ok,
  pageOf,
  perWorld,
  type Refusal,
  refuse,
  textOf,
  type User,
  type UserCall,
  type World,
} from '../frame/index.ts'
import { NotEnough } from '../frame/ledger.ts'
import { type Contract, contracts, contractPriceAt, contractRecord, markPriceAt } from '../markets/contracts.ts'
import { isInLimitedRegion, refuseTrading } from '../verification/verification.ts'
import { valueSources } from '../wallet/assets.ts'
import { findCoupon, ownPart } from './coupons.ts'
import { orderRow, positionRow } from './rows.ts'
import {
  type Desk,
  deskOf,
  directionOf,
  isPending,
  ofContract,
  type Order,
  placeOf,
  ownProfit,
  positionsAt,
  valueOf,
} from './state.ts'
import { Trading } from './trading.ts'

const hour = 60 * 60_000
const fundingPeriod = 8 * hour

const mostLeverage = 100
/**
 * Set by the slip control and kept per world, so sandboxes do not influence each other. A contract
 * without an entry has no slip.
 */
const slips = perWorld(() => new Map<Contract, number>())

/** Where contracts may be traded only without leverage. */
function refuseLeverage({ user, say }: UserCall, leverage: number): Refusal | null {
  // All three must hold for a refusal: more than 1x, a limited region and the flag on the user.
  if (leverage === 1 || !isInLimitedRegion(user) || !user.flags.contractLimitedByGeoBlockArea) return null
  return refuse(14301, say('Only 1x leverage is available where you are', '您所在地区仅可使用 1 倍杠杆'))
}

/** An exchange for perpetual contracts: orders, positions, protection, funding and liquidation. */
export function operations(world: World): void {
  const now = () => world.clock.now()
  const trading = new Trading(world)
  // An id that cannot be read becomes -1 and finds no contract.
  const contractNamed = (id: unknown) => contracts.find(contract => contract.id === numberOf(id, -1))

  // Open profits count in the totals, also looking back: a position that has grown or ended since counts as it was.
  valueSources(world).push((uid, account, at) => {
    const user = world.people.users.get(uid)
    if (!user || account !== 'CONTRACT') return 0
    return positionsAt(deskOf(user), at).reduce(
      (sum, position) => sum.plus(ownProfit(position, contractPriceAt(position.contract, at))),
      new Big(0),
    )
  })

  world.operation('createOrder', call => {
    const { user, body, say } = call
    const contract = contractNamed(body.contractSymbolId)
    const amount = amountOf(body.volume)
    const leverage = numberOf(body.leverageLevel, 0)
    const side = textOf(body.side)
    const isLimit = numberOf(body.orderType) === 1
    if (!contract) return refuse(404, say('Unknown contract', '合约不存在'))
    if (side !== 'BUY' && side !== 'SELL') return refuse(400, say('Choose long or short', '请选择方向'))
    // For a market order the slip worsens this price in the direction of the side: with 100000 and
    // a slip of 0.01, a long is filled at 101000 and a short at 99000.
    const last = trading.priceOf(contract)
    // What a market order says of a price may be old, and counts for nothing.
    const price = isLimit ? amountOf(body.price) : last.times(1 + (slips(world).get(contract) ?? 0) * directionOf(side))
    if (!amount || !price) return refuse(400, say('Enter an amount and a price', '请输入数量和价格'))
    // A missing leverage was read as 0 and is refused here, so the later division by it is never
    // by zero.
    if (!Number.isInteger(leverage) || leverage < 1 || leverage > mostLeverage) {
      return refuse(400, say('This leverage is not available', '杠杆倍数不可用'))
    }
    const held = refuseTrading(user, call) ?? refuseLeverage(call, leverage)
    if (held) return held

    const unit = textOf(body.orderVolumeType)
    // What one contract is worth at this price; it turns an amount of quote money into contracts.
    const worth = valueOf(contract, new Big(1), price)
    // A unit other than these three gives undefined, which ends in the refusal for orders that are
    // too small.
    const volume = { QUOTE: amount.div(worth), BASE: amount.div(contract.multiplier), CONTRACT: amount }[unit]
    // Rounded down, so nobody gets more than they asked for: 250 USDT at 100 USDT a contract are
    // 2.5, and 2 are ordered.
    const whole = volume?.round(0, Big.roundDown)
    const { minPiece, maxPiece } = contractRecord(contract, now())
    if (!whole || whole.lt(minPiece)) return refuse(400, say('The order is too small', '低于最小下单数量'))
    if (whole.gt(maxPiece)) return refuse(400, say('The order is too large', '超过最大下单数量'))
    // A fraction of the mark price. With 0.01, a fill at 101500 against a mark of 100000 is off by
    // 0.015 and is refused. Limit orders are exempt, since they name their own price.
    const tolerance = numberOf(body.slippageRate, 1)
    if (!isLimit && price.div(markPriceAt(contract, now())).minus(1).abs().gt(tolerance)) {
      return refuse(
        400,
        say('The price has moved too far, so nothing was bought or sold', '价格偏离超出滑点容差，订单已取消'),
      )
    }

    // One order carries one coupon at most. If both ids are sent, couponId wins and the trial one
    // is ignored.
    const [type, couponId] = textOf(body.couponId)
      ? (['COMPENSATE', body.couponId] as const)
      : (['TRIAL', body.trialCouponId] as const)
    const coupon = textOf(couponId) ? findCoupon(user, type, couponId, now()) : undefined
    // An id that finds nothing usable stops the order; going on without the coupon would spend the
    // user's own money unexpectedly.
    if (textOf(couponId) && !coupon) return refuse(400, say('This coupon can no longer be used', '该优惠券已无法使用'))

    const kind = { contract, side, kind: 'OPEN', type: isLimit ? 1 : 2, leverage, price, volume: whole } as const
    const order: Order = trading.order(kind)
    order.coupon = coupon
    if (!isLimit) {
      order.money = valueOf(contract, whole, price).round(6)
      trading.open(user, order, whole, price)
    } else {
      // Rounded up at the sixth decimal, so the hold never falls short of the margin: 100 at 3x
      // holds 33.333334.
      order.margin = valueOf(contract, whole, price).div(leverage).round(6, Big.roundUp)
      // Held under the id of the order, and only the part that the coupon does not carry.
      world.ledger.hold(placeOf(user), ownPart(coupon, order.margin), `order:${order.id}`)
    }
    // Opening or holding above throws when the money is short. The coupon is marked and the order
    // listed only after that, so a failed order uses up neither.
    if (coupon) coupon.status = 1
    // New orders go to the front, so lists show the latest first.
    deskOf(user).orders.unshift(order)
    return ok(order.id)
  })

  // By so much worse than the last price, as a fraction of 1, market orders for a contract are filled from now on.
  world.control('slip', ({ symbol, rate }) => {
    const contract = contracts.find(({ coin }) => coin.code === textOf(symbol))
    if (!contract) throw new Error('name a coin in "symbol"')
    slips(world).set(contract, numberOf(rate, 0))
  })

  world.operation('currentPosition', ({ user, body, origin }) => {
    const desk = deskOf(user)
    const rows = desk.positions.filter(ofContract(body.contractSymbolId)).map(position => ({
      ...positionRow(desk, position),
      icon: coinPictureAddress(origin, position.contract.coin.code),
    }))
    return ok(pageOf(rows, body))
  })

  // Both lists come from this one filter with opposite values of pending, so an order is in
  // exactly one of them.
  function ordersOf(user: User, body: { contractSymbolId?: unknown }, pending: boolean): ContractOrder[] {
    const desk = deskOf(user)
    return desk.orders
      .filter(order => isPending(order) === pending)
      .filter(ofContract(body.contractSymbolId))
      .map(order => orderRow(desk, order, trading.priceOf(order.contract)))
  }
  world.operation('delegatingOrder', ({ user, body }) => ok(pageOf(ordersOf(user, body, true), body)))
  world.operation('historyOrder', ({ user, body }) => ok(pageOf(ordersOf(user, body, false), body)))

  // Only the user's own desk is searched, so an id from another user ends in the 404.
  const orderNamed = (user: User, id: unknown) => deskOf(user).orders.find(order => order.id === textOf(id))
  const noOrder = ({ say }: Call<unknown>) => refuse(404, say('There is no such order', '订单不存在'))

  world.operation('historyOrderDetail', call => {
    const order = orderNamed(call.user, call.body.orderIdStr)
    return order ? ok(orderRow(deskOf(call.user), order, trading.priceOf(order.contract))) : noOrder(call)
  })
  world.operation('orderStatus', call => {
    const order = orderNamed(call.user, call.body.orderIdStr)
    return order ? ok(order.status) : noOrder(call)
  })
  world.operation('cancelOrder', call => {
    const order = orderNamed(call.user, call.body.orderIdStr)
    if (!order) return noOrder(call)
    // A falsy result means that the order could not be cancelled, for instance because it was
    // filled in the meantime.
    return trading.cancel(call.user, order)
      ? ok()
      : refuse(400, call.say('The order can no longer be cancelled', '订单已无法撤销'))
  })
  world.operation('allback', ({ user, body }) => {
    for (const order of deskOf(user).orders.filter(ofContract(body.contractId))) trading.cancel(user, order)
    return ok()
  })

  world.operation('totalHisPosition', ({ user, body, origin }) => {
    // The closed rows are stored ready for display. Only the icon is added on reading, because its
    // address depends on the origin of the request.
    const rows = deskOf(user).closed.map(row => ({
      ...row,
      icon: coinPictureAddress(origin, row.symbol.split('-')[0] ?? ''),
    }))
    return ok(pageOf(rows, body))
  })

  world.operation('queryBill', ({ user, body }) => {
    // An empty or missing list means every type. The entries are made numbers, as the comparison
    // with type is strict.
    const types = Array.isArray(body.typeList) ? body.typeList.map(Number) : []
    const rows = deskOf(user).bills.filter(
      ({ type, contractId }) =>
        (!types.length || types.includes(type)) &&
        (!textOf(body.contractId) || contractId === numberOf(body.contractId)),
    )
    return ok(pageOf(rows, body))
  })

  world.operation('queryTransaction', ({ user, body, origin, text }) => {
    const { uid } = user
    const moves = world.ledger.records(uid, ({ account, kind }) => account === 'CONTRACT' && kind === 'transfer')
    const rows = moves.map(({ coin, amount, time }) => ({
      coinIcon: coinPictureAddress(origin, coin),
      coinSymbol: coin,
      amount: amount.toFixed(),
      detailType: text('nt.transfer'),
      time,
      balance: world.ledger.balance({ uid, account: 'CONTRACT', coin }, time).toFixed(),
    }))
    return ok(pageOf(rows, body))
  })

  world.operation('changeMergeStatus', ({ user, say }) => {
    const desk = deskOf(user)
    // Waiting orders count as well: one filled after the switch would join positions under a
    // different mode from the one it was placed in.
    if (desk.positions.length || desk.orders.some(isPending)) {
      return refuse(400, say('Close your positions and orders first', '请先平仓并撤销委托'))
    }
    desk.isMerged = !desk.isMerged
    return ok()
  })
  world.operation('getUserInfos', ({ user }) => ok({ isMerge: deskOf(user).isMerged }))

  /** Fills what the price has reached: half of a larger order at first, and never worse than the market. */
  function fill(user: User, desk: Desk, order: Order): void {
    // A buy is reached at its price or below, a sell at its price or above. The fill then uses the
    // market price, which is as good or better.
    const price = trading.priceOf(order.contract)
    const isReached = order.side === 'BUY' ? price.lte(order.price) : price.gte(order.price)
    if (order.type !== 1 || !isReached) return
    const rest = order.volume.minus(order.filled)
    // Only the first fill of more than 9 contracts is halved: 20 become 10 and 10, 25 become 13
    // and 12. Nine or fewer are filled at once.
    const part = order.filled.eq(0) && rest.gt(9) ? rest.div(2).round(0) : rest
    const position = desk.positions.find(({ id }) => id === order.positionId)
    if (order.kind === 'OPEN') {
      try {
        trading.open(user, order, part, price)
      } catch (error) {
        // The money may have gone since the order was placed. Then what is left of the order is
        // cancelled, so that it is not tried again each round; other errors are passed on.
        if (!(error instanceof NotEnough)) throw error
        trading.cancel(user, order)
      }
    } else if (position) trading.close(user, position, part, price, order)
  }

  world.clock.every(500, () => {
    for (const user of world.people.users.values()) {
      const desk = deskOf(user)
      for (const order of desk.orders.filter(isPending)) fill(user, desk, order)
    }
  })

  /** Longs pay shorts at 00, 08 and 16 o'clock UTC. */
  function payFunding(): void {
    for (const user of world.people.users.values()) {
      for (const position of deskOf(user).positions) trading.fund(user, position)
    }
    // Counts to the next multiple of eight hours: at 10:00 UTC two hours have passed since 08:00,
    // so six remain. Exactly on a boundary the remainder is 0 and a full period follows, so no
    // boundary is paid twice.
    world.clock.after(fundingPeriod - (now() % fundingPeriod), payFunding)
  }
  world.clock.after(fundingPeriod - (now() % fundingPeriod), payFunding)
}

/** Lin has closed one position with a gain and holds another; an order waits below the price. */
export function history(world: World, { lin }: DemoPeople): void {
  const desk = deskOf(lin)
  const btc = contracts.find(({ symbol }) => symbol === 'btcusdt')
  const eth = contracts.find(({ symbol }) => symbol === 'ethusdt')
  if (!btc || !eth) return

  // A Trading whose clock stands at the given time, so that what it records is dated in the past.
  const then = (time: number) => new Trading(world, () => time)
  // Each order is put at the front of the desk, so these calls must go from the oldest to the
  // newest to keep the list in order.
  function order(contract: Contract, kind: Order['kind'], side: Order['side'], volume: number, time: number): Order {
    const price = new Big(contractPriceAt(contract, time))
    const made = then(time).order({ contract, kind, side, leverage: 10, price, volume: new Big(volume), type: 2 })
    desk.orders.unshift(made)
    return made
  }

  const at = (hoursAgo: number) => world.clock.now() - hoursAgo * hour
  const [opened, closed, present] = [at(75), at(70), at(26)]
  const first = order(eth, 'OPEN', 'SELL', 40, opened)
  // Set before opening, as createOrder does for a market order.
  first.money = valueOf(eth, first.volume, first.price).round(6)
  const position = then(opened).open(lin, first, first.volume, first.price)
  const last = order(eth, 'CLOSE', 'BUY', 40, closed)
  // The order that closes has to name its position, whose id exists only once the opening has
  // returned it.
  last.positionId = position.id
  then(closed).close(lin, position, last.volume, last.price, last)
  const held = order(btc, 'OPEN', 'BUY', 51, present)
  held.money = valueOf(btc, held.volume, held.price).round(6)
  const kept = then(present).open(lin, held, held.volume, held.price)
  // The first funding time after the opening: opened at 10:00 UTC, the first payment is due at
  // 16:00.
  const due = present - (present % fundingPeriod) + fundingPeriod
  // Makes up for the payments between the opening and now, each at its own time. The timer in
  // operations only covers those still to come.
  for (let time = due; time < world.clock.now(); time += fundingPeriod) then(time).fund(lin, kept)
}
