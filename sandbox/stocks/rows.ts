/*
 * Turns a desk's orders and the ledger's balances into the rows that the stock requests answer
 * with. A holding takes its share count from the ledger and its cost from the desk; orders, trades
 * and fund movements are read from the orders and their fills. Amounts are reckoned as Big and
 * leave as text, times as whole seconds. Trades and fund movements share one list of fills, so
 * both come in the same order.
 */
import Big from 'big.js'
import { dec } from '../../src/lib/decimal.ts'
import {
  type StockFundsRecord,
  type StockHolding,
  type StockOrder,
  stockOrderStatus,
  type StockTrade,
} from '../../src/trading/stocks/records.ts'
import type { Call, User, World } from '../frame/index.ts'
import { quoteAt } from '../markets/prices.ts'
import { latestDay, lotOf, type Share } from '../markets/shares.ts'
import { couponFields } from './packets.ts'
import {
  type Desk,
  deskOf,
  filledAmount,
  filledShares,
  isOpen,
  type Order,
  type Packet,
  shareCode,
  sharesAt,
} from './state.ts'

const seconds = (time: number) => Math.floor(time / 1000)
/**
 * Half a cent goes up and both decimals stay: 2.345 gives '2.35' and 2 gives '2.00'.
 */
const money = (amount: Big) => amount.round(2).toFixed(2)

function nameOf({ code, english, chinese, market }: Share, { say }: Pick<Call, 'say'>) {
  return { symbol: code, symbolName: say(english, chinese), market }
}

/** How the latest day of trade has changed what the user has of a share. */
function dayProfit(world: World, user: User, share: Share, price: Big, packet?: Packet): Big {
  // The result is value now, less value at the previous close, less what was bought since, plus
  // what was sold. With 10 shares at a close of 100, 2 more bought at 101 and a price of 103: 1236
  // - 1000 - 202 = 34.
  const { time: opened, preClose } = latestDay(share, world.clock.now())
  const place = sharesAt(user, share, packet)
  // One millisecond before the day opened, so that a fill at the very opening counts among the
  // day's trades and not in the starting balance.
  const before = world.ledger.balance(place, opened - 1)
  const value = world.ledger.balance(place).times(price).minus(before.times(preClose))
  // Without a packet this matches the orders that have none, so coupon shares stay out. Status is
  // not asked, because a cancelled order may have filled parts.
  const fills = deskOf(user)
    .orders.filter(order => order.share === share && order.packet === packet)
    .flatMap(order => order.fills.map(fill => ({ ...fill, side: order.side })))
  // Fill amounts exclude fees, so the day's profit does too.
  return fills
    .filter(({ time }) => time >= opened)
    .reduce((sum, { side, amount }) => (side === 'BUY' ? sum.minus(amount) : sum.plus(amount)), value)
}

/** What the user has of a share, or of those bought with one coupon; nothing when there is none of it left. */
export function holdingRow(
  world: World,
  user: User,
  share: Share,
  call: Pick<Call, 'say'>,
  packet?: Packet,
): StockHolding | undefined {
  const place = sharesAt(user, share, packet)
  const shares = world.ledger.balance(place)
  // Also keeps the division by shares below from meeting a zero.
  if (shares.lte(0)) return undefined
  const cost = deskOf(user).costs.get(shareCode(share, packet)) ?? new Big(0)
  const price = new Big(quoteAt(share.code, world.clock.now()))
  const value = shares.times(price)
  // Cost excludes fees: 398 paid for 4 shares gives '99.5'.
  const average = cost.div(shares).round(4).toFixed()
  return {
    ...nameOf(share, call),
    id: shareCode(share, packet),
    ...couponFields(packet),
    holdTotal: shares.toFixed(),
    canUseTotal: world.ledger.available(place).toFixed(),
    avgPrice: average,
    lastPrice: price.toFixed(),
    marketValue: money(value),
    ykAmount: money(value.minus(cost)),
    ykRate: cost.gt(0) ? Number(value.minus(cost).div(cost).round(6)) : 0,
    todayPL: money(dayProfit(world, user, share, price, packet)),
  }
}

