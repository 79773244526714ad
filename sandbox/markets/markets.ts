import { numberOf, textOf, type World } from '../frame/index.ts'
import { contractMarket } from './contract-market.ts'
import { feedOf } from './feed.ts'
import { flood } from './flood.ts'
import { liveContracts } from './live-contracts.ts'
import { liveShares } from './live-shares.ts'
import { pushNotice, remindOfTrial } from './notices.ts'
import { priceLines } from './price-lines.ts'
import { freeze, quoteAt, release, resetPrices, setPrice } from './prices.ts'
import { nextRegular } from './sessions.ts'
import { shareMarket } from './share-market.ts'

export { offerChannel, serveFeed } from './feed.ts'
export { pushNotice, remindOfTrial } from './notices.ts'

/** Coins, contracts and shares: their lists, quotes and charts, and everything that moves on the feed. */
export function operations(world: World): void {
  resetPrices()
  priceLines(world)
  contractMarket(world)
  shareMarket(world)
  liveContracts(world)
  liveShares(world)
  steering(world)
}

function steering(world: World): void {
  const now = () => world.clock.now()
  const userOf = (name: unknown) => {
    const user = world.people.find(textOf(name))
    if (!user) throw new Error('name a user by e-mail or id in "user"')
    return user.uid
  }

  // {symbol, price}, or {symbol, jump} in percent.
  world.control('price', ({ symbol, price, jump }) => {
    const code = textOf(symbol)
    setPrice(code, price === undefined ? quoteAt(code, now()) * (1 + numberOf(jump) / 100) : numberOf(price), now())
    return quoteAt(code, now())
  })
  // {symbol} for one price, nothing for all.
  world.control('freeze-prices', ({ symbol }) => freeze(now(), textOf(symbol) || undefined))
  world.control('release-prices', ({ symbol }) => release(now(), textOf(symbol) || undefined))

  // {market}: moves the clock to the next regular hours of the US or HK market, unless they are now.
  world.control('open-market', ({ market }) => {
    const opening = nextRegular(textOf(market) === 'HK' ? 'HK' : 'US', now())
    if (opening > now()) world.clock.move(opening - now() + 60_000)
  })

  // {length}: open lines stay open and pass nothing any more, nor do those that open within so many milliseconds.
  world.control('mute-sockets', ({ length }) => feedOf(world).mute(numberOf(length)))

  // {frames, seconds}: so many frames a second over everything that is subscribed.
  world.control('flood', order => flood(world, order))

  world.control('notice', ({ user, type, title, subTitle, link, linkType, endTime }) =>
    pushNotice(world, userOf(user), () => ({
      type: textOf(type),
      title: textOf(title),
      subTitle: textOf(subTitle),
      link: textOf(link),
      linkType: textOf(linkType),
      endTime: endTime === undefined ? undefined : numberOf(endTime),
    })),
  )
  world.control('trial-reminder', ({ user, minutes, stock }) => {
    const remainingMinutes = numberOf(minutes, 15)
    const autoCloseTime = Math.floor(now() / 1000) + remainingMinutes * 60
    remindOfTrial(world, userOf(user), { autoCloseTime, remainingMinutes, marketType: stock ? 2 : 1 })
  })
}
