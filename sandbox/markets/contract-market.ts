/*
 * Serves lists of contracts, the coins behind them, a price curve and each user's favourites.
 * Contracts are a fixed list; what changes is computed from the world's clock on each request.
 * Favourites are a set of contract ids per user, which also marks rows in the other lists.
 * Visitors may read most lists and simply have no favourites.
 */
import { numberOf, ok, pageOf, perUser, refuse, type User, type World } from '../frame/index.ts'
import coinPictures from './coin-pictures.json' with { type: 'json' }
import { contracts, contractRecord } from './contracts.ts'
import { lastDay } from './figures.ts'
import { bars, minute, quoteAt } from './prices.ts'
import { sortRows } from './sorting.ts'

const pictures: Record<string, string> = coinPictures

/** Ids of a user's favourite contracts, the newest first. */
const favouritesOf = perUser<Set<number>>(() => new Set())

const isFavourite = (user: User | null, id: number) => user !== null && favouritesOf(user).has(id)

/**
 * Also the order of precedence: if a request fills several of these fields, the first one here
 * wins.
 */
const orders = ['nameOrder', 'priceOrder', 'changeRateOrder', 'amountOrder'] as const

/** The lists of contracts and of the coins behind them, and the user's favourites among them. */
export function contractMarket(world: World): void {
  // A function, so each request reads the clock anew instead of keeping the time of registration.
  const now = () => world.clock.now()
  const find = (id: unknown) => contracts.find(contract => contract.id === numberOf(id))
  // Takes the user first and returns a function of one contract, ready to be passed to `map`.
  const recordFor = (user: User | null) => (contract: (typeof contracts)[number]) => ({
    ...contractRecord(contract, now()),
    isSelect: isFavourite(user, contract.id),
  })

  world.operation('contractSymbolList', ({ user, body }) => ok(pageOf(contracts.map(recordFor(user)), body)), {
    open: true,
  })

  world.operation(
    'getContractSymbol',
    ({ user, body, say }) => {
      const contract = find(body.id)
      return contract ? ok(recordFor(user)(contract)) : refuse(404, say('Unknown contract', '合约不存在'))
    },
    { open: true },
  )

  world.operation(
    'getContractSelfList',
    ({ user, body }) => {
      // A set keeps the order of first insertion, so a reversed copy has the newest first. Adding
      // 3, 1 and 3 again gives 1, 3.
      const ids = user ? [...favouritesOf(user)].reverse() : []
      // An id without a contract yields an empty list, which `flatMap` drops.
      return ok(pageOf(ids.flatMap(id => find(id) ?? []).map(recordFor(user)), body))
    },
    { open: true },
  )

  world.operation('addContractSelf', ({ user, body, say }) => {
    const contract = find(body.contractSymbolId)
    if (!contract) return refuse(404, say('Unknown contract', '合约不存在'))
    favouritesOf(user).add(contract.id)
    return ok()
  })

  world.operation('deleteContractSelf', ({ user, body }) => {
    // Removing an id that is not there changes nothing and is still answered with ok.
    favouritesOf(user).delete(numberOf(body.contractSymbolId))
    return ok()
  })

  world.operation(
    'isSelect',
    ({ user, body }) => {
      const id = numberOf(body.contractSymbolId)
      return ok(isFavourite(user, id) ? { contractSymbolId: id } : null)
    },
    { open: true },
  )

  world.operation('queryShareKline', ({ body }) => {
    const contract = find(body.contractId)
    const given = numberOf(body.startTime)
    // Smaller numbers are taken as seconds: 1700000000 becomes 1700000000000, while a present-day
    // time in milliseconds stays as it is.
    const start = given < 1e11 ? given * 1000 : given
    if (!contract || !start) return ok([])
    // Picks the shortest period that gives fewer than 200 bars. Ten hours are 600 bars of 1 minute
    // but 120 of 5, so 5 is taken; 40 days are still 240 bars of 4 hours, so days are used.
    const period = [1, 5, 15, 60, 240].find(minutes => (now() - start) / minutes / minute < 200) ?? 1440
    const list = bars(contract.coin.code, period * minute, start, now())
    // Bars hold the price of one coin; the lot turns it into the contract's unit, a thousand coins
    // for the cheapest.
    return ok(list.map(({ time, close }) => ({ timestamp: time / 1000, close: close * contract.lot })))
  })

  world.operation(
    'getCoinPriceList',
    ({ user, body }) => {
      const rows = contracts.map(({ id, coin }) => {
        const { open, change, volume } = lastDay(coin.code, now())
        // This list is about coins, so prices stay per coin and are not multiplied by the lot. The
        // turnover uses this same price.
        const closePrice = quoteAt(coin.code, now())
        return {
          id,
          coinSymbol: coin.code,
          coinImageBase64: pictures[coin.code] ?? '',
          contractImageBase64: '',
          closePrice,
          openPrice: open,
          changeRate: Number((change * 100).toFixed(2)),
          amount: Math.round(volume * closePrice),
          isSelect: isFavourite(user, id),
        }
      })
      // The keys must match the names in `orders`, as the chosen name picks the function that
      // reads the value to sort by.
      const keys = {
        nameOrder: (row: (typeof rows)[number]) => row.coinSymbol,
        priceOrder: (row: (typeof rows)[number]) => row.closePrice,
        changeRateOrder: (row: (typeof rows)[number]) => row.changeRate,
        amountOrder: (row: (typeof rows)[number]) => row.amount,
      }
      // With no field filled, the rows keep the order of the contracts. Otherwise the field's
      // value goes to `sortRows` along with the key.
      const order = orders.find(name => body[name])
      return ok(pageOf(order ? sortRows(rows, keys[order], body[order]) : rows, body))
    },
    { open: true },
  )
}
