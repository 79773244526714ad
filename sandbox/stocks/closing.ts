/*
 * Sells a user's positions in full, tells beforehand what that would bring, and changes the price
 * of a waiting order. A position is one share in one place, either plain or in one packet, so a
 * share bought with two coupons can make three holdings. These are read from the ledger, open
 * sales of the same shares are cancelled, and then each holding becomes one or more sell orders
 * through StockTrading. They are filled at once while the market trades, and otherwise left open.
 */
import Big from 'big.js'
import { MarketCalendar, type StockMarket } from '../../src/lib/market-calendar.ts'
import { amountOf, type Call, ok, refuse, textOf, type User, type World } from '../frame/index.ts'
import { NotEnough } from '../frame/ledger.ts'
import { nextRegular } from '../markets/sessions.ts'
import { type Share, shareOf, tradedShares } from '../markets/shares.ts'
import { feesOf, totalOf } from './fees.ts'
import { splitOrder } from './orders.ts'
import { inDollars } from './packets.ts'
import { deskOf, isOpen, type Packet, sharesAt } from './state.ts'
import { StockTrading } from './trading.ts'

/**
 * Counts distinct share codes, not holdings: 20 codes may lead to more than 20 sales when packets
 * lie beside plain shares.
 */
const mostAtOnce = 20

type Outcome = 'sold' | 'waits' | 'refused'

interface Holding {
  share: Share
  /** What was bought with a coupon lies apart. */
  packet?: Packet
  shares: Big
}

/** Such as "4 Jan, 09:30 New York time". */
function openingText(market: StockMarket, time: number, { say }: Pick<Call, 'say'>): string {
  const { timeZone } = MarketCalendar[market]
  const at = (language: string) =>
    new Intl.DateTimeFormat(language, {
      timeZone,
      day: 'numeric',
      month: 'short',
      hour: '2-digit',
      minute: '2-digit',
      hourCycle: 'h23',
    }).format(nextRegular(market, time))
  const [english, chinese] = market === 'US' ? ['New York', '纽约'] : ['Hong Kong', '香港']
  return say(`${at('en-GB')} ${english} time`, `${chinese}时间${at('zh-CN')}`)
}

/** Selling what is held at the market's price, and changing what waits for its own. */
export function operations(world: World): void {
  const trading = new StockTrading(world)
  // Orders are matched by share alone, so sales out of packets are among them.
  const salesOf = (user: User, share: Share) =>
    deskOf(user).orders.filter(order => isOpen(order) && order.share === share && order.side === 'SELL')

  // The undefined entry stands for shares without a packet. Empty places are dropped, so a holding
  // has more than zero shares, and the balance still counts those that open sales have set aside.
  const holdingsOf = (user: User): Holding[] =>
    tradedShares().flatMap(share =>
      [undefined, ...deskOf(user).packets.filter(packet => packet.share === share)]
        .map(packet => ({ share, packet, shares: world.ledger.balance(sharesAt(user, share, packet)) }))
        .filter(({ shares }) => shares.gt(0)),
    )

  world.operation('queryStockCloseInfo', call => {
    const { user, body } = call
    const one = Number(body.closeType) === 1 ? shareOf(textOf(body.symbol)) : undefined
    const held = holdingsOf(user).filter(({ share }) => !one || share === one)
    // For one share this is the asked count at the current price, in the currency of its market.
    // For everything held it is summed in dollars, as the markets differ in currency.
    const value = one
      ? trading.priceOf(one).times(amountOf(body.closeCount) ?? 0)
      : held.reduce(
          (sum, { share, shares }) => sum.plus(inDollars(share, trading.priceOf(share).times(shares))),
          new Big(0),
        )
    const cancelled = [...new Set(held.map(({ share }) => share))].filter(share => salesOf(user, share).length)
    const codes = (market: StockMarket) => cancelled.filter(share => share.market === market).map(({ code }) => code)
    const now = world.clock.now()
    return ok({
      closeAmount: value.round(2).toFixed(2),
      orderCancel: cancelled.length ? 1 : 0,
      nextTradeTimeUs: openingText('US', now, call),
      nextTradeTimeHk: openingText('HK', now, call),
      ...(one ? {} : { orderWillCancelSymbolsUs: codes('US'), orderWillCancelSymbolsHk: codes('HK') }),
    })
  })

  /** Sells all of a holding: at once, or when its market opens. */
  function sellAll(user: User, { share, packet, shares }: Holding): { outcome: Outcome; parts: number } {
    const price = trading.priceOf(share)
    const amount = shares.times(price)
    // Plain shares whose fees eat up the whole amount are not sold: an amount of 2 with fees of 2
    // is refused. Shares in a packet skip this test.
    if (!packet && totalOf(feesOf(share.market, 'SELL', shares, amount)).gte(amount)) {
      return { outcome: 'refused', parts: 0 }
    }
    const orders = splitOrder(share, 'SELL', shares, price).map(size =>
      trading.open(user, { share, side: 'SELL', shares: size, packet }),
    )
    const isSold = trading.isTrading(share)
    if (isSold) for (const order of orders) trading.fill(user, order, order.shares, price)
    return { outcome: isSold ? 'sold' : 'waits', parts: orders.length }
  }

  world.operation('stockCloseAll', ({ user, body, say }) => {
    const codes = Array.isArray(body.symbols) ? [...new Set(body.symbols.map(textOf))] : []
    if (codes.length > mostAtOnce) return refuse(400, say('Too many positions at once', '一次卖出的股票过多'))
    const held = holdingsOf(user).filter(({ share }) => codes.includes(share.code))
    if (!held.length) return refuse(404, say('You do not hold these shares', '您没有持有这些股票'))
    // This has to come before the sales: shares offered by an open order are not free, while each
    // holding is sold by its full balance.
    for (const share of new Set(held.map(({ share }) => share))) {
      for (const order of salesOf(user, share)) trading.end(user, order, 'cancelled')
    }
    const sales = held.map(holding => sellAll(user, holding))
    const count = (wanted: Outcome) => sales.filter(({ outcome }) => outcome === wanted).length
    const [closeCount, waitCount] = [count('sold'), count('waits')]
    const refused = count('refused')
    if (refused === sales.length)
      return refuse(5299, say('The sale would not cover its fees', '卖出金额不足以支付手续费'))
    // One refused holding is enough for 4. Otherwise all sold gives 1, all waiting 3, and one sold
    // in New York beside one waiting for Hong Kong gives 2.
    const closeResult = refused ? 4 : closeCount ? (waitCount ? 2 : 1) : 3
    return ok({ closeResult, closeCount, waitCount, splitCount: sales.filter(({ parts }) => parts > 1).length })
  })

  world.operation('modifyOrder', ({ user, body, say }) => {
    const order = deskOf(user).orders.find(({ id }) => id === textOf(body.orderId))
    const limit = amountOf(body.price)
    if (!order || !isOpen(order)) return refuse(404, say('The order is no longer open', '订单已结束'))
    // Only a limit order for a number of shares, with nothing filled yet, gets past here.
    if (order.isMarket || order.money || order.fills.length) {
      return refuse(400, say('The price of this order can no longer be changed', '该订单已无法改价'))
    }
    if (!limit) return refuse(400, say('Enter a price', '请输入价格'))
    try {
      trading.reprice(user, order, limit)
    } catch (error) {
      // Only a shortage of money becomes an answer to the user; other errors go on to the caller.
      if (!(error instanceof NotEnough)) throw error
      return refuse(7777, say('There is not enough money for this price', '余额不足，无法改为该价格'))
    }
    return ok()
  })
}
