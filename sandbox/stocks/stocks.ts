/*
 * Answers the requests about shares and keeps the orders moving. Reading operations build their
 * rows from the user's desk and the ledger, while changes to orders go through StockTrading, which
 * keeps holds, cash and shares in step. A timer first closes coupon packets that are due and then
 * tries the open orders against the current price. The function history fills a demo user's desk
 * with past trades by giving StockTrading a clock that stands at an earlier time.
 */
import Big from 'big.js'
import type { StockTransferRecord } from '../../src/trading/stocks/records.ts'
import type { DemoPeople } from '../demo.ts'
import { type Call, ok, pageOf, refuse, textOf, type User, type World } from '../frame/index.ts'
import { type Account, NotEnough } from '../frame/ledger.ts'
import { instrumentOf } from '../markets/instruments.ts'
import { announceEnd } from '../markets/notices.ts'
import { latestDate, regularHours } from '../markets/sessions.ts'
import { lotOf, type Share, shareOf, tradedShares } from '../markets/shares.ts'
import { addRecord, fundsRecords } from '../wallet/records.ts'
import { debtsOf } from './debts.ts'
import { sharesFor } from './orders.ts'
import { fundsRows, holdingRow, orderRow, tradeRows } from './rows.ts'
import { isGift } from './packets.ts'
import { deskOf, filledShares, isOpen, type Order, type Packet, sharesAt } from './state.ts'
import { StockTrading } from './trading.ts'

/**
 * An empty result means both markets to the filters below, while the account and the transfer log
 * fall back to US.
 */
const marketOf = (body: { market?: unknown }) => textOf(body.market).toUpperCase()

