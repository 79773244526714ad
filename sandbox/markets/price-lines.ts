/*
 * Answers whether two coins form a pair, and draws price lines in two formats. For a line, the
 * requested type picks a distance and a count from a table, momentsOf turns them into times, and
 * rate gives the price at each. Unknown coins or types are refused with 404.
 */
import { findCoin } from '../frame/coins.ts'
import { numberOf, ok, refuse, textOf, type World } from '../frame/index.ts'
import { day, hour, minute, rate } from './prices.ts'

/** How far apart the points of a price line are, and how many it has. */
type Line = [distance: number, count: number]

/**
 * Months and years are average lengths (365.25 / 12 = 30.4375 days), so their points don't fall on
 * calendar dates.
 */
const lines: Record<string, Line> = {
  minute_div5_part: [5 * minute, 120],
  minute_div10_part: [10 * minute, 120],
  minute_div30_part: [30 * minute, 120],
  hour: [hour, 120],
  day: [day, 90],
  month: [30.4375 * day, 36],
  year: [365.25 * day, 8],
}

/**
 * Most counts are one more than the steps in the period, for the present moment: 144 steps of ten
 * minutes make a day, hence 145.
 */
const exchangeLines: Record<string, Line> = {
  day: [10 * minute, 145],
  '1w': [hour, 169],
  month: [4 * hour, 181],
  '6m': [day, 183],
  year: [2 * day, 183],
  '5y': [10 * day, 183],
  all: [20 * day, 200],
}

/** The moments of a line, the newest first: the present one, then those at full distances. */
function momentsOf([distance, count]: Line, now: number): number[] {
  // At 10:20 with a distance of an hour this is 10:00, and the points are 10:20, 9:59:59.999,
  // 8:59:59.999 and so on. The millisecond taken off makes each older point the closing price of a
  // finished stretch.
  const last = Math.floor(now / distance) * distance
  return [now, ...Array.from({ length: count - 1 }, (_, index) => last - index * distance - 1)]
}

/** How the price of one coin or currency in another went. */
export function priceLines(world: World): void {
  const now = () => world.clock.now()

  world.operation(
    'existCoinPair',
    ({ body }) => {
      const [first, second] = [findCoin(textOf(body.coin0)), findCoin(textOf(body.coin1))]
      return ok({ isTradable: String(Boolean(first && second && first !== second)) })
    },
    { open: true },
  )

  world.operation(
    'priceLine',
    ({ body, say }) => {
      const from = findCoin(textOf(body.fromCoin))
      const to = findCoin(textOf(body.toCoin) || 'USD')
      const line = lines[textOf(body.priceLineType)]
      if (!from || !to || !line) return refuse(404, say('No prices for this pair', '暂无该币对价格'))
      // The first page holds the whole line, so later pages are empty.
      if (numberOf(body.pageNum, 1) > 1) return ok([])
      const points = momentsOf(line, now()).map(time => ({
        crateAt: Math.floor(time / 1000),
        price: rate(from.name, to.name, time),
      }))
      return ok(points)
    },
    { open: true },
  )

  world.operation(
    'getPriceLine',
    ({ body, say }) => {
      const base = findCoin(textOf(body.fromCoin))
      const target = findCoin(textOf(body.toCoin))
      const line = exchangeLines[textOf(body.priceLineType)]
      if (!base || !target || !line) return refuse(404, say('No prices for this pair', '暂无该币对价格'))
      const points = momentsOf(line, now()).map(time => ({
        crateAt: Math.floor(time / 1000),
        price: rate(base.name, target.name, time),
        oppositePrice: rate(target.name, base.name, time),
        baseCoin: base.name,
        targetCoin: target.name,
      }))
      return ok(points)
    },
    { open: true },
  )
}
