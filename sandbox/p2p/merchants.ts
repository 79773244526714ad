/*
 * Takes a user through being a merchant, from the application to the return of the deposit. The
 * trader's status carries the state: 0 applied, 1 merchant, 2 refused, 6 leaving, 5 taking the
 * deposit back after a shop ban, -1 left. Steps that take time run on the world's clock and look
 * at the status again when they fire, since it may have changed meanwhile. The deposit is a hold
 * in the ledger, and hasDeposit has to change together with it. Profiles are worked out from the
 * ended trades on request.
 */
import type { C2CUserInfo, ShopStatus } from '../../src/features/p2p/records.ts'
import type { DemoPeople } from '../demo.ts'
import { numberOf, ok, refuse, textOf, type User, type World } from '../frame/index.ts'
import { notify } from '../notices/notices.ts'
import { hasPassed } from '../verification/verification.ts'
import { endOffer } from './adverts.ts'
import { adverts, deposit, hasEnded, isMerchant, nameOf, purseOf, type Trade, traderOf, trades } from './state.ts'

const day = 24 * 60 * 60_000
const reviewTakes = 5000
const depositReturns = 30_000
/**
 * Counted from leftAt, which giveBack sets when the deposit returns, not from the request to
 * leave.
 */
const waitsAfterLeaving = 30 * day

/**
 * Holding and releasing have to use the same key; it depends on the user alone, so a user has one
 * deposit at most.
 */
const holdOf = (user: User) => `p2p-deposit:${user.uid}`

function setAside(world: World, user: User): void {
  // The hold comes first: if it throws, hasDeposit stays as it was.
  world.ledger.hold(purseOf(user, deposit.coin), deposit.amount, holdOf(user), 'P2P')
  traderOf(user).hasDeposit = true
}