/** An exchange for shares: orders wait for their price, in the hours of their market. */
export function operations(world: World): void {
  const trading = new StockTrading(world)

  function holdingsOf(user: User, body: { market?: unknown; symbol?: unknown }, call: Pick<Call, 'say'>) {
    const [market, symbol] = [marketOf(body), textOf(body.symbol)]
    return tradedShares()
      .filter(share => (!market || share.market === market) && (!symbol || share.code === symbol))
      .flatMap(share => {
        // Compared by identity, so a packet must carry the same share object that tradedShares
        // returns.
        const packets = deskOf(user).packets.filter(packet => packet.share === share)
        // The undefined stands for shares bought without a coupon, which get a row of their own. A
        // holding with nothing left becomes an empty list and drops out.
        return [undefined, ...packets].flatMap(packet => holdingRow(world, user, share, call, packet) ?? [])
      })
  }

  world.operation('stockhold', call => ok(pageOf(holdingsOf(call.user, call.body, call), call.body)))

  world.operation('stockAccount', call => {
    const rows = holdingsOf(call.user, call.body, call)
    // Adds the rounded figures of the rows, so the total agrees with what the holdings show.
    const sum = (field: 'marketValue' | 'ykAmount') =>
      rows.reduce((total, row) => total.plus(row[field] ?? 0), new Big(0))
    const market = marketOf(call.body) === 'HK' ? 'HK' : 'US'
    // What is owed lowers the market value and what is covered raises the open profit; realized
    // profit is left as it is.
    const { owed, covered } = debtsOf(world, call.user, market)
    return ok({
      marketValue: sum('marketValue').minus(owed).toFixed(2),
      yjYkAmount: sum('ykAmount').plus(covered).toFixed(2),
      allYkAmount: deskOf(call.user).realized[market].toFixed(2),
    })
  })

  world.operation('stockorder', call => {
    const { user, body } = call
    const [market, symbol, id] = [marketOf(body), textOf(body.symbol), textOf(body.orderId)]
    // Anything other than 'history' asks for open orders, and for those an orderId is ignored.
    const wantsOpen = textOf(body.queryType) !== 'history'
    const found = deskOf(user).orders.filter(
      order =>
        isOpen(order) === wantsOpen &&
        (!market || order.share.market === market) &&
        (!symbol || order.share.code === symbol) &&
        (wantsOpen || !id || order.id === id),
    )
    return ok(
      pageOf(
        found.map(order => orderRow(order, world.clock.now(), call)),
        body,
      ),
    )
  })

  world.operation('stockcancel', ({ user, body, say }) => {
    // Takes a list in orderIds or a single orderId.
    const ids = (Array.isArray(body.orderIds) ? body.orderIds : [body.orderId]).map(textOf)
    if (ids.length > 20) return refuse(400, say('Too many orders at once', '一次撤单数量过多'))
    // Searches the user's own desk, so another user's order counts as not found. Unknown ids are
    // passed over as long as one matches.
    const orders = deskOf(user).orders.filter(({ id }) => ids.includes(id))
    if (!orders.length) return refuse(404, say('There is no such order', '订单不存在'))
    // A map and not a some, which would stop at the first success and leave the other orders open.
    const ended = orders.map(order => trading.end(user, order, 'cancelled'))
    // One cancelled order is enough for success, even if others in the list had ended before.
    return ended.includes(true) ? ok() : refuse(400, say('The order can no longer be cancelled', '订单已无法撤销'))
  })

  world.operation('tradeLog', call => ok(pageOf(tradeRows(deskOf(call.user), marketOf(call.body), call), call.body)))

  world.operation('accountLogFundsLog', ({ user, body }) => ok(pageOf(fundsRows(deskOf(user), marketOf(body)), body)))

  world.operation('accountLogTransferLog', ({ user, body }) => {
    const account = `STOCK_${marketOf(body) || 'US'}`
    const rows = fundsRecords(world)
      .filter(({ uid, family }) => uid === user.uid && family === 'TRANSFER')
      .toSorted((a, b) => b.time - a.time)
      .flatMap(({ transactionId, details, amount, coin, time }): StockTransferRecord[] => {
        const ends = details.transferVO as Record<'sourceAccount' | 'destinationAccount', string> | undefined
        // Keeps transfers into the account as well as out of it.
        if (!ends || ![ends.sourceAccount, ends.destinationAccount].includes(account)) return []
        const [fromAccount, toAccount] = [ends.sourceAccount, ends.destinationAccount]
        const ct = Math.floor(time / 1000)
        // The recorded amount is signed by direction; here the two accounts tell the direction, so
        // the sign is dropped.
        return [{ id: transactionId, coin, amount: amount.abs().toFixed(), fromAccount, toAccount, status: 3, ct }]
      })
    return ok(pageOf(rows, body))
  })

  /** Fills what the price has reached: half of a larger order at first, as on a real market. */
  function work(user: User, order: Order): void {
    const { share, side, limit, isMarket, until } = order
    // Comes before the question of trading hours, so an order also expires while its market is
    // closed.
    if (world.clock.now() >= until) return void trading.end(user, order, 'expired')
    if (!trading.isTrading(share)) return
    const price = trading.priceOf(share)
    // A purchase at the market's price goes no further than it was taken for; an amount of money and gifts have their own end.
    const goesAlong = isMarket && (side === 'SELL' || order.money || (order.packet && isGift(order.packet)))
    // A purchase wants the limit or less, a sale the limit or more.
    const isReached = goesAlong || (side === 'BUY' ? price.lte(limit) : price.gte(limit))
    if (!isReached) return
    // For so much money as many shares are bought as it pays by now.
    if (order.money && !order.fills.length) order.shares = sharesFor(share, side, order.money, price)
    // The money may no longer pay for a single lot at this price.
    if (order.shares.lte(0)) return void trading.end(user, order, 'without money')
    const lots = order.shares.minus(filledShares(order)).div(lotOf(share))
    // A limit order of 10 lots fills 5 now and 5 on a later pass, when it has a fill already; 11
    // lots split into 6 and 5. Up to 9 lots go at once, and so do market orders.
    const part = !isMarket && !order.fills.length && lots.gt(9) ? lots.div(2).round(0) : lots
    try {
      trading.fill(user, order, part.times(lotOf(share)), price)
    } catch (error) {
      // Too little money ends this order alone; other errors are passed on.
      if (!(error instanceof NotEnough)) throw error
      trading.end(user, order, 'without money')
    }
  }

  /** Sells what was bought with a coupon when its time is over, or as soon as its market opens then. */
  function close(user: User, packet: Packet): void {
    // Without a closing time the packet is not sold here.
    const { share, closesAt = Infinity } = packet
    const place = sharesAt(user, share, packet)
    const shares = world.ledger.balance(place)
    if (shares.lte(0)) return
    // Stands before the time check, so that the notice can come ahead of the sale.
    if (packet.coupon.type === 'TRIAL') announceEnd(world, user.uid, packet, 2)
    if (world.clock.now() < closesAt || !trading.isTrading(share)) return
    const sales = deskOf(user).orders.filter(order => isOpen(order) && order.packet === packet)
    // A market sale from an earlier pass may still be waiting; without this check another would be
    // opened on the next one.
    if (sales.some(({ isMarket, side }) => isMarket && side === 'SELL')) return
    // Waiting limit sales hold some of these shares, and the sale of all of them below needs them
    // free.
    for (const order of sales) trading.end(user, order, 'cancelled')
    trading.open(user, { share, side: 'SELL', shares, packet })
  }

  // Packets come before orders, so a sale opened by close is tried in the same pass. The filter
  // makes a new list, which orders added or ended meanwhile do not disturb.
  world.clock.every(500, () => {
    for (const user of world.people.users.values()) {
      for (const packet of deskOf(user).packets) close(user, packet)
      for (const order of deskOf(user).orders.filter(isOpen)) work(user, order)
    }
  })
}

