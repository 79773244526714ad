/*
 * Offers the feed its channels for contracts: trades, depth, bars, funding, quotes and positions.
 * Each frame is worked out afresh for the time that the feed passes in, and the feed decides when
 * to ask and whether the answer is worth sending. The only state kept here is each user's list of
 * positions. `liveContracts` has to run before anybody subscribes, since the feed looks a channel
 * up at that moment.
 */
import type { ContractPosition } from '../../src/trading/contracts/records.ts'
import { perUser, type World } from '../frame/index.ts'
import type { FrameParts } from '../frame/manners.ts'
import {
  type Contract,
  contractBars,
  contractBook,
  contractOf,
  contractPriceAt,
  contracts,
  contractTrades,
  fundingRateAt,
  markPriceAt,
} from './contracts.ts'
import { offerChannel } from './feed.ts'
import { lastDay } from './figures.ts'
import { type Bar, day, hour, lastBars, minute, type Period } from './prices.ts'

/**
 * Keys are the last part of a `kline` channel's name. Weeks and months go by the calendar, as
 * their bars don't fit a fixed count of milliseconds.
 */
const periods: Record<string, Period> = {
  '1min': minute,
  '5min': 5 * minute,
  '15min': 15 * minute,
  '30min': 30 * minute,
  '60min': hour,
  '4h': 4 * hour,
  '1day': day,
  '1week': 'week',
  '1month': 'month',
}

/**
 * With bars of one minute this reaches back 8 hours and 20 minutes.
 */
const barsInHistory = 500

/**
 * `idx` is in seconds, like the `before` that `history` gets; a bar's own time is in milliseconds.
 */
const toKline = ({ time, open, high, low, close, volume }: Bar) => ({
  idx: time / 1000,
  open,
  high,
  low,
  close,
  vol: volume,
})

const pad = (figure: number) => String(figure).padStart(2, '0')

/**
 * In the time zone of the machine that runs the sandbox, such as `2026-03-04 15:47:30`. Months
 * count from 0, hence the 1 added.
 */
function timeText(time: number): string {
  const date = new Date(time)
  const days = [date.getFullYear(), date.getMonth() + 1, date.getDate()].map(pad).join('-')
  return `${days} ${[date.getHours(), date.getMinutes(), date.getSeconds()].map(pad).join(':')}`
}

/** A user's open positions in contracts. Whoever changes them needn't tell anybody: the feed does. */
export const positionsOf = perUser((): ContractPosition[] => [])

/** One figure of every contract, by the keys that the app knows: `e_btcusdt`. */
const forAll = <Figure>(figure: (contract: Contract) => Figure) =>
  Object.fromEntries(contracts.map(contract => [`e_${contract.symbol}`, figure(contract)]))

