/*
 * Answers the wallet's questions about balances, worth and income from the ledger and the market
 * prices. A request's asset code becomes a scope of accounts and coins; valueOf adds up that scope
 * in US dollars at a given moment, includes the registered value sources where they apply, and
 * converts once at the end. Totals, charts and income are all built on it, while the balance lists
 * go through balanceRows and value each coin themselves. Sums stay in Big until the reply is
 * formed, so rounding doesn't build up. An unknown currency is refused before anything is
 * calculated.
 */
import Big from 'big.js'
import { coinPictureAddress, coins, findCoin } from '../frame/coins.ts'
import { ok, pageOf, perWorld, refuse, textOf, type UserCall, type World } from '../frame/index.ts'
import type { Account, HoldCause, Place } from '../frame/ledger.ts'
import { priceAt } from '../markets/prices.ts'
import { movedIn } from './income.ts'

const hour = 60 * 60_000
const day = 24 * hour

/** Ranges of the asset charts, each with the distance between its points. */
const ranges: Record<string, { length: number; step: number }> = {
  day: { length: day, step: hour / 2 },
  week: { length: 7 * day, step: 4 * hour },
  month: { length: 30 * day, step: day },
  half_year: { length: 180 * day, step: 3 * day },
}

/**
 * Leaving out both fiat and coin takes in everything the accounts hold, and only then are the
 * value sources counted.
 */
interface Scope {
  accounts: Account[]
  /** Only currencies or only crypto; or only one coin. */
  fiat?: boolean
  coin?: string
}

const everyAccount: Account[] = ['FUNDS', 'CONTRACT', 'STOCK_US', 'STOCK_HK']

/**
 * What the app's codes for assets stand for. The funding account has two: 1 for its coins and 16 for its currencies;
 * 6 is the contract account without open positions.
 */
function scopeOf(body: Record<string, unknown>): Scope {
  // A missing or unknown code falls through to all accounts. Code 6 has the same scope as 2; the
  // amount operation is what leaves the positions out.
  switch (Number(body.assetType)) {
    case 1:
      return { accounts: ['FUNDS'], fiat: false }
    case 2:
    case 6:
      return { accounts: ['CONTRACT'] }
    case 3:
      return { accounts: ['STOCK_US'] }
    case 4:
      return { accounts: ['STOCK_HK'] }
    case 15:
      return { accounts: ['FUNDS'], coin: textOf(body.symbol).toUpperCase() }
    case 16:
      return { accounts: ['FUNDS'], fiat: true }
    default:
      return { accounts: everyAccount }
  }
}

/**
 * With fiat set, a name that findCoin doesn't know is in neither group; without it, such a name
 * still counts.
 */
const isIn = ({ coin, fiat }: Scope, name: string) =>
  (!coin || name === coin) && (fiat === undefined || findCoin(name)?.fiat === fiat)

/** Values beside the balances, in US dollars: the open profit of positions, or less than nothing for what is lent. */
export type ValueSource = (uid: string, account: Account, at: number) => Big.BigSource

/**
 * Each source is asked once per account in scope, so it has to answer for that account alone, or
 * its value would be counted several times.
 */
export const valueSources = perWorld((): ValueSource[] => [])