const day = 24 * 60 * 60_000

/** Lin has bought in both markets and sold some; one order was cancelled, two wait for a better price. */
export function history(world: World, { lin }: DemoPeople): void {
  /** In the trading hours of that day, or of the last one before. */
  function at(daysAgo: number, { market }: Share): number {
    const time = world.clock.now() - daysAgo * day
    const date = latestDate(market, time, ({ session }) => session === 'Regular')
    // 47 minutes after the first regular opening of that date.
    return (regularHours(market, date)[0]?.from ?? time) + 47 * 60_000
  }

  interface Wish {
    side?: 'BUY' | 'SELL'
    /** What it may cost; instead of it, so many shares. */
    budget?: number
    /**
     * Wins over the budget when both are given.
     */
    shares?: number
    /** As a fraction of the price of the time. */
    limit?: number
    /**
     * With a limit, 'filled' leaves the order open, to be filled by the timer once the price gets
     * there.
     */
    end?: 'filled' | 'cancelled' | 'cancelled in part'
  }

  function order(daysAgo: number, code: string, { side = 'BUY', budget = 0, limit, end = 'filled', ...wish }: Wish) {
    const share = shareOf(code)
    if (!share) return
    const time = at(daysAgo, share)
    // The clock is fixed at the past time, so the price, the order, its fills and the ledger
    // entries agree on it.
    const trading = new StockTrading(world, () => time)
    const price = trading.priceOf(share)
    const lot = lotOf(share)
    // Rounded down to whole lots: 14,000 at a price of 15 pays for 933 shares, which with lots of
    // 200 are 4 lots, or 800 shares.
    const shares = new Big(wish.shares ?? new Big(budget).div(price).div(lot).round(0, Big.roundDown).times(lot))
    if (shares.lte(0)) return
    const wanted = limit === undefined ? undefined : price.times(limit).round(instrumentOf(code)?.decimals ?? 2)
    const made = trading.open(lin, { share, side, shares, limit: wanted })
    if (end === 'filled' && !limit) trading.fill(lin, made, shares, price)
    // Of 5 shares, 3 are filled. The fill is made directly, without the checks of the timer.
    if (end === 'cancelled in part') trading.fill(lin, made, shares.div(2).round(0, Big.roundUp), price)
    // Three hours later, which takes a second StockTrading because the first one's clock stands
    // still.
    if (end !== 'filled') new StockTrading(world, () => time + 3 * 60 * 60_000).end(lin, made, 'cancelled')
  }

  function transfer(daysAgo: number, from: Account, to: Account, amount: number): void {
    const time = world.clock.now() - daysAgo * day
    const record = { type: 30, family: 'TRANSFER', coin: 'USD', time } as const
    // The record comes first because the ledger entry refers to its id. The amount is signed as
    // the funding account sees it: negative when money leaves it.
    const { transactionId: reference } = addRecord(world, lin, {
      ...record,
      amount: from === 'FUNDS' ? -amount : amount,
      details: { transferVO: { sourceAccount: from, destinationAccount: to } },
    })
    const place = { uid: lin.uid, account: from, coin: 'USD' }
    world.ledger.move(place, { uid: lin.uid, account: to }, amount, { kind: 'transfer', reference, time })
  }

  // From the oldest to the newest, since new orders are put in front of the desk's list, and a
  // sale needs its purchase before it. A purchase throws when the funding account can't pay for
  // it.
  transfer(289, 'FUNDS', 'STOCK_US', 500)
  order(287, 'AAPL', { budget: 2600 })
  transfer(280, 'STOCK_US', 'FUNDS', 500)
  order(262, 'NVDA', { budget: 2400 })
  order(149, '01810', { budget: 14_000 })
  order(120, '00005', { budget: 10_000 })
  order(45, 'TSLA', { budget: 800, limit: 0.9, end: 'cancelled' })
  order(20, 'NVDA', { side: 'SELL', shares: 4 })
  order(9, 'KO', { budget: 400, limit: 1.01, end: 'cancelled in part' })
  // Twice the price for a sale, and half of it for the purchase below, keep these two orders
  // waiting.
  order(3, 'AAPL', { side: 'SELL', shares: 2, limit: 2 })
  order(2, '00175', { budget: 3000, limit: 0.5 })
}