/** Everything about contracts and coins that moves on the feed, and the user's open positions. */
export function liveContracts(world: World): void {
  /** A channel of one contract, whose symbol is the first group of the name. */
  function offer(
    name: RegExp,
    every: number,
    parts: FrameParts,
    frame: (contract: Contract, time: number, detail: string) => Record<string, unknown> | undefined,
    isPulse = false,
  ): void {
    offerChannel(world, {
      name,
      every,
      parts,
      isPulse,
      // `detail` is the second group of the name, or empty when the pattern has only one. An
      // unknown symbol gives no frame, and the feed then sends nothing.
      frame([symbol, detail = ''], time) {
        const contract = contractOf(symbol)
        return contract && frame(contract, time, detail)
      },
    })
  }

  offer(/^market_e_([a-z0-9]+)_trade_ticker$/, 500, { tick: 'contractTrades' }, (contract, time) => {
    const trades = contractTrades(contract, 50, time)
    const data = trades.map(({ id, time, price, volume, side }) => ({
      id,
      price,
      side,
      vol: volume,
      ds: timeText(time),
    }))
    // The first trade lends its id to the whole frame, so there must be at least one.
    return { tick: { id: trades[0].id, data } }
  })

  // The feed looks for due channels every 250 milliseconds, so a shorter interval would gain
  // nothing. The pattern lets only 0, 1 and 2 through as the step.
  offer(/^market_e_([a-z0-9]+)_depth_step([012])$/, 250, { data: 'contractDepth' }, (contract, time, step) => {
    const { bids, asks } = contractBook(contract, time, 30, Number(step))
    return { data: { buys: bids, asks } }
  })

  // `rose` is a fraction: from 100 to 105 gives 0.05. The coin's change serves for the contract,
  // since quoting by the thousand leaves a ratio as it is.
  offer(
    /^market_e_([a-z0-9]+)_info$/,
    1000,
    { data: 'contractInfo' },
    (contract, time) => ({
      data: {
        // What was paid last, and what will be paid at the end of this period.
        currentFundRate: fundingRateAt(contract, time - 8 * hour),
        nextFundRate: fundingRateAt(contract, time),
        rose: lastDay(contract.coin.code, time).change,
        indexPrice: markPriceAt(contract, time),
      },
    }),
    true,
  )

  // Goes past `offer`, which has no place for `history`.
  offerChannel(world, {
    name: /^market_e_([a-z0-9]+)_kline_(\w+)$/,
    every: 500,
    parts: { tick: 'contractBar', data: 'contractBars' },
    frame([symbol, name], time) {
      const contract = contractOf(symbol)
      // The pattern takes any word as a period, so unknown ones are turned away here.
      const period = periods[name]
      if (!contract || !period) return undefined
      const [live] = contractBars(contract, period, 1, time)
      return { tick: toKline(live) }
    },
    history([symbol, name], time, before) {
      const contract = contractOf(symbol)
      const period = periods[name]
      if (!contract || !period) return undefined
      // The bar that starts at `before` is already known and must stay out: 1000 seconds becomes
      // 999,999 milliseconds.
      const until = before === undefined ? time : before * 1000 - 1
      return { data: contractBars(contract, period, barsInHistory, until).map(toKline) }
    },
  })

  offerChannel(world, {
    name: /^user_position_(\d+)$/,
    every: 500,
    isPrivate: true,
    // The feed compares the frame's text with the last one, so a list changed in place is noticed
    // too.
    frame([uid]) {
      const user = world.people.users.get(uid)
      return user && { position: positionsOf(user) }
    },
  })

  offerChannel(world, {
    name: /^rate_symbol_all$/,
    every: 1000,
    parts: { data: 'contractQuotes' },
    isPulse: true,
    // The change is rounded to six decimals and turned back into a number: 0.0123456 goes out as
    // 0.012346.
    frame: (_, time) => ({
      data: forAll(contract => ({
        Lastestprice: contractPriceAt(contract, time),
        Rate: Number(lastDay(contract.coin.code, time).change.toFixed(6)),
      })),
    }),
  })

  offerChannel(world, {
    name: /^index_mark_price$/,
    every: 1000,
    parts: { data: 'contractMarks' },
    isPulse: true,
    frame: (_, time) => ({
      data: forAll(contract => ({
        indexPrice: markPriceAt(contract, time),
        markPrice: markPriceAt(contract, time),
      })),
    }),
  })

  offerChannel(world, {
    name: /^flash_prices$/,
    every: 1000,
    parts: { data: 'coinPrices' },
    isPulse: true,
    // Coins and contracts share one object. Their prefixes, `b2c2_` and `e_`, keep the keys apart,
    // so neither overwrites the other.
    frame(_, time) {
      const coins = contracts.map(({ coin }) => {
        const { open, close } = lastDay(coin.code, time)
        const kline = lastBars(coin.code, hour, 24, time).map(({ close }) => ({ close }))
        return [`b2c2_${coin.code}usd`.toLowerCase(), { open, close, kline }]
      })
      const marks = forAll(contract => ({ indexPrice: markPriceAt(contract, time) }))
      return { data: { ...Object.fromEntries(coins), ...marks } }
    },
  })
}
