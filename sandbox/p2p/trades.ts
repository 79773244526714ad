import Big from 'big.js'
import type { C2CTradeOrder } from '../../src/features/p2p/records.ts'
import { wireName } from '../../src/features/p2p/region.ts'
import type { MovementDetails } from '../../src/money/records/records.ts'
import type { DemoPeople } from '../demo.ts'
import { refuseHeld } from '../frame/checks.ts'
import { coinPictureAddress } from '../frame/coins.ts'
import { amountOf, type Call, numberOf, ok, pageOf, refuse, textOf, type User, type World } from '../frame/index.ts'
import { type Notice, notify } from '../notices/notices.ts'
import { rewardDeposit } from '../rewards/first-deposit.ts'
import { payWithPin } from '../security/pin.ts'
import { hasPassed } from '../verification/verification.ts'
import { addRecord } from '../wallet/records.ts'
import { isPayType, readContact } from './accounts.ts'
import { holdFor, isOpen, limitsOf } from './adverts.ts'
import {
  adverts,
  decimalsOf,
  hasEnded,
  isMerchant,
  nameOf,
  purseOf,
  type Trade,
  traderOf,
  trades,
  verifiedName,
} from './state.ts'

const minute = 60_000
const timeToPay = 20 * minute
/** An appeal waits until the seller has had this long to release the coins. */
const timeToRelease = 5 * minute

const kinds = { sold: 311, bought: 312 }

/** Cut, and one more of the last decimal when the next digit isn't 0: what the app shows whoever buys. */
function countUp(value: Big, decimals: number): Big {
  const cut = value.round(decimals, Big.roundDown)
  const digit = value
    .minus(cut)
    .times(new Big(10).pow(decimals + 1))
    .round(0, Big.roundDown)
  return digit.gt(0) ? cut.plus(new Big(10).pow(-decimals)) : cut
}

/** What both sides read when an order ends without a trade, by what ended it. */
const endings: Record<'buyer' | 'time' | 'platform', Record<'buyer' | 'seller', Notice['title']>> = {
  buyer: {
    buyer: ['You cancelled your P2P order', '您已取消 C2C 订单'],
    seller: ['The buyer cancelled the P2P order', '买家已取消 C2C 订单'],
  },
  time: {
    buyer: ["Your P2P order wasn't paid in time. Don't pay now", 'C2C 订单已超时，请勿再付款'],
    seller: ["The buyer didn't pay in time", '买家未在规定时间内付款'],
  },
  platform: {
    buyer: ['The appeal was decided for the seller', '申诉结果：卖家胜诉'],
    seller: ['The appeal was decided for you', '申诉结果：您已胜诉'],
  },
}