export function operations(world: World): void {
  const { ledger, clock } = world

  // Both the holdings and the prices are taken at the moment asked for, which is what lets the
  // income and the history charts use this for the past.
  function valueOf(uid: string, scope: Scope, currency: string, at: number, withPositions = true): Big {
    let dollars = new Big(0)
    for (const account of scope.accounts) {
      for (const { coin, amount } of ledger.holdings(uid, account, at)) {
        if (isIn(scope, coin)) dollars = dollars.plus(amount.times(priceAt(coin, at)))
      }
      // These values belong to an account as a whole and not to a coin, so a scope that picks out
      // coins can't claim them.
      if (scope.coin || scope.fiat !== undefined || !withPositions) continue
      for (const value of valueSources(world)) dollars = dollars.plus(value(uid, account, at))
    }
    // Prices are in dollars per unit: 500 dollars in a currency priced at 0.125 are 4000.
    return dollars.div(priceAt(currency, at))
  }

  /** A value as the app gets it, in the decimals of its currency. */
  const rounded = (value: Big, currency: string) => Number(value.round(findCoin(currency)?.fiat ? 2 : 8))

  // The user's own pricing coin steps in only when no currency was sent; a name that isn't known
  // gives undefined, and the callers refuse it.
  const currencyOf = ({ body, user }: UserCall) => findCoin(textOf(body.convertCoin) || user.pricingCoin)?.name

  const unknownCurrency = ({ say }: UserCall) => refuse(400, say('Unknown currency', '未知币种'))

  world.operation('amount', call => {
    const currency = currencyOf(call)
    if (!currency) return unknownCurrency(call)
    const { user, body } = call
    const scope = scopeOf(body)
    const withPositions = Number(body.assetType) !== 6
    const held = scope.accounts.flatMap(account => ledger.holdings(user.uid, account))
    const symbolAmounts: Record<string, string> = {}
    for (const { coin, amount } of held) {
      // The same coin may be held in several accounts, so its amounts are added. toFixed writes
      // the sum without an exponent, however small it is.
      if (isIn(scope, coin)) symbolAmounts[coin] = amount.plus(symbolAmounts[coin] ?? 0).toFixed()
    }
    const value = valueOf(user.uid, scope, currency, clock.now(), withPositions)
    return ok({ amount: rounded(value, currency), symbolAmounts })
  })

  world.operation('increaseRate', call => {
    const currency = currencyOf(call)
    if (!currency) return unknownCurrency(call)
    const { user, body } = call
    const { length } = ranges[textOf(body.recordType)] ?? ranges.day
    const scope = scopeOf(body)
    const now = clock.now()
    const before = valueOf(user.uid, scope, currency, now - length)
    // Tells places within the scope from those outside, so that money crossing its border can be
    // separated from income.
    const isInside = ({ account, coin }: Place) => scope.accounts.includes(account) && isIn(scope, coin)
    const moved = movedIn(ledger, user.uid, isInside, now - length, currency)
    // What came in from outside isn't earned. From 1000 before, 200 moved in and 1260 now, the
    // income is 60.
    const income = valueOf(user.uid, scope, currency, now).minus(before).minus(moved)
    // Money added joins the base of the rate: in that example 60 / 1200 = 0.05. Money taken out
    // doesn't shrink it, since the start value was at work; a base of zero gives a rate of 0
    // instead of a division by zero.
    const atWork = moved.gt(0) ? before.plus(moved) : before
    return ok({
      incrementAmount: rounded(income, currency),
      increaseRate: atWork.eq(0) ? 0 : Number(income.div(atWork).round(6)),
    })
  })

  world.operation('assetRecordList', call => {
    const currency = currencyOf(call)
    if (!currency) return unknownCurrency(call)
    const { user, body } = call
    const { length, step } = ranges[textOf(body.timeType)] ?? ranges.day
    const now = clock.now()
    const scope = scopeOf(body)
    // The extra point puts both ends on the chart: a day in half-hour steps has 48 + 1 = 49
    // points, the last of them now.
    const points = Array.from({ length: length / step + 1 }, (_, index) => {
      const time = now - length + index * step
      // The clock counts milliseconds, but the reply carries whole seconds.
      return { recordAt: Math.floor(time / 1000), amount: rounded(valueOf(user.uid, scope, currency, time), currency) }
    })
    return ok(points)
  })

  // All parts are valued at one moment, and shares are taken from the unrounded values.
  // Proportions are percentages, so 1 of 8 becomes 12.5; a total of zero gives 0 for each part.
  function chartRows(call: UserCall, currency: string, parts: Array<[string, Scope]>) {
    const now = clock.now()
    const values = parts.map(([name, scope]) => ({ name, value: valueOf(call.user.uid, scope, currency, now) }))
    const total = values.reduce((sum, { value }) => sum.plus(value), new Big(0))
    return values.map(({ name, value }) => ({
      accountTypeChartEnums: name,
      amount: rounded(value, currency),
      proportion: total.eq(0) ? 0 : Number(value.div(total).times(100).round(2)),
    }))
  }

  world.operation('accountNewChart', call => {
    const currency = currencyOf(call)
    if (!currency) return unknownCurrency(call)
    const rows = chartRows(call, currency, [
      ['FUND_ALL', { accounts: ['FUNDS'] }],
      ['CONTRACT_COIN_ALL', { accounts: ['CONTRACT'] }],
      ['STOCK_ALL', { accounts: ['STOCK_US', 'STOCK_HK'] }],
    ])
    return ok(rows)
  })

  world.operation('accountChart', call => {
    const currency = currencyOf(call)
    if (!currency) return unknownCurrency(call)
    // Here the funding account is split by kind of coin and the stock account by market, where
    // accountNewChart has one row for each.
    const rows = chartRows(call, currency, [
      ['FUND_FAIT_ALL', { accounts: ['FUNDS'], fiat: true }],
      ['FUND_ENCRYPTION_ALL', { accounts: ['FUNDS'], fiat: false }],
      ['CONTRACT_COIN_ALL', { accounts: ['CONTRACT'] }],
      ['STOCK_USD_ALL', { accounts: ['STOCK_US'] }],
      ['STOCK_HKD_ALL', { accounts: ['STOCK_HK'] }],
    ])
    return ok(rows)
  })

  /** Who hides small balances doesn't see what is worth less than a dollar either. */
  const isListed = (showZero: unknown, balance: Big, dollars: Big) =>
    showZero === true || (showZero === false ? dollars.gte(1) : !balance.eq(0))

  /** The coins of an account as every balance list shows them, the most valuable first. */
  function balanceRows(call: UserCall, currency: string) {
    const { user, body, origin } = call
    const account = (textOf(body.account) || 'FUNDS') as Account
    // The search matches any part of a name, and an empty one matches every coin.
    const search = textOf(body.symbol).toUpperCase()
    // A missing or null flag means both kinds. Number comes first because the text '0' would
    // otherwise count as true.
    const fiat = body.fiat === undefined || body.fiat === null ? undefined : Boolean(Number(body.fiat))
    const now = clock.now()
    const rows = coins
      .filter(coin => (fiat === undefined || coin.fiat === fiat) && coin.name.includes(search))
      .map(coin => {
        const place = { uid: user.uid, account, coin: coin.name }
        const balance = ledger.balance(place)
        const value = balance.times(priceAt(coin.name, now)).div(priceAt(currency, now))
        return { coin, balance, value, frozen: ledger.frozen(place), available: ledger.available(place) }
      })
      .filter(({ balance, value }) => isListed(body.showZero, balance, value.times(priceAt(currency, now))))
      .sort((a, b) => b.value.cmp(a.value))
    // The total covers only the rows left after filtering, so percent is a share of what is
    // listed, as a fraction of one and not of a hundred.
    const total = rows.reduce((sum, { value }) => sum.plus(value), new Big(0))
    return rows.map(({ coin, balance, value, frozen, available }) => ({
      id: coin.id,
      symbol: coin.name,
      name: coin.name,
      icon: coinPictureAddress(origin, coin.name),
      image: coinPictureAddress(origin, coin.name),
      fiat: coin.fiat,
      isFiat: coin.fiat,
      balance: balance.toFixed(),
      totalBalance: balance.toFixed(),
      availableBalance: available.toFixed(),
      freezeBalance: frozen.toFixed(),
      convertAmount: rounded(value, currency),
      convertBalance: rounded(value, currency),
      percent: total.eq(0) ? 0 : Number(value.div(total).round(6)),
    }))
  }

  world.operation('symbolBalanceNewListBySymbol', call => {
    const currency = currencyOf(call)
    if (!currency) return unknownCurrency(call)
    const wanted = textOf(call.body.symbol).toUpperCase()
    // The search in balanceRows also finds longer names, such as USDT for USD, so the exact one is
    // picked out here. A coin with no balance gives an empty list unless showZero asks for it.
    const rows = balanceRows(call, currency).filter(({ symbol }) => symbol === wanted)
    return ok({ data: rows, hasNext: false, total: rows.length })
  })

  /** Why a part of a coin can't be spent; the parts add up to what its balance calls frozen. */
  world.operation('querySymbolFreezeDetail', ({ user, body }) => {
    const holds = ledger.holds({ uid: user.uid, account: 'FUNDS', coin: textOf(body.symbol).toUpperCase() })
    const sums = new Map<HoldCause, Big>()
    // Holds with the same cause are merged into one sum; the map keeps causes in the order they
    // first appear.
    for (const { cause, amount } of holds) sums.set(cause, amount.plus(sums.get(cause) ?? 0))
    const breakdown = [...sums].map(([cause, sum]) => ({ category: `${cause}_FREEZE` as const, amount: sum.toFixed() }))
    return ok({ breakdown })
  })

  for (const name of [
    'assetCoinBalanceList',
    'fastAssetCoinBalanceList',
    'symbolBalanceList',
    'symbolBalanceNewList',
    'getsymbolBalanceListPaged',
  ] as const) {
    world.operation(name, call => {
      const currency = currencyOf(call)
      // The page size of 100 is a default that a size in the request replaces, as the body is
      // spread after it.
      return currency ? ok(pageOf(balanceRows(call, currency), { pageSize: 100, ...call.body })) : unknownCurrency(call)
    })
  }

  world.operation('unrealizedProfit', call => {
    const currency = currencyOf(call)
    if (!currency) return unknownCurrency(call)
    const now = clock.now()
    // Only the contract account is asked for; the balances themselves play no part in this figure.
    const dollars = valueSources(world).reduce(
      (sum, value) => sum.plus(value(call.user.uid, 'CONTRACT', now)),
      new Big(0),
    )
    return ok({ convertAmount: rounded(dollars.div(priceAt(currency, now)), currency) })
  })

  world.operation('symbolAvailableBalance', ({ user, body, say }) => {
    const coin = findCoin(textOf(body.symbol))
    if (!coin) return refuse(400, say('Unknown currency', '未知币种'))
    const account = (textOf(body.account) || 'FUNDS') as Account
    const available = ledger.available({ uid: user.uid, account, coin: coin.name })
    // Rounding down keeps the figure from exceeding what is there: 1.239 with two decimals becomes
    // 1.23, where normal rounding would offer 1.24.
    const amount = available.round(coin.decimals, Big.roundDown).toFixed()
    return ok({
      symbol: coin.name,
      balance: amount,
      availableBalance: amount,
      maxWithdrawalAmount: amount,
      precision: coin.decimals,
    })
  })
}
