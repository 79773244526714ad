import Big from 'big.js'
import type { RfqOrderResult, RfqQuote } from '../../src/money/quotes/records.ts'
import { bankAccounts } from '../bank/accounts.ts'
import { addFlow } from '../bank/flows.ts'
import { type Coin, findCoin } from '../frame/coins.ts'
import {
  type Answer,
  type Call,
  numberOf,
  ok,
  perWorld,
  type Refusal,
  refuse,
  textOf,
  type User,
  type World,
} from '../frame/index.ts'
import type { Account } from '../frame/ledger.ts'
import { rate } from '../markets/prices.ts'
import { addRecord } from '../wallet/records.ts'
import { readProceeds, type SendOn } from './proceeds.ts'
import { isTradable } from './swap-coins.ts'

const quoteLife = 30_000

/** Amounts that are bound until they expire or are exchanged, once. */
export interface BoundQuote {
  id: string
  uid: string
  pay: Coin
  receive: Coin
  paid: Big
  received: Big
  /** Held back of the coin that the bank sells, until that is done. */
  frozen?: Big
  expiresAt: number
  /** What is received doesn't stay in the user's account. */
  sendOn?: SendOn
  /** What the one order for it was answered. */
  answer?: Answer<RfqOrderResult>
}

export interface Fill {
  orderId: string
  uid: string
  account: Account
  /** Where what was received went, if not to the funding account. */
  to?: Account
  pay: Coin
  receive: Coin
  paid: Big
  received: Big
  time: number
}

export const quotesOf = perWorld(() => new Map<string, BoundQuote>())
/** Every exchange that was carried out, for its detail page. */
export const fillsOf = perWorld((): Fill[] => [])
const refusals = perWorld(() => ({ code: 0, count: 0 }))

const stables = new Set(['USDT', 'USDC'])
export const isDollar = ({ name }: Coin) => name === 'USD' || stables.has(name)

/** Platforms connect two currencies by one pair or several, by none, by one with a third currency, or the other way round. */
const shapes = ['usual', 'several', 'none', 'third', 'turned'] as const
const shapeOf = perWorld(() => ({ name: 'usual' as (typeof shapes)[number] }))

interface Pair {
  base: Coin
  target: Coin
}

/** The one pair that connects two currencies, whichever is named first: the dearer kind is its base. */
export function pairOf(world: World, one: Coin, other: Coin): Pair {
  const rank = (coin: Coin) => (coin.fiat ? (coin.name === 'USD' ? 0 : 1) : stables.has(coin.name) ? 2 : 3)
  const isTurned = shapeOf(world).name === 'turned'
  const isBase = (rank(one) - rank(other) || one.id - other.id) > 0
  return isBase !== isTurned ? { base: one, target: other } : { base: other, target: one }
}

export function pairsOf(world: World, one: Coin, other: Coin): Pair[] {
  const pair = pairOf(world, one, other)
  const third = { ...pair, target: findCoin(pair.target.name === 'USDT' ? 'USD' : 'USDT')! }
  return { usual: [pair], several: [third, pair], none: [], third: [third], turned: [pair] }[shapeOf(world).name]
}

const inCoins = (dollars: number, { name }: Coin, now: number) =>
  new Big(new Big(dollars).div(rate(name, 'USD', now)).toPrecision(2))

/** What is received for an amount paid, or paid for an amount received, at so many units received for one paid. */
export const amountsAt = (price: Big, { pay, receive, amount, isReverse }: Omit<Wish, 'base'>) =>
  isReverse
    ? { paid: amount.div(price).round(pay.decimals, Big.roundUp), received: amount }
    : { paid: amount, received: amount.times(price).round(receive.decimals, Big.roundDown) }

export const isWithinLimits = (quantity: Big, base: Coin, now: number): boolean =>
  quantity.gte(inCoins(1, base, now)) && quantity.lte(inCoins(200_000, base, now))

type Exchange = Omit<Fill, 'orderId' | 'uid' | 'time'> & {
  /** Only for what should have happened earlier. */
  time?: number
}

/** Moves the money. Each side stands in the statement of the account that it changed. More than there is throws. */
export function exchange(world: World, user: User, order: Exchange): Fill {
  const { account, pay, receive, paid, received, time = world.clock.now() } = order
  const orderId = world.newId()
  const place = { uid: user.uid, account }
  const legs = [
    { ...place, coin: pay.name, amount: paid.neg() },
    { ...place, account: 'FUNDS' as const, coin: receive.name, amount: received },
  ]
  world.ledger.book(legs, { kind: 'exchange', reference: orderId, time })
  const common = { family: 'FLASH', relatedId: orderId, time } as const
  const bank = bankAccounts(user).find(({ id }) => account === `BANK:${id}`)
  const swap = { kind: 2, type: 8, amount: paid.neg(), other: receive.name, by: receive.name, orderId, time } as const
  if (bank) addFlow(world, user, bank, swap)
  else
    addRecord(world, user, {
      ...common,
      type: 9901,
      coin: pay.name,
      amount: paid.neg(),
      account,
      otherCoin: receive.name,
    })
  addRecord(world, user, { ...common, type: 9902, coin: receive.name, amount: received, otherCoin: pay.name })
  const fill = { ...order, orderId, uid: user.uid, time }
  fillsOf(world).push(fill)
  return fill
}

