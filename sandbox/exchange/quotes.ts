import Big from 'big.js'
import type { RfqOrderResult, RfqQuote } from '../../src/money/quotes/records.ts'
import { type Coin, findCoin } from '../frame/coins.ts'
import {
  type Answer,
  type Call,
  numberOf,
  ok,
  perWorld,
  refuse,
  textOf,
  type User,
  type World,
} from '../frame/index.ts'
import type { Account } from '../frame/ledger.ts'
import { rate } from '../markets/prices.ts'
import { refuseTrading } from '../verification/verification.ts'
import { addRecord } from '../wallet/records.ts'

const quoteLife = 30_000

/** Amounts that are bound until they expire or are exchanged, once. */
export interface BoundQuote {
  id: string
  uid: string
  pay: Coin
  receive: Coin
  paid: Big
  received: Big
  expiresAt: number
  /** What the one order for it was answered. */
  answer?: Answer<RfqOrderResult>
}

export interface Fill {
  orderId: string
  uid: string
  account: Account
  pay: Coin
  receive: Coin
  paid: Big
  received: Big
  time: number
}

const quotesOf = perWorld(() => new Map<string, BoundQuote>())
/** Every exchange that was carried out, for its detail page. */
export const fillsOf = perWorld((): Fill[] => [])
const refusals = perWorld(() => ({ code: 0, count: 0 }))

const stables = new Set(['USDT', 'USDC'])
const isDollar = ({ name }: Coin) => name === 'USD' || stables.has(name)

/** The one pair that connects two currencies: the dearer kind is its base. */
export function pairOf(one: Coin, other: Coin): { base: Coin; target: Coin } {
  const rank = (coin: Coin) => (coin.fiat ? (coin.name === 'USD' ? 0 : 1) : stables.has(coin.name) ? 2 : 3)
  return rank(one) >= rank(other) ? { base: one, target: other } : { base: other, target: one }
}

const inCoins = (dollars: number, { name }: Coin, now: number) =>
  new Big(new Big(dollars).div(rate(name, 'USD', now)).toPrecision(2))

/** What an exchange at this moment gives for an amount paid, or costs for an amount received. */
export function amountsFor(pay: Coin, receive: Coin, amount: Big, isReverse: boolean, now: number) {
  const price = new Big(rate(pay.name, receive.name, now))
  return isReverse
    ? { paid: amount.div(price).round(pay.decimals, Big.roundUp), received: amount, price }
    : { paid: amount, received: amount.times(price).round(receive.decimals, Big.roundDown), price }
}