/** Merchants have set a deposit aside, and get it back when they leave. */
export function operations(world: World): void {
  const { ledger, clock } = world
  const now = () => clock.now()
  const hasOpenOffers = (user: User) => adverts(world).some(({ merchant, status }) => merchant === user && status === 0)

  // Takes milliseconds and gives whole seconds: 90,000 and 150,000 average to 120. An empty list
  // gives 0.
  const average = (times: number[]) =>
    times.length ? Math.round(times.reduce((sum, time) => sum + time, 0) / times.length / 1000) : 0
  // Nothing to judge by is undefined here, so it can be told from a rate of 0, where no order was
  // completed.
  const rateOf = (list: Trade[]) =>
    list.length ? list.filter(({ status }) => status === 3).length / list.length : undefined

  /** `isOwn` adds what nobody else may know. */
  function infoOf(user: User, isOwn: boolean): C2CUserInfo {
    const trader = traderOf(user)
    const all = trades(world).filter(trade => [trade.buyer, trade.seller].includes(user) && hasEnded(trade))
    const done = all.filter(({ status }) => status === 3)
    const recent = all.filter(({ createdAt }) => now() - createdAt < 30 * day)
    const recentDone = recent.filter(({ status }) => status === 3)
    // The other side of each completed order. The set below compares user objects, so three orders
    // with the same partner count as one.
    const partners = recentDone.map(({ buyer, seller }) => (buyer === user ? seller : buyer))
    // Both rates divide by ended orders, so a running order does not lower them. The buyPercent
    // and sellPercent fields carry numbers of completed orders: with three bought and five sold
    // they are 3 and 5.
    const info: C2CUserInfo = {
      shopStatus: trader.status,
      shopName: trader.shopName,
      userName: user.name,
      email: isOwn ? user.email : '***',
      icon: user.avatar,
      country: 'Singapore',
      registerTime: user.registeredAt,
      toShopTime: trader.merchantSince,
      realNameStatus: hasPassed(user, 'primary') ? 1 : 0,
      seniorAuthStatus: hasPassed(user, 'kyc') || hasPassed(user, 'kyb') ? 1 : 0,
      isBond: trader.hasDeposit,
      bongAmount: trader.hasDeposit ? deposit.amount.toFixed() : '0',
      bongCoin: deposit.coin,
      tradeCount: done.length,
      tradeRate: rateOf(all),
      avgPayTime: average(done.map(({ paidAt = 0, createdAt }) => paidAt - createdAt)),
      avgReleaseTime: average(done.map(({ endedAt = 0, paidAt = 0 }) => endedAt - paidAt)),
      tradeCountLast30Days: recentDone.length,
      tradeRateLast30Days: rateOf(recent),
      tradePartnerCountLast30Days: new Set(partners).size,
      buyPercent: done.filter(({ buyer }) => buyer === user).length,
      sellPercent: done.filter(({ seller }) => seller === user).length,
    }
    if (!isOwn) return info
    const { ban, shopBan, leftAt } = trader
    // The time of leaving goes out in seconds, the end of a ban as text in UTC down to the minute:
    // T08:30:00.000Z ends as 08:30. Without a ban or a leaving, the field stays undefined.
    return {
      ...info,
      cancelShopTime: leftAt && Math.floor(leftAt / 1000),
      hasC2cForUserBidden: Boolean(ban),
      c2cForbiddenTime: ban && new Date(ban.until).toISOString().slice(0, 16).replace('T', ' '),
      hasC2cForUserAppeal: ban?.isAppealed ?? false,
      hasC2c2OrderForbidden: Boolean(shopBan),
      hasC2c2OrderAppeal: shopBan?.isAppealed ?? false,
    }
  }

  world.operation(
    'c2cuserInfo',
    ({ user, body, say }) => {
      const shop = textOf(body.shopId)
      // Without a shop id, users ask about themselves, merchant or not.
      const merchant = shop ? world.people.users.get(shop) : user
      // Old orders lead to merchants who have left since.
      if (!merchant || (merchant !== user && !isMerchant(merchant) && !traderOf(merchant).shopName)) {
        return refuse(404, say('There is no such merchant', '商家不存在'))
      }
      return ok(infoOf(merchant, merchant === user))
    },
    { open: true },
  )

  world.operation('c2cShopIceInfo', () => ok({ coin: deposit.coin, iceAmount: deposit.amount.toFixed() }))

  world.operation('c2cShopApply', ({ user, say }) => {
    const trader = traderOf(user)
    if (!hasPassed(user, 'kyc') && !hasPassed(user, 'kyb')) {
      return refuse(400, say('Complete the advanced verification first', '请先完成高级认证'))
    }
    if (trader.ban || trader.shopBan) return refuse(400, say('Your P2P function is disabled', '您的 C2C 功能已被禁用'))
    // At exactly 30 days the application is still refused; it passes a millisecond later.
    if (trader.leftAt && now() - trader.leftAt <= waitsAfterLeaving) {
      return refuse(400, say('You can apply again 30 days after leaving', '取消商家身份后 30 天内不可重新申请'))
    }
    // After a refusal or after leaving, status is 2 or -1, and a new application goes through.
    if (trader.status === 1 || trader.status === 0 || trader.status === 6) {
      return refuse(400, say('You have applied already', '您已提交过申请'))
    }
    setAside(world, user)
    trader.status = 0
    // Approval needs the status to be still 0. If p2p-trader refuses the user within these five
    // seconds, the refusal stands.
    clock.after(reviewTakes, () => {
      if (trader.status === 0) Object.assign(trader, { status: 1, shopName: nameOf(user), merchantSince: now() })
    })
    return ok()
  })

  /** Whoever still trades as a merchant waits until that is over. */
  function giveBack(user: User, status: ShopStatus): void {
    // Carries the status the return was asked under, 6 or 5. If it has changed by now, this return
    // no longer applies and the deposit stays where it is.
    if (traderOf(user).status !== status) return
    if (trades(world).some(trade => trade.advert.merchant === user && !hasEnded(trade))) {
      // Tries again every 30 seconds until the last order on the merchant's adverts has ended, so
      // the deposit backs them to the end.
      clock.after(depositReturns, () => giveBack(user, status))
      return
    }
    // A leaving merchant had to cancel open offers beforehand, but a barred one may still have
    // some. Ending them frees their coins, apart from the deposit released below.
    for (const advert of adverts(world)) if (advert.merchant === user && advert.status === 0) endOffer(world, advert)
    Object.assign(traderOf(user), {
      status: -1,
      leftAt: now(),
      merchantSince: undefined,
      shopBan: undefined,
      hasDeposit: false,
    })
    ledger.release(holdOf(user))
    notify(world, user, {
      type: 1,
      title: ['Your merchant deposit is back', '商家保证金已退还'],
      subTitle: [`${deposit.amount.toFixed()} ${deposit.coin}`, `${deposit.amount.toFixed()} ${deposit.coin}`],
    })
  }

  world.operation('c2cShopCancel', ({ user, say }) => {
    const trader = traderOf(user)
    if (trader.status !== 1) return refuse(400, say('You are no merchant', '您不是商家'))
    if (hasOpenOffers(user)) return refuse(400, say('Cancel your offers first', '请先撤销全部挂单'))
    trader.status = 6
    clock.after(depositReturns, () => giveBack(user, 6))
    return ok()
  })

  world.operation('c2cMerchantDepositInfo', ({ user }) =>
    ok({ shopAllOrderOK: !hasOpenOffers(user), shopIsAppeal: traderOf(user).status === 6 }),
  )

  world.operation('c2cshopiceback', ({ user, say }) => {
    const trader = traderOf(user)
    // Status 5 means that a return is already running; a second request would start another timer.
    if (!trader.shopBan || !trader.hasDeposit || trader.status === 5) {
      return refuse(400, say('There is no deposit to return', '没有可退还的保证金'))
    }
    trader.status = 5
    clock.after(depositReturns, () => giveBack(user, 5))
    return ok()
  })

  world.operation('c2cForbidAppeal', ({ user, body, say }) => {
    const { ban, shopBan } = traderOf(user)
    const barred = body.c2cForbidTypeEnum === 'SHOP' ? shopBan : ban
    if (!barred) return refuse(400, say('There is nothing to appeal against', '当前没有可申诉的禁用'))
    if (!textOf(body.content)) return refuse(400, say('Say what happened', '请输入反馈内容'))
    // Changes the ban object that the trader holds, so the profile shows the appeal from now on.
    barred.isAppealed = true
    return ok()
  })

  /** {user, status, ban, shopBan}: a merchant's status, and whether trading or the shop is barred. */
  world.control('p2p-trader', ({ user: wanted, status, ban, shopBan }) => {
    const user = world.people.find(textOf(wanted))
    if (!user) throw new Error('name a user by e-mail or id in "user"')
    const trader = traderOf(user)
    if (status !== undefined) trader.status = numberOf(status, -1) as ShopStatus
    // Who is refused has set nothing aside.
    if (trader.status === 2) {
      ledger.release(holdOf(user))
      trader.hasDeposit = false
    }
    if (ban !== undefined) {
      const barred = ban ? { until: now() + 3 * day, isAppealed: false } : undefined
      trader.ban = barred
      // Compares the object, not just whether there is a ban. If a user is barred on day 0 and
      // again on day 2, the first timer finds another object on day 3 and leaves it; the second
      // lifts it on day 5. A shop ban has no such timer.
      if (barred) clock.after(3 * day, () => trader.ban === barred && (trader.ban = undefined))
    }
    if (shopBan !== undefined) trader.shopBan = shopBan ? { isAppealed: false } : undefined
    return trader.status
  })
}

/** Whoever is a merchant from the start has paid the deposit. */
export function history(world: World, _people: DemoPeople): void {
  // The seed of the adverts has to run first, as merchants are found through their offers. The set
  // keeps a shop with many offers from paying more than one deposit.
  const merchants = new Set(adverts(world).map(({ merchant }) => merchant))
  for (const merchant of merchants) setAside(world, merchant)
}