export interface Wish {
  pay: Coin
  receive: Coin
  amount: Big
  /** The amount is one to receive, not to pay. */
  isReverse: boolean
  /** The pair's coin in which limits and prices are told. */
  base: Coin
}

type RequestBody = {
  baseCoin?: unknown
  targetCoin?: unknown
  amount?: unknown
  isReverse?: unknown
  side?: unknown
} & Partial<Record<'transferOut' | 'transferJsonStr', unknown>>

/** What a request wants exchanged, or why that can't be. */
export function readWish({ body, say }: Call<RequestBody>): Wish | Refusal {
  const [base, target] = [findCoin(textOf(body.baseCoin)), findCoin(textOf(body.targetCoin))]
  const text = textOf(body.amount)
  if (!base || !target || base === target) return refuse(400, say('There is no such pair', '暂无该币对'))
  if (!/^\d+(\.\d*)?$/.test(text) || Number(text) <= 0) return refuse(400, say('Enter an amount', '请输入金额'))
  const paysBase = textOf(body.side) === 'sell' || base.name + target.name === 'USDUSDT'
  const [pay, receive] = paysBase ? [base, target] : [target, base]
  return { pay, receive, amount: new Big(text), isReverse: numberOf(body.isReverse) === 1, base }
}

export function operations(world: World): void {
  const now = () => world.clock.now()

  world.operation(
    'coinPair',
    ({ body, say }) => {
      const [pay, receive] = [findCoin(textOf(body.coin0)), findCoin(textOf(body.coin1))]
      if (!pay || !receive || pay === receive) return refuse(400, say('There is no such pair', '暂无该币对'))
      if (isDollar(pay) && isDollar(receive) && !pay.fiat && !receive.fiat) {
        return ok({ isTransfer: true, matchCoinPars: [describe(pay, receive)] })
      }
      const pairs = pairsOf(world, pay, receive)
      return ok({ isTransfer: false, matchCoinPars: pairs.map(({ base, target }) => describe(base, target)) })
    },
    { open: true },
  )

  const describe = (base: Coin, target: Coin) => ({
    baseCoin: base.name,
    targetCoin: target.name,
    isTradable: isTradable(base.name, target.name),
    quantityPrecision: new Big(10).pow(-base.decimals).toFixed(),
    priceSignificantDigits: 2,
    minQuantityPerTrade: inCoins(1, base, now()).toFixed(),
    maxQuantityPerTrade: inCoins(200_000, base, now()).toFixed(),
  })

  function quoteFor(call: Call<RequestBody>): Answer<RfqQuote> {
    const { user, say } = call
    const refusal = refusals(world)
    if (refusal.count > 0) {
      refusal.count--
      return refuse(refusal.code, say('There is no quote at the moment', '暂时无法获取报价'))
    }
    const wish = readWish(call)
    if ('code' in wish) return wish
    const { pay, receive, base } = wish
    if (!isTradable(pay.name, receive.name))
      return refuse(400, say('This pair is not traded at present', '该币对暂不可交易'))
    const price = new Big(rate(pay.name, receive.name, now()))
    const { paid, received } = amountsAt(price, wish)
    if (!isWithinLimits(pay === base ? paid : received, base, now())) {
      return refuse(400, say('The amount is outside the limits of this pair', '金额超出该币对的限额'))
    }
    if (paid.lte(0) || received.lte(0)) return refuse(400, say('The amount is too small', '金额过小'))
    const sendOn =
      user && numberOf(call.body.transferOut) === 1
        ? readProceeds(world, call, user, receive, received, call.body.transferJsonStr)
        : undefined
    if (sendOn && 'code' in sendOn) return sendOn
    // Who sells to the bank needs somewhat more, for the price may move until it is done.
    const frozen = !pay.fiat && receive.fiat ? paid.times('1.01').round(pay.decimals, Big.roundUp) : undefined
    const quote = {
      id: world.newId(),
      uid: user?.uid ?? '',
      pay,
      receive,
      paid,
      received,
      expiresAt: now() + quoteLife,
      frozen,
      sendOn,
    }
    quotesOf(world).set(quote.id, quote)
    return ok({
      rfqId: quote.id,
      viewPrice: price.toPrecision(12),
      sellAmount: paid.toFixed(),
      finalAddCoinAmount: received.toFixed(),
      ...(frozen && { frozenAmount: frozen.toFixed() }),
      validRfqExpireTime: Math.floor(quote.expiresAt / 1000),
    })
  }

  world.operation('Askrfq', quoteFor)
  world.operation('unAuthRfq', quoteFor, { open: true })

  world.operation('fineGrainedCoinPrice', ({ body, say }) => {
    const [from, to] = [findCoin(textOf(body.fromCoin)), findCoin(textOf(body.toCoin))]
    if (!from || !to) return refuse(400, say('There is no price for this pair', '暂无该币对价格'))
    const { base, target } = pairOf(world, from, to)
    const price = rate(base.name, target.name, now())
    return ok({ p: new Big(price).toPrecision(12), op: new Big(1).div(price).toPrecision(12) })
  })

  // {name}: how currencies are connected from now on.
  world.control('pairs', ({ name }) => {
    shapeOf(world).name = shapes.find(shape => shape === name) ?? 'usual'
  })

  // {code, count}: so many of the next questions for a quote are refused.
  world.control('refuse-quotes', ({ code, count }) => {
    Object.assign(refusals(world), { code: numberOf(code, 19_010), count: numberOf(count, 1) })
  })
}