/** Moves the money and writes both sides into the user's statement. More than there is throws. */
export function exchange(world: World, user: User, order: Omit<Fill, 'orderId' | 'uid' | 'time'>): Fill {
  const { account, pay, receive, paid, received } = order
  const orderId = world.newId()
  const place = { uid: user.uid, account }
  const legs = [
    { ...place, coin: pay.name, amount: paid.neg() },
    { ...place, account: 'FUNDS' as const, coin: receive.name, amount: received },
  ]
  world.ledger.book(legs, { kind: 'exchange', reference: orderId })
  const common = { family: 'FLASH', relatedId: orderId } as const
  addRecord(world, user, { ...common, type: 9901, coin: pay.name, amount: paid.neg(), account })
  addRecord(world, user, { ...common, type: 9902, coin: receive.name, amount: received })
  const fill = { ...order, orderId, uid: user.uid, time: world.clock.now() }
  fillsOf(world).push(fill)
  return fill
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
      const { base, target } = pairOf(pay, receive)
      return ok({ isTransfer: false, matchCoinPars: [describe(base, target)] })
    },
    { open: true },
  )

  const describe = (base: Coin, target: Coin) => ({
    baseCoin: base.name,
    targetCoin: target.name,
    isTradable: true,
    quantityPrecision: new Big(10).pow(-base.decimals).toFixed(),
    priceSignificantDigits: 2,
    minQuantityPerTrade: inCoins(1, base, now()).toFixed(),
    maxQuantityPerTrade: inCoins(200_000, base, now()).toFixed(),
  })

  type RfqBody = { baseCoin?: unknown; targetCoin?: unknown; amount?: unknown; isReverse?: unknown; side?: unknown }

  function quoteFor({ body, user, say }: Call<RfqBody>): Answer<RfqQuote> {
    const refusal = refusals(world)
    if (refusal.count > 0) {
      refusal.count--
      return refuse(refusal.code, say('There is no quote at the moment', '暂时无法获取报价'))
    }
    const [base, target] = [findCoin(textOf(body.baseCoin)), findCoin(textOf(body.targetCoin))]
    const text = textOf(body.amount)
    if (!base || !target || base === target) return refuse(400, say('There is no such pair', '暂无该币对'))
    if (!/^\d+(\.\d*)?$/.test(text) || Number(text) <= 0) return refuse(400, say('Enter an amount', '请输入金额'))
    const paysBase = textOf(body.side) === 'sell' || base.name + target.name === 'USDUSDT'
    const [pay, receive] = paysBase ? [base, target] : [target, base]
    const { paid, received, price } = amountsFor(pay, receive, new Big(text), numberOf(body.isReverse) === 1, now())
    const quantity = paysBase ? paid : received
    if (quantity.lt(inCoins(1, base, now())) || quantity.gt(inCoins(200_000, base, now()))) {
      return refuse(400, say('The amount is outside the limits of this pair', '金额超出该币对的限额'))
    }
    if (paid.lte(0) || received.lte(0)) return refuse(400, say('The amount is too small', '金额过小'))
    const quote = {
      id: world.newId(),
      uid: user?.uid ?? '',
      pay,
      receive,
      paid,
      received,
      expiresAt: now() + quoteLife,
    }
    quotesOf(world).set(quote.id, quote)
    return ok({
      rfqId: quote.id,
      viewPrice: price.toPrecision(12),
      sellAmount: paid.toFixed(),
      finalAddCoinAmount: received.toFixed(),
      validRfqExpireTime: Math.floor(quote.expiresAt / 1000),
    })
  }

  world.operation('Askrfq', quoteFor)
  world.operation('unAuthRfq', quoteFor, { open: true })

  world.operation('fineGrainedCoinPrice', ({ body, say }) => {
    const [from, to] = [findCoin(textOf(body.fromCoin)), findCoin(textOf(body.toCoin))]
    if (!from || !to) return refuse(400, say('There is no price for this pair', '暂无该币对价格'))
    const price = rate(from.name, to.name, now())
    return ok({ p: new Big(price).toPrecision(12), op: new Big(1).div(price).toPrecision(12) })
  })

  world.operation('addOrder', call => {
    const { user, body, say } = call
    const quote = quotesOf(world).get(textOf(body.requestForQuoteId))
    if (!quote || quote.uid !== user.uid) return refuse(9999, say('This quote has expired', '报价已过期'))
    if (quote.answer) return quote.answer
    if (quote.expiresAt < now()) return refuse(9999, say('This quote has expired', '报价已过期'))
    const held = refuseTrading(user, call)
    if (held) return held
    const account: Account = textOf(body.payType) === 'BANK' ? `BANK:${textOf(body.accountId)}` : 'FUNDS'
    const { pay, receive, paid, received } = quote
    if (world.ledger.available({ uid: user.uid, account, coin: pay.name }).lt(paid)) {
      return refuse(9999, say('Insufficient balance (不足)', '余额不足'))
    }
    const { orderId } = exchange(world, user, { account, pay, receive, paid, received })
    const coin = pay.fiat || isDollar(pay) ? received : paid
    quote.answer = ok({ orderStatus: 'SUCCESS', orderId, id: orderId, cryptoAmount: coin.toFixed() })
    return quote.answer
  })

  // {code, count}: so many of the next questions for a quote are refused.
  world.control('refuse-quotes', ({ code, count }) => {
    Object.assign(refusals(world), { code: numberOf(code, 19_010), count: numberOf(count, 1) })
  })
}
