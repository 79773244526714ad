/*
 * Keeps price alerts in one list per world and tells their owner when a coin's dollar price
 * reaches the target. Operations add, list and delete a user's own alerts, while the world's clock
 * runs the check at intervals of 1000 ms. The check takes an alert off the shared list before it
 * sends the notice, so a later check doesn't find it again. The demo history puts two alerts on
 * the same list.
 */
import Big from 'big.js'
import { priceText } from '../../src/lib/currencies.ts'
import type { DemoPeople } from '../demo.ts'
import { type Coin, coins } from '../frame/coins.ts'
import { numberOf, ok, pageOf, perWorld, refuse, textOf, type User, type World } from '../frame/index.ts'
import { rate } from '../markets/prices.ts'
import { notify } from '../notices/notices.ts'

interface PriceAlert {
  id: string
  user: User
  coin: Coin
  target: Big
  /** It waits for the price to rise to the target, and not to fall to it. */
  rises: boolean
}

const alertsOf = perWorld((): PriceAlert[] => [])

/**
 * A symbol is the coin's name followed by USD, so BTCUSD finds BTC. USD itself is left out, and an
 * unknown symbol gives undefined.
 */
const coinOf = (symbol: unknown) => coins.find(({ name }) => name !== 'USD' && `${name}USD` === textOf(symbol))

/** Each alert is told once, as a notice and among the messages. */
function tellWhenThere(world: World): void {
  const now = world.clock.now()
  // The loop runs over a copy, because splicing the list itself on the way would skip the alert
  // after a removed one.
  for (const alert of alertsOf(world).slice()) {
    const { user, coin, target, rises } = alert
    const price = new Big(rate(coin.name, 'USD', now))
    // A price equal to the target counts as there, in both directions.
    if (rises ? price.lt(target) : price.gt(target)) continue
    alertsOf(world).splice(alertsOf(world).indexOf(alert), 1)
    const [is, wanted] = [priceText('USD', price.toFixed()), priceText('USD', target.toFixed())]
    notify(world, user, {
      type: 1,
      title: [`${coin.name} has passed ${wanted}`, `${coin.name} 已到达 ${wanted}`],
      subTitle: rises
        ? [`It has risen to ${is}.`, `价格已涨至 ${is}。`]
        : [`It has fallen to ${is}.`, `价格已跌至 ${is}。`],
    })
  }
}

export function operations(world: World): void {
  world.clock.every(1000, () => tellWhenThere(world))

  world.operation('addPriceAlert', ({ user, body, say }) => {
    const coin = coinOf(body.symbol)
    if (!coin) return refuse(400, say('There is no price to watch', '暂无该币种价格'))
    const target = numberOf(body.targetPrice)
    // Written as a negation so that NaN is refused along with zero and negative numbers.
    if (!(target > 0)) return refuse(400, say('Enter a price', '请输入价格'))
    const alert = { id: world.newId(), user, coin, target: new Big(target), rises: numberOf(body.alertType) === 1 }
    alertsOf(world).unshift(alert)
    return ok({ taskId: alert.id })
  })

  world.operation('getPriceAlertList', ({ user, body }) => {
    const own = alertsOf(world).filter(({ user: owner, coin }) => owner === user && coin === coinOf(body.symbol))
    const rows = own.map(({ id, target }) => ({ id, targetPrice: target.toFixed() }))
    return ok(pageOf(rows, body))
  })

  world.operation('deletePriceAlert', ({ user, body, say }) => {
    const place = alertsOf(world).findIndex(({ id, user: owner }) => owner === user && id === textOf(body.taskId))
    if (place < 0) {
      return refuse(404, say('This alert is no longer there. It may have been told.', '该提醒已不存在，可能已触发。'))
    }
    alertsOf(world).splice(place, 1)
    return ok()
  })
}

/** Lin waits for BTC to move a good way. */
export function history(world: World, { lin: user }: DemoPeople): void {
  const coin = coinOf('BTCUSD')!
  const price = rate(coin.name, 'USD', world.clock.now())
  for (const share of [1.25, 0.7]) {
    // Two significant digits make round targets: at a price of 64,000 they are 80,000 to rise to
    // and 45,000, from 44,800, to fall to.
    const target = new Big((price * share).toPrecision(2))
    alertsOf(world).push({ id: world.newId(), user, coin, target, rises: share > 1 })
  }
}
