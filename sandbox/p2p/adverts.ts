/*
 * Publishes, lists and ends merchants' offers, and keeps the coins behind an offer to sell set
 * aside in the ledger under a key made from its number. Offers enter through publish, both from a
 * merchant's request and from the seed. They are shared objects that change in place: whoever
 * changes left or status has to call holdFor afterwards, which brings the ledger in line. For the
 * market, isOpen decides what is shown, limitsOf works out what one order may take from the rest,
 * and rowOf writes the result as text.
 */
import Big from 'big.js'
import { create } from 'qrcode'
import { payMethodOf } from '../../src/features/p2p/payment-methods/methods.ts'
import type { C2CAdvert, C2CMerchantAdvert, PayType } from '../../src/features/p2p/records.ts'
import { marketCurrencies, readCurrency, wireName } from '../../src/features/p2p/region.ts'
import type { DemoPeople } from '../demo.ts'
import { isHeld, refuseHeld } from '../frame/checks.ts'
import { refuseCode } from '../frame/codes.ts'
import { coinPictureAddress } from '../frame/coins.ts'
import { amountOf, numberOf, ok, pageOf, refuse, textOf, type User, type World } from '../frame/index.ts'
import { rate } from '../markets/prices.ts'
import { isPayType } from './accounts.ts'
import {
  type Advert,
  adverts,
  decimalsOf,
  hasEnded,
  isMerchant,
  isOnMarket,
  type Manner,
  nameOf,
  purseOf,
  supportedCoins,
  traderOf,
  trades,
} from './state.ts'

const minute = 60_000

const min = (one: Big, other: Big) => (one.lt(other) ? one : other)
/**
 * Rounding down keeps the sum from exceeding what the coins are worth: 0.0005 coins at 700030 are
 * 350.015 and count as 350.01.
 */
const worthOf = (coins: Big, price: Big) => coins.times(price).round(2, Big.roundDown)

/** What one order may take now, in the currency and in coins. */
export function limitsOf({ price, left, least, most, coin }: Advert) {
  const decimals = decimalsOf(coin)
  const worth = worthOf(left, price)
  // When the upper limit covers the whole rest, coinMax is the rest itself. Dividing its rounded
  // worth by the price again could leave a crumb of coins that no order reaches.
  const takesAll = most.gte(worth)
  // The two coin limits round inwards, so that neither leaves the range in money. With 400 coins
  // left at 7.20 and limits of 100 and 2000, the rest is worth 2880; coinMin is 13.888… rounded up
  // and coinMax 277.777… rounded down, to the decimals of the coin.
  return {
    least,
    largest: takesAll ? worth : most,
    coinMin: least.div(price).round(decimals, Big.roundUp),
    coinMax: takesAll ? left : most.div(price).round(decimals, Big.roundDown),
  }
}

/** The coins of an offer to sell are set aside, as far as no order holds them. */
export function holdFor(world: World, advert: Advert): void {
  // These are copies from before the next step, which may close the advert. With 13 coins left at
  // 7.20 and a least of 100, the rest is worth 93.60, so status becomes 1 and left 0. That is why
  // the branch below asks advert.status and not the copy.
  const { no, merchant, coin, isSale, left, price, least, status } = advert
  // A rest that nobody can take is its merchant's again.
  if (status === 0 && worthOf(left, price).lt(least)) Object.assign(advert, { status: 1, left: new Big(0) })
  // An offer to buy sets none of its merchant's coins aside, so there is nothing to hold or
  // release.
  if (!isSale) return
  if (advert.status === 0) world.ledger.hold(purseOf(merchant, coin), left, `p2p-offer:${no}`, 'P2P')
  else world.ledger.release(`p2p-offer:${no}`)
}

/** What a merchant could not release now is on no market either. */
export const isOpen = (world: World, { status, merchant, isSale }: Advert): boolean =>
  status === 0 && isOnMarket(merchant) && !(isSale && isHeld(world, merchant))

/** Nobody can take it any more, and what it had set aside is free. */
export function endOffer(world: World, advert: Advert): void {
  // The status has to change first: holdFor releases the coins only if it no longer finds 0.
  advert.status = 2
  holdFor(world, advert)
}

