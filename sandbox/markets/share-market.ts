/*
 * Registers the operations that list, search and chart shares, and keeps favourites and past
 * searches for each user. A list starts from tradedShares or the favourites, turns shares into
 * rows with rowFor, and is then sorted and cut or paged. Questions about a single share mostly go
 * through about, which finds it by its symbol and leaves the figures to shares.ts. The favourites
 * and searches are arrays that the handlers change in place, so a later call sees what an earlier
 * one did.
 */
import type { StockMarket } from '../../src/lib/market-calendar.ts'
import { type Call, numberOf, ok, pageOf, perUser, refuse, textOf, type User, type World } from '../frame/index.ts'
import { nextRegular, statusAt, type TradeSession } from './sessions.ts'
import {
  companyFigures,
  latestDay,
  lotOf,
  type Share,
  shareBars,
  shareBook,
  shareOf,
  shareQuote,
  shareTrades,
  asText,
  timeline,
  tradedShares,
} from './shares.ts'
import { sortRows } from './sorting.ts'

/**
 * The id is made when the share is added; rows carry it, and delSelfStock takes it back.
 */
interface Favourite {
  id: string
  share: Share
}

/**
 * Newest first, as addSelfStock puts each new one at the front.
 */
const favouritesOf = perUser<Favourite[]>(() => [])
/** What was searched for; without a market it was looked for in both. */
const searchesOf = perUser<{ text: string; market?: StockMarket }[]>(() => [])

/**
 * Takes either case, so us becomes US. Anything else gives undefined, which the lists take as both
 * markets.
 */
const marketOf = (value: unknown): StockMarket | undefined => {
  const market = textOf(value).toUpperCase()
  return market === 'US' || market === 'HK' ? market : undefined
}

/**
 * A missing or unknown session counts as the regular one instead of being refused.
 */
const sessionOf = (value: unknown): TradeSession =>
  value === 'PreMarket' || value === 'AfterHours' ? value : 'Regular'

/** The most that a single order may be worth. */
export const largestOrder = { maxBuyUsdAmount: 500_000, maxSellUsdAmount: 500_000 }