/** Trades between two users: the coins wait with the platform until the seller says that the money has come. */
export function operations(world: World): void {
  const { ledger, clock } = world
  const now = () => clock.now()
  const seconds = (time?: number) => time && Math.floor(time / 1000)
  const partOf = (trade: Trade, user: User) => (trade.buyer === user ? 'buyer' : 'seller')

  function rowOf(trade: Trade, user: User, origin: string): C2CTradeOrder {
    const { no, buyer, seller, taker, advert, payee, contact, status } = trade
    // How the seller can be reached is for the platform, and stays there.
    const { payType, name, accountCode, ewUrl, qrCodeUrl, email, phone: _, ...account } = payee
    return {
      ...account,
      orderNo: no,
      status,
      userBuyOrSellStatus: buyer === user ? 0 : 1,
      buyerIsAppeal: trade.appeals.has('buyer'),
      sellerIsAppeal: trade.appeals.has('seller'),
      creator: buyer === user && taker === user,
      createTime: trade.createdAt,
      payTime: seconds(trade.paidAt) ?? 0,
      autoCancelTimeAt: seconds(trade.deadline) ?? 0,
      payType,
      fiat: wireName(advert.fiat),
      fiatAmount: trade.money.toFixed(2),
      coin: advert.coin,
      coinUrl: coinPictureAddress(origin, advert.coin),
      coinCount: trade.coins.toFixed(),
      coinPrice: advert.price.toFixed(),
      shopId: advert.merchant.uid,
      sellerName: nameOf(seller),
      sellerIconUrl: seller.avatar,
      sellerIsShopUser: isMerchant(seller),
      // The seller has to know in whose name the money must come.
      buyerName: (user === seller && verifiedName(buyer)) || nameOf(buyer),
      buyerIconUrl: buyer.avatar,
      buyerIsShopUser: isMerchant(buyer),
      cancelMessage: trade.cancelMessage,
      name,
      email,
      sellerReceiveCode: accountCode || email || '',
      receiveCode: (ewUrl || qrCodeUrl)?.replace(/^\//, `${origin}/`),
      userExJson: contact ? JSON.stringify({ ...contact, orderDirection: taker === buyer ? 'buy' : 'sell' }) : '',
    }
  }

  function tell(trade: Trade, user: User, title: Notice['title'], more: Partial<Notice> = {}): void {
    const amount = `${trade.coins.toFixed()} ${trade.advert.coin}`
    notify(world, user, {
      type: 1,
      title,
      subTitle: [`Order for ${amount}`, `订单：${amount}`],
      link: '/pagesA/project/C2C/order',
      linkType: 30,
      ...more,
    })
  }

  /** A card with a countdown stays until the next one takes its place, so every step that follows tells both sides. */
  const askToPay = (trade: Trade) =>
    tell(trade, trade.buyer, ['Pay for your P2P order', '请为 C2C 订单付款'], {
      type: 2,
      cardTitle: String(trade.payee.payType),
      endTime: seconds(trade.deadline),
    })

  const note = (trade: Trade, user: User, type: number, amount: Big) =>
    addRecord(world, user, {
      type,
      family: 'C2C',
      detail: type === kinds.bought ? 'Types.Buy' : 'page.sell',
      coin: trade.advert.coin,
      amount,
      relatedId: trade.no,
      details: detailsOf(trade, user),
    })

  /** Gives the coins back to whoever offered them, and to the market unless its merchant has ended the offer. */
  function cancel(trade: Trade, ending: keyof typeof endings, message = ''): void {
    const { advert, coins } = trade
    Object.assign(trade, { status: 1, cancelMessage: message, endedAt: now() })
    ledger.release(`p2p:${trade.no}`)
    if (advert.status !== 2) Object.assign(advert, { status: 0, left: advert.left.plus(coins) })
    holdFor(world, advert)
    for (const side of ['buyer', 'seller'] as const) tell(trade, trade[side], endings[ending][side])
  }

  function complete(trade: Trade): void {
    const { buyer, seller, coins, advert, no } = trade
    ledger.release(`p2p:${no}`)
    ledger.move(purseOf(seller, advert.coin), { uid: buyer.uid, account: 'FUNDS' }, coins, {
      kind: 'p2p',
      reference: no,
    })
    Object.assign(trade, { status: 3, endedAt: now() })
    note(trade, seller, kinds.sold, coins.neg())
    note(trade, buyer, kinds.bought, coins)
    tell(trade, buyer, ['Your coins have arrived', '加密货币已到账'])
    tell(trade, seller, ['Your coins went to the buyer', '加密货币已转给买家'])
    rewardDeposit(world, buyer)
  }

  function pay(trade: Trade): void {
    Object.assign(trade, { status: 2, paidAt: now() })
    tell(trade, trade.seller, ['The buyer has paid', '买家已付款'], {
      type: 5,
      endTime: seconds(now() + timeToRelease),
    })
    tell(trade, trade.buyer, ['The seller looks for your payment', '等待卖家确认收款'])
    play(trade, trade.seller, () => trade.status === 2 && complete(trade), { prompt: 5000, late: 7 * minute })
  }

  /** What a merchant does that nobody plays. */
  function play(trade: Trade, actor: User, act: () => unknown, delays: { prompt: number; late: number }): void {
    const { manner, merchant } = trade.advert
    if (actor === merchant && manner && manner !== 'silent') clock.after(delays[manner], act)
  }

  function refuseTaker(call: Call & { user: User }) {
    const { user, say } = call
    if (!hasPassed(user, 'primary')) return refuse(7988, say('Verify your identity first', '请先进行kyc/kyb认证'))
    return traderOf(user).ban ? refuse(400, say('Your P2P function is disabled', '您的 C2C 功能已被禁用')) : null
  }

  world.operation('c2cOrderCreate', call => {
    const { user, body, say } = call
    const refused = refuseTaker(call)
    if (refused) return refused
    const advert = adverts(world).find(({ no }) => no === textOf(body.shopOrderId))
    if (!advert || !isOpen(world, advert)) return refuse(404, say('This offer has ended', '该挂单已结束'))
    const { merchant, isSale, coin, price } = advert
    if (merchant === user) return refuse(400, say('This is your own offer', '不能与自己交易'))
    const held = isSale ? null : refuseHeld(world, user, call)
    if (held) return held
    if (!isSale && traderOf(user).status === 6) {
      return refuse(400, say("You can't sell while you are leaving the merchants", '取消商家身份审核期间不可出售'))
    }
    const byMoney = numberOf(body.operType) === 1
    const entered = amountOf(byMoney ? body.amount : body.countNum)
    if (!entered) return refuse(400, say('Enter an amount', '请输入金额'))

    // Whoever buys gets the last digit rounded up, whoever sells has it cut.
    const round = isSale ? countUp : (value: Big, decimals: number) => value.round(decimals, Big.roundDown)
    const coins = byMoney ? round(entered.div(price), decimalsOf(coin)) : entered
    const money = byMoney ? entered : round(entered.times(price), 2)
    const limits = limitsOf(advert)
    const isWithin = byMoney
      ? money.gte(limits.least) && money.lte(limits.largest)
      : coins.gte(limits.coinMin) && coins.lte(limits.coinMax)
    if (!isWithin || coins.gt(advert.left)) return refuse(400, say('Outside the limits of this offer', '超出限额'))

    const [seller, buyer] = isSale ? [merchant, user] : [user, merchant]
    // A buyer who was told no way of payment leaves it to the merchant.
    const type = isSale && !body.payType ? (advert.payTypes[0] ?? 0) : numberOf(body.payType)
    const payee = isPayType(type) && advert.payTypes.includes(type) ? traderOf(seller).accounts.get(type) : undefined
    if (!payee) return refuse(400, say('This way of payment is not available', '该支付方式不可用'))
    const trade: Trade = {
      no: `P${world.newId()}`,
      advert,
      buyer,
      seller,
      taker: user,
      coins,
      money,
      payee: { ...payee },
      contact: readContact(textOf(body.userExJson)),
      status: 0,
      cancelMessage: '',
      appeals: new Set(),
      createdAt: now(),
      deadline: now() + timeToPay,
    }
    if (!isSale) ledger.hold(purseOf(seller, coin), coins, `p2p:${trade.no}`, 'P2P')
    advert.left = advert.left.minus(coins)
    holdFor(world, advert)
    if (isSale) ledger.hold(purseOf(seller, coin), coins, `p2p:${trade.no}`, 'P2P')
    trades(world).unshift(trade)
    if (isSale) tell(trade, merchant, ['New P2P order', '新的 C2C 订单'])
    askToPay(trade)
    clock.after(timeToPay, () => trade.status === 0 && cancel(trade, 'time'))
    play(trade, buyer, () => trade.status === 0 && pay(trade), { prompt: 6000, late: 12 * minute })
    return ok(trade.no)
  })

  const tradeOf = (user: User, no: unknown) =>
    trades(world).find(trade => trade.no === textOf(no) && [trade.buyer, trade.seller].includes(user))
  const unknown = ({ say }: Call) => refuse(404, say('There is no such order', '订单不存在'))
  const tooLate = ({ say }: Call) => refuse(400, say('The order has changed meanwhile', '订单状态已变更'))

  world.operation('c2corderlist', call => {
    const { user, body, origin } = call
    const { orderId, orderStatus } = body as Record<string, unknown>
    if (orderId !== undefined) {
      const trade = tradeOf(user, orderId)
      return trade ? ok(pageOf([rowOf(trade, user, origin)], {})) : unknown(call)
    }
    const wantsEnded = numberOf(orderStatus) === 1
    const rows = trades(world)
      .filter(({ buyer, seller }) => buyer === user || seller === user)
      .filter(trade => hasEnded(trade) === wantsEnded)
      .toSorted((a, b) => b.createdAt - a.createdAt)
    return ok(
      pageOf(
        rows.map(trade => rowOf(trade, user, origin)),
        body as Record<string, unknown>,
      ),
    )
  })

  world.operation('c2corderalreadyPaid', call => {
    const trade = tradeOf(call.user, call.body.orderNo)
    if (!trade || trade.buyer !== call.user) return unknown(call)
    if (trade.status !== 0) return tooLate(call)
    pay(trade)
    return ok()
  })

  world.operation('c2cOrderConfirmReceipt', call => {
    const trade = tradeOf(call.user, call.body.orderNo)
    if (!trade || trade.seller !== call.user) return unknown(call)
    if (trade.status !== 2) return tooLate(call)
    return payWithPin(world, call, () => {
      complete(trade)
      return ok()
    })
  })

  world.operation('c2cOrderCancel', call => {
    const trade = tradeOf(call.user, call.body.orderNo)
    if (!trade || trade.buyer !== call.user) return unknown(call)
    if (trade.status !== 0) return tooLate(call)
    cancel(trade, 'buyer', textOf(call.body.cancelMsg))
    return ok()
  })

  world.operation('c2cOrderAppeal', call => {
    const { user, body, say } = call
    const trade = tradeOf(user, body.orderNo)
    if (!trade) return unknown(call)
    if (trade.status !== 2) return tooLate(call)
    if (now() - (trade.paidAt ?? 0) < timeToRelease) {
      return refuse(400, say('The seller still has time to release the coins', '卖家仍在放币时间内'))
    }
    if (!textOf(body.content)) return refuse(400, say('Choose a reason', '请选择原因'))
    trade.appeals.add(partOf(trade, user))
    return ok()
  })

  /** Settles an appeal: {order, winner: "buyer" or "seller"}. */
  world.control('p2p-settle', ({ order, winner }) => {
    const trade = trades(world).find(({ no }) => no === textOf(order))
    if (!trade || trade.status !== 2) throw new Error('name a paid "order"')
    trade.appeals.clear()
    if (winner === 'buyer') complete(trade)
    else cancel(trade, 'platform')
    for (const side of ['buyer', 'seller'] as const) {
      const [english, chinese] = side === winner ? ['for you', '您已胜诉'] : ['for the other side', '对方胜诉']
      const text = `The appeal over order ${trade.no} was decided ${english}.\n订单 ${trade.no} 申诉结果：${chinese}。`
      world.inbox.deliver({ to: trade[side].email, subject: 'Your P2P appeal · C2C 申诉结果', text })
    }
  })
}

function detailsOf(trade: Trade, user: User): MovementDetails {
  const { advert, coins, money, buyer, seller } = trade
  const fields = {
    amount: coins.toFixed(),
    coin: advert.coin,
    price: advert.price.toFixed(),
    fait: advert.fiat,
    totalNumber: coins.toFixed(),
    otherAmount: money.toFixed(2),
    otherCoin: advert.fiat,
    shopId: advert.merchant === user ? undefined : advert.merchant.uid,
  }
  return user === seller
    ? { c2cSellDetailVO: { ...fields, buyerName: nameOf(buyer) } }
    : { c2cBuyDetailVO: { ...fields, sellerName: nameOf(seller) } }
}

const day = 24 * 60 * minute

/** Lin has bought once, sold once, and let one order go. */
export function history(world: World, { lin }: DemoPeople): void {
  const offers = adverts(world).filter(
    ({ manner, coin, fiat }) => manner === 'prompt' && coin === 'USDT' && fiat === 'CNY',
  )

  function past(daysAgo: number, isSale: boolean, count: number, status: 1 | 3): void {
    const advert = offers.find(offer => offer.isSale === isSale)
    if (!advert) return
    const time = world.clock.now() - daysAgo * day
    const [seller, buyer] = isSale ? [advert.merchant, lin] : [lin, advert.merchant]
    const coins = new Big(count)
    const trade: Trade = {
      no: `P${world.newId()}`,
      advert,
      buyer,
      seller,
      taker: lin,
      coins,
      money: coins.times(advert.price).round(2),
      payee: { payType: 3, name: seller.name, ...traderOf(seller).accounts.get(3) },
      status,
      cancelMessage: status === 1 ? '我不想交易了' : '',
      appeals: new Set(),
      createdAt: time,
      deadline: time + timeToPay,
      paidAt: status === 3 ? time + 3 * minute : undefined,
      endedAt: time + 5 * minute,
    }
    trades(world).push(trade)
    if (status !== 3) return
    const [from, to] = [purseOf(seller, 'USDT'), { uid: buyer.uid, account: 'FUNDS' as const }]
    world.ledger.move(from, to, coins, { kind: 'p2p', reference: trade.no, time })
    addRecord(world, lin, {
      type: isSale ? kinds.bought : kinds.sold,
      family: 'C2C',
      detail: isSale ? 'Types.Buy' : 'page.sell',
      coin: 'USDT',
      amount: isSale ? coins : coins.neg(),
      time,
      relatedId: trade.no,
      details: detailsOf(trade, lin),
    })
  }
  past(8, true, 150, 1)
  past(33, false, 120, 3)
  past(58, true, 200, 3)
}
