/*
 * Answers what the home page and its coin choosers ask for: coins, rates, banners and small
 * settings. Most operations are open to visitors; the list of pricing coins needs a user because
 * it can look at balances. Settings live in one dictionary per world, which a control fills and
 * several operations read. The banner texts are shared with the code that draws the pictures.
 */
import { coinPictureAddress, coins, findCoin } from '../frame/coins.ts'
import { ok, pageOf, perWorld, refuse, textOf, type User, type World } from '../frame/index.ts'
import { rate } from '../markets/prices.ts'
import { isFreshman } from '../rewards/welcome.ts'

/** Coins in which totals can be shown, the usual ones first. */
const pricingCoins = ['USD', 'USDT', 'HKD', 'CNY', 'EUR', 'GBP', 'CAD', 'SGD', 'AUD', 'JPY', 'CHF', 'BTC', 'ETH']

/**
 * Written by the `dictionary` control. A key that was never set is answered with an empty string.
 */
const dictionary = perWorld(() => new Map<string, string>())

/**
 * Each key is also the first part of a picture's file name, which is split at the hyphen, so a key
 * must not contain one.
 */
export const bannerTexts = {
  stocks: {
    english: ['Shares and coins', 'in one account'],
    chinese: ['股票与加密货币', '一个账户管理'],
    link: '/pagesA/project/us/index',
  },
  invite: {
    english: ['Invite a friend,', 'share the fees'],
    chinese: ['邀请好友', '共享手续费返佣'],
    link: '/pagesA/partner/invite',
  },
  lottery: {
    english: ['Turn the wheel,', 'win a coupon'],
    chinese: ['转动转盘', '赢取优惠券'],
    link: '/pagesA/activity/lottery/index',
  },
  newcomers: {
    english: ['New to shares?', 'Find your way in'],
    chinese: ['初次投资股票？', '找到适合您的方式'],
    link: '/pagesA/activity/quick-start/index',
  },
} as const

/**
 * Taken from the keys above, so a new banner does not compile until it has a drawing too.
 */
export type BannerName = keyof typeof bannerTexts

export function operations(world: World): void {
  world.operation('getCoinList', ({ user, body, origin }) => {
    // Each name here must be a known coin, since the lookup's result is used unchecked. The
    // filters act only on an exact `false` or `true`; other values leave the list whole.
    const rows = pricingCoins
      .map(name => findCoin(name)!)
      .filter(coin => body.fiat !== false || !coin.fiat)
      .filter(coin => body.hideZeroAsset !== true || !world.ledger.balance(placeOf(user, coin.name)).eq(0))
      .map(({ id, name, fiat, symbol }) => ({ id, name, fiat, symbol, images: coinPictureAddress(origin, name) }))
    return ok(rows)
  })

  // The handler above uses this constant, which works because it is set by the time a request
  // arrives.
  const placeOf = (user: User, coin: string) => ({ uid: user.uid, account: 'FUNDS' as const, coin })

  world.operation(
    'symbolListPaged',
    ({ body, origin, say }) => {
      // Three cases: nothing given keeps all coins, "0" keeps those that are not fiat, "1" keeps
      // fiat only. Going through a number matters, as the string "0" by itself would count as
      // true.
      const fiat = body.fiat === undefined || body.fiat === null ? undefined : Boolean(Number(body.fiat))
      const rows = coins
        .filter(coin => fiat === undefined || coin.fiat === fiat)
        .map(coin => ({
          id: coin.id,
          symbol: coin.name,
          name: say(coin.english, coin.chinese),
          image: coinPictureAddress(origin, coin.name),
          fiat: coin.fiat,
        }))
      return ok(pageOf(rows, body))
    },
    { open: true },
  )

  world.operation(
    'exchangeRate',
    ({ body, say }) => {
      const [from, to] = [findCoin(textOf(body.fromCoin)), findCoin(textOf(body.toCoin))]
      if (!from || !to) return refuse(400, say('There is no rate for this pair', '暂无该币对汇率'))
      // The rate stands under the target coin's name: from BTC to USDT gives an object with the
      // key USDT.
      return ok({ result: { [to.name]: rate(from.name, to.name, world.clock.now()) } })
    },
    { open: true },
  )

  world.operation(
    'bannerList',
    ({ body, origin, lang, user }) => {
      if (body.type !== 'banner') return ok([])
      // The newcomers' banner stands last, so leaving it out does not change the ids that the
      // others get from their position.
      const shown = Object.entries(bannerTexts).filter(([name]) => name !== 'newcomers' || isFreshman(world, user))
      const rows = shown.map(([name, { english, chinese, link }], index) => ({
        id: index + 1,
        title: (lang === 'en' ? english : chinese).join(' '),
        image: `${origin}/files/banners/${name}-${lang}.svg`,
        link,
        linkType: 30,
        needLogin: true,
        publishTime: Math.floor(world.clock.now() / 1000),
      }))
      return ok(rows)
    },
    { open: true },
  )

  // Both names read the same dictionary; only the key in the request decides what comes back.
  for (const name of ['iosVersion', 'getDictionaryInfo'] as const) {
    world.operation(name, ({ body }) => ok({ value: dictionary(world).get(textOf(body.key)) ?? '' }), { open: true })
  }
  // Answers with the number of keys now set. Setting a key to an empty text works like removing it
  // for the readers here.
  world.control('dictionary', ({ key, value }) => dictionary(world).set(textOf(key), textOf(value)).size)

  // The relay for failure reports: what comes in lies in the inbox, unless it is told to refuse.
  world.control('report', report => {
    // Any text that is not empty switches refusal on, and the exception keeps the report out of
    // the inbox.
    if (dictionary(world).get('refuse_reports')) throw new Error('refused')
    world.inbox.deliver({ to: 'reports', subject: 'Report', text: JSON.stringify(report, null, 2) })
  })

  world.operation('getLinkCode', () => ok(dictionary(world).get('link_code') ?? ''), { open: true })

  // An unknown coin is no error: the answer is ok with no value.
  world.operation('getCoinPrecision', ({ body }) => ok(findCoin(textOf(body.symbol))?.decimals), {
    open: true,
  })
}