export function orderRow(order: Order, now: number, call: Pick<Call, 'say'>): StockOrder {
  // The field money is renamed because it would hide the helper of that name. New fills are put in
  // front, so fills[0] below is the one that completed a filled order.
  const { share, side, shares, money: ordered, limit, fees, status, isMarket, createdAt, updatedAt, fills } = order
  const [filled, paid] = [filledShares(order), filledAmount(order)]
  // Before the first fill there is nothing to divide by, hence '0'.
  const average = filled.gt(0) ? paid.div(filled).round(4).toFixed() : '0'
  // Used for the estimate of a market order, whose limit is just how far the price may go: the
  // average once something is filled, the quote until then.
  const marketPrice = filled.gt(0) ? average : quoteAt(share.code, now)
  const charged = Object.fromEntries(Object.entries(fees).map(([fee, amount]) => [fee, amount.toFixed()]))
  return {
    ...nameOf(share, call),
    id: order.id,
    orderType: side,
    algoStrategy: isMarket ? 1 : 0,
    orderingMethod: ordered ? 'byAmount' : 'byQuantity',
    entruType: ordered ? 1 : 0,
    priceoramount: (ordered ?? shares).toFixed(),
    estimate: ordered ? shares.toFixed() : money(shares.times(isMarket ? marketPrice : limit)),
    filledQuantity: filled.toFixed(),
    filledCashAmount: paid.toFixed(),
    dealpercent: `${filled.div(shares).times(100).round(0, Big.roundDown).toFixed()}%`,
    wtPrice: isMarket ? '0' : dec.pad(limit.toFixed(), Math.max(2, share.decimals)),
    avgPrice: average,
    status,
    canCancel: isOpen(order),
    ct: seconds(createdAt),
    tradeTime: status === stockOrderStatus.filled ? seconds(fills[0]?.time ?? updatedAt) : undefined,
    cancelAt: isOpen(order) || status === stockOrderStatus.filled ? undefined : seconds(updatedAt),
    timeInForce: order.isForToday ? 'DAY' : 'GTC',
    lotSize: lotOf(share),
    closePrice: quoteAt(share.code, now),
    holdAvgPrice: order.cost?.round(4).toFixed(),
    actualAmount: order.own?.toFixed(),
    returnedAmount: order.returned?.toFixed(),
    ...couponFields(order.packet),
    stockFeeInfo: share.market === 'US' ? { usFee: charged } : { hkFee: charged },
  }
}

/** The newest first, like all lists here. */
function fillsOf({ orders }: Desk, market: string) {
  // Orders are sorted by when they were made, but an old one may be filled after a newer one, so
  // the fills need sorting themselves. An empty market lets both through.
  return orders
    .filter(({ share }) => !market || share.market === market)
    .flatMap(order => order.fills.map(fill => ({ order, fill })))
    .toSorted((a, b) => b.fill.time - a.fill.time)
}

export function tradeRows(desk: Desk, market: string, call: Pick<Call, 'say'>): StockTrade[] {
  // The status is the order's, not the fill's: an early part reads as partly filled until the
  // order is complete, then changes with the rest.
  return fillsOf(desk, market).map(({ order, fill }) => {
    const { symbol, symbolName } = nameOf(order.share, call)
    return {
      id: fill.id,
      orderId: order.id,
      symbol,
      symbolName,
      market: order.share.market,
      orderType: order.side,
      status:
        order.status === stockOrderStatus.filled
          ? call.say('Fully filled', '完全成交')
          : call.say('Partly filled', '部分成交'),
      filledPrice: fill.price.toFixed(),
      filledQuantity: fill.shares.toFixed(),
      filledAmount: fill.amount.toFixed(),
      transactedAt: seconds(fill.time),
      transactionTime: seconds(order.createdAt),
    }
  })
}

/** Each trade moved money three times: for the shares, for the market and for the platform. */
export function fundsRows(desk: Desk, market: string): StockFundsRecord[] {
  return fillsOf(desk, market).flatMap(({ order, fill }) => {
    const isSale = order.side === 'SELL'
    // Signs are seen from the user's cash: fees and purchases are negative, a sale is positive.
    // Buying 4 shares at 99.5 with 2 in fees gives parts that add up to -400.
    const parts: [StockFundsRecord['type'], Big][] = [
      ['tFee', fill.marketFee.neg()],
      ['pFee', fill.platformFee.neg()],
      isSale ? ['sell', fill.amount] : ['buy', fill.amount.neg()],
    ]
    // A later fill may add nothing to a fee, and such a part gets no row.
    return parts
      .filter(([, amount]) => !amount.eq(0))
      .map(([type, amount]) => ({
        id: `${fill.id}-${type}`,
        orderId: order.id,
        type,
        symbol: order.share.code,
        amount: amount.toFixed(),
        status: 3,
        ct: seconds(fill.time),
      }))
  })
}