/** Lists, quotes and charts of shares, and the user's favourites among them. */
export function shareMarket(world: World): void {
  const now = () => world.clock.now()
  // Compares by identity, so a favourite must hold the very object that the lists hand out, not a
  // copy of it.
  const favouriteOf = (user: User | null, share: Share) =>
    user ? favouritesOf(user).find(favourite => favourite.share === share) : undefined

  // One row serves every list; each list knows price and change by names of its own.
  const rowFor =
    ({ user, say }: Pick<Call, 'user' | 'say'>) =>
    (share: Share) => {
      const { close, change, volume } = latestDay(share, now())
      const favourite = favouriteOf(user, share)
      const price = asText(close, share)
      // A fraction, not per cent: a move from 100 to 101 gives 0.01. Rounding to six decimals
      // removes the noise of the floating point division.
      const rate = Number(change.toFixed(6))
      return {
        id: favourite?.id ?? '',
        isSelf: favourite !== undefined,
        symbol: share.code,
        name: say(share.english, share.chinese),
        market: share.market,
        lastPrice: price,
        latestPrice: price,
        rait: rate,
        changeRate: rate,
        curChangeRate: rate,
        amount: Math.round(volume * close),
      }
    }
  type Row = ReturnType<ReturnType<typeof rowFor>>
  // The row holds its price as text, and as text 9.00 would rank above 10.00.
  const byPrice = (row: Row) => Number(row.lastPrice)
  const byChange = (row: Row) => row.changeRate
  // The first of sortPrice, sortChange and sortBy that is set decides. With none of them the
  // direction is neither asc nor desc, so the rows keep the order in which they came.
  const sorted = (rows: Row[], { sortPrice, sortChange, sortBy, sortOrder }: Record<string, unknown>) => {
    if (sortPrice) return sortRows(rows, byPrice, sortPrice)
    if (sortChange) return sortRows(rows, byChange, sortChange)
    return sortRows(rows, sortBy === 'rait' ? byChange : byPrice, sortBy ? sortOrder : '')
  }

  // Sorting comes before the cut, so by price these are the first twenty of all shares, not the
  // twenty with the highest turnover put in order.
  world.operation(
    'getHotStock',
    call => ok(sorted(tradedShares(marketOf(call.body.market)).map(rowFor(call)), call.body).slice(0, 20)),
    { open: true },
  )

  world.operation(
    'dealAmountRank',
    call => {
      const rows = sortRows(tradedShares(marketOf(call.body.market)).map(rowFor(call)), row => row.amount, 'desc')
      // The figures are whatever is left of the row once the named fields are taken out.
      const ranking = rows.slice(0, 20).map(({ id, isSelf, symbol, name, market, ...figures }) => ({
        id,
        isSelf,
        symbol,
        name,
        market,
        baseDataList: [
          { name: 'latestPrice', value: figures.latestPrice },
          { name: 'amount', value: figures.amount },
          { name: 'curChangeRate', value: figures.curChangeRate },
        ],
      }))
      return ok(ranking)
    },
    { open: true },
  )

  // Serves users and visitors alike. An empty search matches every share and is not remembered;
  // nor is that of a visitor, who has no list to keep it in.
  function listShares(call: Call) {
    const wanted = textOf(call.body.symbol).toLowerCase()
    if (call.user && wanted) {
      const searches = searchesOf(call.user)
      // Whoever types is asked for after each letter, and means the last.
      const others = searches.filter(({ text }) => !wanted.startsWith(text))
      // Replaces the contents of the array itself, because that array is what is kept for the
      // user. The new search and nine others make ten at most. Typing a, ap, app leaves only app,
      // and repeating a search moves it to the front.
      searches.splice(0, Infinity, { text: wanted, market: marketOf(call.body.market) }, ...others.slice(0, 9))
    }
    const found = tradedShares(marketOf(call.body.market)).filter(share =>
      [share.code, share.english, share.chinese].some(name => name.toLowerCase().includes(wanted)),
    )
    return ok(pageOf(sorted(found.map(rowFor(call)), call.body), call.body))
  }
  world.operation('stockList', listShares)
  world.operation('stockListWithoutLogin', listShares, { open: true })

  world.operation('marketStockHistoryList', ({ user, body }) => {
    const searches = searchesOf(user)
    // A search made without a market belongs to both. If the request names no market, only such
    // searches are left.
    const isElsewhere = ({ market }: { market?: StockMarket }) =>
      market !== undefined && market !== marketOf(body.market)
    // Cleaning one market keeps the searches of the other. The answer below is then an empty list,
    // as it reads the same array.
    if (body.operType === 'clean') searches.splice(0, Infinity, ...searches.filter(isElsewhere))
    return ok(searches.filter(search => !isElsewhere(search)).map(({ text }) => text))
  })

  world.operation(
    'selfRecommend',
    call => {
      const recommended = (market: StockMarket) => tradedShares(market).slice(0, 8).map(rowFor(call))
      return ok({ usPList: recommended('US'), hkPList: recommended('HK') })
    },
    { open: true },
  )

  // Open, so that visitors see an empty list and the recommendations instead of being sent to the login page.
  world.operation(
    'selfStockList',
    call => {
      const market = marketOf(call.body.market)
      // A visitor has no favourites, and must not reach favouritesOf without a user.
      const shares = (call.user ? favouritesOf(call.user) : []).map(({ share }) => share)
      const rows = shares.filter(share => !market || share.market === market).map(rowFor(call))
      return ok(pageOf(sorted(rows, call.body), call.body))
    },
    { open: true },
  )

  world.operation('addSelfStock', ({ user, body, say }) => {
    const share = shareOf(textOf(body.symbol))
    // A request without a market passes; one that names the wrong market for the share is refused
    // like an unknown share. Indices can be added too, since shareOf finds whatever has a market.
    if (!share || (marketOf(body.market) ?? share.market) !== share.market) {
      return refuse(404, say('Unknown stock', '股票不存在'))
    }
    // Adding a share twice gives back the first id and leaves the favourite in its place.
    const favourite = favouriteOf(user, share) ?? { id: world.newId(), share }
    if (!favouritesOf(user).includes(favourite)) favouritesOf(user).unshift(favourite)
    return ok({ id: favourite.id })
  })

  world.operation('delSelfStock', ({ user, body, say }) => {
    const favourites = favouritesOf(user)
    const place = favourites.findIndex(({ id }) => id === textOf(body.id))
    if (place < 0) return refuse(404, say('Not among your favorites', '该股票不在自选中'))
    favourites.splice(place, 1)
    return ok()
  })

  // The first row is what can be sold, the second what open orders hold.
  world.operation('getStockHoldSell', ({ user, body }) => {
    const share = shareOf(textOf(body.symbol))
    if (!share) return ok([])
    // Shares are held in one account for each market, and the coin has the market as its ending,
    // so a share of the US market ends in .US.
    const place = { uid: user.uid, account: `STOCK_${share.market}`, coin: `${share.code}.${share.market}` } as const
    const rows = [world.ledger.available(place), world.ledger.frozen(place)]
    // Both rows are sent as soon as either holds something, since the app tells them apart by
    // position; with nothing in either the list is empty.
    return ok(rows.some(amount => amount.gt(0)) ? rows.map(balance => ({ balance: Number(balance) })) : [])
  })

  /** What anybody may ask about one share. */
  const about =
    <Result>(answer: (share: Share, call: Call) => Result) =>
    (call: Call) => {
      const share = shareOf(textOf(call.body.symbol))
      return share ? ok(answer(share, call)) : refuse(404, call.say('Unknown stock', '股票不存在'))
    }
  const open = { open: true } as const

  world.operation(
    'stockInfo',
    about((share, { user }) => {
      const favourite = favouriteOf(user, share)
      return {
        ...largestOrder,
        usName: share.english,
        cnyName: share.chinese,
        isSelf: favourite ? 1 : 0,
        selfId: favourite?.id ?? '',
        latestPrice: asText(latestDay(share, now()).close, share),
        market: share.market,
      }
    }),
    open,
  )
  world.operation(
    'quoteStockTrade',
    about(share => [{ symbol: share.code, lotSize: lotOf(share), spreadScale: share.decimals }]),
    open,
  )
  world.operation(
    'realtimeQuote',
    about(share => [{ ...shareQuote(share, now()), timestamp: now() }]),
    open,
  )
  world.operation(
    'storckCompanyBasicInfo',
    about(share => companyFigures(share, now())),
    open,
  )
  world.operation(
    'usdepthItems',
    about(share => [shareBook(share, now())]),
    open,
  )
  world.operation(
    'tradeTick',
    about((share, { body }) => [{ items: shareTrades(share, sessionOf(body.tradeSession), now()) }]),
    open,
  )
  world.operation(
    'marketkline',
    about((share, { body }) => [{ symbol: share.code, items: shareBars(share, textOf(body.period), now()) }]),
    open,
  )
  world.operation(
    'stockmarkettimeline',
    about((share, { body }) => {
      // Infinity sets no limit: thin then takes a step of one and keeps each row.
      const most = body.isFilterLine ? numberOf(body.totalLine, 100) : Infinity
      // Only a real true asks for the finished session; the text true does not.
      return [timeline(share, sessionOf(body.tradeSession), now(), body.preDayTimeLine === true, most)]
    }),
    open,
  )

  world.operation(
    'stockmarketstatus',
    ({ body, say }) => {
      const market = marketOf(body.market) ?? 'US'
      const status = statusAt(market, now())
      const marketStatus = status === 'MIDDLE_CLOSE' ? say('Midday break', '午间休市') : status
      // The msg and status keep the plain code, while marketStatus is put into words for the
      // midday break alone. During regular trade openTime is the present moment.
      return ok({ data: [{ market, status, marketStatus, openTime: nextRegular(market, now()) }], msg: status })
    },
    { open: true },
  )
}