/** A merchant's code to pay by. It leads nowhere. */
function drawCode(name: string): string {
  // The modules lie in one flat array, row after row. With a size of 25, index 52 is column 2 of
  // row 2, and a dark one becomes a square of one unit there.
  const { modules } = create(`Example code of merchant ${name}. No payment is possible.`)
  const squares = Array.from(modules.data, (dark, index) =>
    dark ? `M${index % modules.size} ${Math.floor(index / modules.size)}h1v1h-1z` : '',
  )
  // Leaves a white margin of two units on both sides, which is why the view box starts at -2.
  const side = modules.size + 4
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="-2 -2 ${side} ${side}"><path fill="#fff" d="M-2-2h${side}v${side}h-${side}z"/><path d="${squares.join('')}"/></svg>`
}

/** Merchants' offers to sell coins and to buy them. */
export function operations(world: World): void {
  // Drawn when asked for. The name is a merchant's uid with .svg behind it, as seedAccounts writes
  // it into the accounts.
  world.file('pay-codes', name => ({ type: 'image/svg+xml', content: drawCode(name.replace('.svg', '')) }))

  function rowOf(advert: Advert, origin: string): C2CAdvert {
    const { no, merchant, isSale, coin, fiat, price, left, payTypes } = advert
    const limits = limitsOf(advert)
    // Counts ended orders on this merchant's adverts, whichever side the merchant was on. Three
    // completed of four ended give a rate of 0.75; a merchant without ended orders shows 1.
    const done = trades(world).filter(trade => trade.advert.merchant === merchant && hasEnded(trade))
    const completed = done.filter(({ status }) => status === 3).length
    // Called without an argument, toFixed writes all digits in plain notation, where toString
    // could turn a very small amount of coins into an exponent.
    return {
      orderNo: no,
      shopId: merchant.uid,
      shopName: nameOf(merchant),
      shopAvatar: merchant.avatar,
      type: isSale ? 1 : 0,
      coin,
      coinUrl: coinPictureAddress(origin, coin),
      fait: wireName(fiat),
      price: price.toFixed(),
      countNum: left.toFixed(),
      minAmount: limits.least.toFixed(),
      maxAmount: limits.largest.toFixed(),
      coinMin: limits.coinMin.toFixed(),
      coinMax: limits.coinMax.toFixed(),
      payTypeList: payTypes,
      onLine: true,
      dealCount: completed,
      dealRate: done.length ? completed / done.length : 1,
    }
  }

  world.operation(
    'shopOrderList',
    ({ user, body, origin }) => {
      const [coin, shop, fiat] = [textOf(body.coin), textOf(body.shopId), readCurrency(textOf(body.faitType))]
      const wanted = Array.isArray(body.payTypeList) ? body.payTypeList.map(Number) : []
      const amount = amountOf(body.amount)
      // A filter that was not sent lets everything through. Without a shop the user's own offers
      // are left out; asking for a shop by id shows them too. The amount is compared with what the
      // rest still allows, not with the limits the merchant once set.
      const found = adverts(world).filter(advert => {
        const { largest, least } = limitsOf(advert)
        return (
          isOpen(world, advert) &&
          (shop ? advert.merchant.uid === shop : advert.merchant !== user) &&
          (body.type === undefined || advert.isSale === (numberOf(body.type) === 1)) &&
          (!fiat || advert.fiat === fiat) &&
          (!coin || advert.coin === coin) &&
          (!amount || (amount.gte(least) && amount.lte(largest))) &&
          (!wanted.length || advert.payTypes.some(type => wanted.includes(type)))
        )
      })
      // The best price for whoever looks comes first.
      const sorted = found.toSorted((a, b) => (a.isSale ? 1 : -1) * a.price.cmp(b.price) || b.createdAt - a.createdAt)
      // Sorting comes before paging, so the first page starts with the best price among all
      // matches. Equal prices compare as 0 and fall through to the newer offer.
      return ok(
        pageOf(
          sorted.map(advert => rowOf(advert, origin)),
          body,
        ),
      )
    },
    { open: true },
  )

  world.operation('c2cShopOrderMyList', ({ user, body }) => {
    const rows = adverts(world)
      .filter(({ merchant }) => merchant === user)
      .map((advert): C2CMerchantAdvert => {
        const { no, isSale, status, price, fiat, coin, total, least, most, payTypes } = advert
        // Status 3 is worked out here and not stored: the offer itself is still at 0, but its
        // merchant is off the market or, for a sale, held. Once that passes, it shows as 0 again.
        return {
          orderNo: no,
          orderType: isSale ? 1 : 0,
          status: status === 0 && !isOpen(world, advert) ? 3 : status,
          price: price.toFixed(),
          fiatType: wireName(fiat),
          coin,
          totalNum: total.toFixed(),
          totalAmount: total.times(price).round(2).toFixed(),
          limitAmountStart: least.toFixed(),
          limitAmountEnd: most.toFixed(),
          payTypeList: payTypes,
        }
      })
    return ok(pageOf(rows, body))
  })

  world.operation('c2cShopOrderAdd', call => {
    const { user, body, say } = call
    const trader = traderOf(user)
    if (!isMerchant(user)) return refuse(400, say('Only merchants can publish offers', '仅商家可以发布挂单'))
    if (trader.ban || trader.shopBan) return refuse(400, say('Your P2P function is disabled', '您的 C2C 功能已被禁用'))
    const isSale = numberOf(body.orderType) === 1
    // Only a sale makes the merchant release coins later, so a purchase skips this check.
    const held = isSale ? refuseHeld(world, user, call) : null
    if (held) return held
    // The form sends either coins or money, in different fields. Whichever it was, the advert
    // keeps its total in coins and its limits in money.
    const inCoins = numberOf(body.type) === 0
    const supported = supportedCoins.find(({ coin }) => coin === textOf(body.coin))
    const fiat = readCurrency(textOf(body.fiatType))
    const price = amountOf(body.price)
    const [total, low, high] = (
      inCoins
        ? [body.sellCount, body.limitMinCount, body.limitMaxCount]
        : [body.sellAmount, body.limitMinAmount, body.limitMaxAmount]
    ).map(amountOf)
    if (!supported || !fiat) return refuse(400, say('This currency is not available', '该币种不可用'))
    if (!price || !total || !low || !high || high.lt(low)) return refuse(400, say('Check the amounts', '请检查金额'))
    // Rounded down, so the offer never holds more coins than the money stated: 1000 at 7.20 gives
    // 138.888…, cut to the decimals of the coin.
    const coins = (inCoins ? total : total.div(price)).round(supported.coinDecimalCount, Big.roundDown)
    if (coins.lt(Number(supported.allCoinCountMin)) || coins.gt(Number(supported.allCoinCountMax))) {
      return refuse(400, say('The total is outside the limits', '总量超出限制'))
    }
    const payTypes = (Array.isArray(body.payTypeList) ? body.payTypeList : []).map(Number).filter(isPayType)
    const isForeign = (type: PayType) => payMethodOf(type)?.currency !== fiat
    // A seller must have saved the account, since buyers pay into it. A buying merchant pays
    // others and needs none of his own.
    const isMissing = (type: PayType) => isSale && !trader.accounts.has(type)
    if (!payTypes.length || payTypes.some(type => isForeign(type) || isMissing(type))) {
      return refuse(400, say('Choose ways of payment that are saved for this currency', '请选择已添加的支付方式'))
    }
    const wrong = refuseCode(world, call, { email: user.email, kinds: ['MFA'], digits: textOf(body.emailCode) })
    if (wrong) return wrong
    // Rounds to the nearest cent, which can exceed the worth that is rounded down; publish evens
    // that out.
    const toMoney = (limit: Big) => (inCoins ? limit.times(price) : limit).round(2)
    publish(world, user, { isSale, coin: supported.coin, fiat, price, total: coins, payTypes }, [
      toMoney(low),
      toMoney(high),
    ])
    return ok()
  })

  world.operation('c2cShopOrderCancel', ({ user, body, say }) => {
    const advert = adverts(world).find(({ no, merchant }) => no === textOf(body.orderNo) && merchant === user)
    if (!advert || advert.status !== 0) return refuse(404, say('This offer is no longer open', '该挂单已结束'))
    endOffer(world, advert)
    return ok()
  })
}

/**
 * What the caller decides; publish adds number, owner, rest, limits, status and time. Only the
 * seeded shops pass a manner.
 */
type Offer = Pick<Advert, 'isSale' | 'coin' | 'fiat' | 'price' | 'total' | 'payTypes'> & { manner?: Manner }

/**
 * Both limits are in money. For 0.0005 coins at 700030, a least of 350.02 is lowered to their
 * worth of 350.01; otherwise holdFor would close the new offer at once.
 */
export function publish(world: World, merchant: User, offer: Offer, [least, most]: [Big, Big]): Advert {
  const advert: Advert = {
    ...offer,
    no: `A${world.newId()}`,
    merchant,
    left: offer.total,
    // Rounded, it may be a crumb more than all of it, and then nobody could take any.
    least: min(least, worthOf(offer.total, offer.price)),
    most,
    status: 0,
    createdAt: world.clock.now(),
  }
  // Comes before the list, so a hold that throws leaves no offer behind.
  holdFor(world, advert)
  adverts(world).unshift(advert)
  return advert
}

/** Merchants that nobody plays: one answers at once, one late, one never. */
const shops: { name: string; manner: Manner; margin: number }[] = [
  { name: 'North Harbour', manner: 'prompt', margin: 1.004 },
  { name: 'Maple Exchange', manner: 'prompt', margin: 1.009 },
  { name: 'Slow River', manner: 'late', margin: 1.012 },
  { name: 'Quiet Corner', manner: 'silent', margin: 1.016 },
]

export function history(world: World, { mara }: DemoPeople): void {
  const time = world.clock.now()
  const day = 24 * 60 * minute

  function open(merchant: User, shopName: string, daysAgo: number): void {
    // Sets what an approved application would set. The deposit is missing here; the seed of
    // merchants.ts sets it aside afterwards, for whoever has an advert.
    Object.assign(traderOf(merchant), { status: 1, shopName, merchantSince: time - daysAgo * day })
  }

  function offer(merchant: User, isSale: boolean, fiat: Advert['fiat'], coin: string, margin: number, manner?: Manner) {
    // The margin is mirrored for purchases: 1.004 sells at 1.004 times the rate and buys at 0.996
    // times, so a shop buys below its own selling price.
    const base = rate(coin, fiat, time) * (isSale ? margin : 2 - margin)
    const price = new Big(base.toFixed(2))
    const total = new Big((20_000 / rate(coin, 'USDT', time)).toFixed(decimalsOf(coin)))
    // Nothing in publish checks these numbers. For a shop they have to match the accounts that
    // seedAccounts saves, or a buyer would choose a way without an account.
    const payTypes: PayType[] = fiat === 'CNY' ? (manner ? [1, 2, 3] : [3]) : manner ? [11, 12, 15] : [12]
    const limits: [Big, Big] = fiat === 'CNY' ? [new Big(100), new Big(50_000)] : [new Big(20), new Big(9000)]
    publish(world, merchant, { isSale, coin, fiat, price, total, payTypes, manner }, limits)
  }

  shops.forEach(({ name, manner, margin }, index) => {
    const email = `${name.toLowerCase().replace(' ', '.')}@merchants.example.com`
    const merchant = world.people.add({ email, name, registeredAt: time - (500 + index * 90) * day })
    open(merchant, name, 300 + index * 40)
    for (const { coin } of supportedCoins) {
      // Worth 90,000 USDT in each coin. It has to cover a sale worth 20,000 for each market
      // currency and, in the coin of the deposit, the deposit as well.
      const amount = new Big((90_000 / rate(coin, 'USDT', time)).toFixed(decimalsOf(coin)))
      world.ledger.book([{ ...purseOf(merchant, coin), amount }], { kind: 'deposit', time: time - 400 * day })
    }
    seedAccounts(merchant)
    for (const fiat of marketCurrencies) {
      for (const { coin } of supportedCoins) {
        offer(merchant, true, fiat, coin, margin, manner)
        offer(merchant, false, fiat, coin, margin, manner)
      }
    }
  })

  open(mara, 'Mara’s Coins', 90)
  const sale = { isSale: true, coin: 'USDT', payTypes: [3] as PayType[], total: new Big(400) }
  const price = new Big((rate('USDT', 'CNY', time) * 1.002).toFixed(2))
  publish(world, mara, { ...sale, fiat: 'CNY', price }, [new Big(100), new Big(2000)])
  const purchase = { isSale: false, coin: 'USDT', payTypes: [3, 1] as PayType[], total: new Big(400) }
  // Buys a little below her sale: if that one stands at 7.20, this one stands at 7.16. No coins
  // are booked for her here, so her balance must already cover the 400 of the sale.
  publish(world, mara, { ...purchase, fiat: 'CNY', price: price.minus('0.04') }, [new Big(100), new Big(2000)])
}

/**
 * Saves an account for each way of payment that the shops' offers name, in both groups of
 * currencies. The three pictures share one address, which the pay-codes files answer.
 */
function seedAccounts(merchant: User): void {
  const { accounts } = traderOf(merchant)
  const { name, email, uid } = merchant
  const picture = `/files/pay-codes/${uid}.svg`
  accounts.set(1, { payType: 1, name, accountCode: `wx${uid}`, ewUrl: picture })
  accounts.set(2, { payType: 2, name, accountCode: email, ewUrl: picture })
  accounts.set(3, { payType: 3, name, accountCode: `62170000${uid}`, bankName: 'Harbour Bank', subBranchName: '' })
  const account = { openAccountBank: 'Maple Bank', accountNumber: uid, financialInstitutionNumber: '010' }
  accounts.set(11, { payType: 11, name, ...account, branchTransitNumber: '00231' })
  accounts.set(12, { payType: 12, name, email, payNote: `Order ${uid.slice(-4)}` })
  accounts.set(15, {
    payType: 15,
    name,
    username: `@${name.replace(' ', '').toLowerCase()}`,
    email,
    qrCodeUrl: picture,
  })
}
