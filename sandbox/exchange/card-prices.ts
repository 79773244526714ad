/*
 * Prices the purchase of coins with ordinary money and remembers what was offered. A request for a
 * quote works out amounts and fees, stores them at the front of the user's offers and answers with
 * them. An order has to name the same amounts again, which is how its stored offer is found, so
 * the purchase keeps the quoted price even when the rate has moved since. Two open operations list
 * the currencies, ways to pay and coins to choose from.
 */
import Big from 'big.js'
import type { CardCoin } from '../../src/features/exchange/card/records.ts'
import { type Coin, coinPictureAddress, coins, findCoin } from '../frame/coins.ts'
import { type Call, numberOf, ok, pageOf, perUser, type Refusal, refuse, textOf, type World } from '../frame/index.ts'
import { day, rate } from '../markets/prices.ts'

const card = 'debit-credit-card'
const methodNames: Record<string, string> = {
  [card]: 'Debit/Credit Card',
  'payid-bank-transfer': 'PayID Bank Transfer',
  'interac-bank-transfer': 'Interac Bank Transfer',
  'sepa-bank-transfer': 'SEPA Bank Transfer',
  'gbp-bank-transfer': 'Bank Transfer',
}

/** The ways to pay in each currency, and the limits of one purchase. */
const currencies: [code: string, minimum: number, maximum: number, methods: string[]][] = [
  ['USD', 30, 15_000, [card]],
  ['EUR', 30, 14_000, [card, 'sepa-bank-transfer']],
  ['CAD', 40, 20_000, [card, 'interac-bank-transfer']],
  ['GBP', 25, 12_000, [card, 'gbp-bank-transfer']],
  ['AUD', 45, 23_000, [card, 'payid-bank-transfer']],
  ['HKD', 250, 117_000, [card]],
  ['SGD', 40, 20_000, [card]],
  ['CHF', 30, 13_000, [card]],
  ['JPY', 4500, 2_300_000, [card]],
]

export interface CardPurchase {
  /** The way to pay, by its name. */
  method: string
  fiat: Coin
  coin: Coin
  fiatAmount: Big
  coinAmount: Big
  processingFee: Big
  networkFee: Big
}

/**
 * Ten minutes in milliseconds, measured on the world's clock.
 */
const quoteLife = 10 * 60_000

/** What each user was last offered; an order is taken at no other price. */
const offersOf = perUser((): (CardPurchase & { time: number })[] => [])

/** What a request wants bought and what that costs, or why it can't be. */
function price({ body, say }: Call, now: number): CardPurchase | Refusal {
  // An unknown currency leaves the list of methods empty, so the check below refuses it.
  const [code = '', minimum = 0, maximum = 0, methods = []] =
    currencies.find(([code]) => code === textOf(body.fiat)) ?? []
  const method = textOf(body.paymentMethodId)
  const [fiat, coin] = [findCoin(code), findCoin(textOf(body.crypto))]
  if (!fiat || !coin || coin.fiat || !methods.includes(method)) {
    return refuse(400, say("This can't be bought that way", '不支持该购买方式'))
  }
  // The amount in ordinary money decides if it is given; the amount in coins counts only without
  // it.
  const isByCoin = !textOf(body.fiatAmount)
  const amount = numberOf(isByCoin ? body.cryptoAmount : body.fiatAmount)
  const costs = rate(coin.name, fiat.name, now)
  const share = method === card ? 0.035 : 0.01
  // The network fee is what one US dollar costs in the chosen currency, rounded up to its smallest
  // unit.
  const networkFee = new Big(rate('USD', fiat.name, now)).round(fiat.decimals, Big.roundUp)
  // By coin, the total must still cover coins and network fee once the processing share is taken
  // from it, hence the division. For 0.01 of a coin at 50,000 USD by card: (500 + 1) / 0.965 =
  // 519.1709…, rounded up to 519.18 with two decimals.
  const fiatAmount = isByCoin
    ? new Big(costs)
        .times(amount)
        .plus(networkFee)
        .div(1 - share)
        .round(fiat.decimals, Big.roundUp)
    : new Big(amount).round(fiat.decimals, Big.roundDown)
  // The limits apply to the whole sum paid, fees included, and both ends are allowed.
  if (fiatAmount.lt(minimum) || fiatAmount.gt(maximum)) {
    const range = `${minimum} – ${maximum} ${code}`
    return refuse(400, say(`The amount must be within ${range}`, `金额须在 ${range} 之间`))
  }
  // The share is taken from the total, not from the worth of the coins: 3.5% of 519.18 is 18.1713,
  // rounded up to 18.18.
  const processingFee = fiatAmount.times(share).round(fiat.decimals, Big.roundUp)
  // By ordinary money, the fees come off first and the rest buys coins, rounded down. 100 USD by
  // card leaves 100 - 3.50 - 1 = 95.50, which at 50,000 buys 0.00191.
  const coinAmount = isByCoin
    ? new Big(amount)
    : fiatAmount.minus(processingFee).minus(networkFee).div(costs).round(coin.decimals, Big.roundDown)
  return { method: methodNames[method] ?? method, fiat, coin, fiatAmount, coinAmount, processingFee, networkFee }
}

/** The offer that a user takes up, by its amounts. */
export function takeOffer({ user, body, say }: Call, now: number): CardPurchase | Refusal {
  // Offers stand newest first, so the latest match wins. Amounts are compared as numbers, and an
  // offer exactly ten minutes old has expired. Without a user there is nothing to search, which
  // ends in the refusal.
  const offer = (user ? offersOf(user) : []).find(
    ({ fiat, coin, fiatAmount, coinAmount, time }) =>
      time > now - quoteLife &&
      fiat.name === textOf(body.fiat) &&
      coin.name === textOf(body.crypto) &&
      fiatAmount.eq(numberOf(body.fiatAmount)) &&
      coinAmount.eq(numberOf(body.cryptoAmount)),
  )
  return offer ?? refuse(400, say('The price has changed. Look at the new one.', '价格已变动，请查看新报价。'))
}

export function operations(world: World): void {
  const now = () => world.clock.now()

  world.operation(
    'getfiats',
    ({ say, origin }) =>
      ok(
        currencies.map(([code, minimum, maximum, methods]) => {
          // Each code in the table of currencies needs an entry that findCoin knows, or this
          // destructuring throws.
          const { english, chinese, symbol } = findCoin(code)!
          return {
            id: code,
            description: say(english, chinese),
            symbol,
            icon: coinPictureAddress(origin, code),
            supportedPaymentMethods: methods.map(id => ({
              id,
              name: methodNames[id] ?? id,
              minimum: String(minimum),
              maximum: String(maximum),
            })),
          }
        }),
      ),
    { open: true },
  )

  const describe = ({ name, decimals }: Coin, place: number, origin: string): CardCoin => {
    // The change is a fraction of the earlier price: from 100 to 110 gives 0.1.
    const [price, before] = [rate(name, 'USD', now()), rate(name, 'USD', now() - day)]
    return {
      id: name,
      icoin: coinPictureAddress(origin, name),
      lastPrice: price,
      rait: Number((price / before - 1).toFixed(6)),
      hot: name === 'BTC',
      popular: place < 5,
      newest: name === 'SUI',
      blockchains: [{ minimum: new Big(40).div(price).round(Math.min(decimals, 6), Big.roundUp).toFixed() }],
    }
  }

  world.operation(
    'cryptocurrencies',
    ({ body, origin }) => {
      const wanted = textOf(body.keyword).toUpperCase()
      // Places are given before the search narrows the list, so a coin keeps its popular mark,
      // which depends on its place, whatever the keyword. An empty keyword matches every coin
      // here.
      const found = coins
        .filter(({ fiat }) => !fiat)
        .map((coin, place) => ({ coin, place }))
        .filter(({ coin }) => coin.name.includes(wanted) || coin.english.toUpperCase().includes(wanted))
      // The older page wants all of them at once.
      const rows = textOf(body.pageNum) ? pageOf(found, body).data : found
      return ok(rows.map(({ coin, place }) => describe(coin, place, origin)))
    },
    { open: true },
  )

  world.operation('retrieveQuotes', call => {
    const offer = price(call, now())
    // A refusal is told from a purchase by its code field, so CardPurchase must not get a field of
    // that name.
    if ('code' in offer) return offer
    const offers = offersOf(call.user)
    offers.unshift({ ...offer, time: now() })
    // The newest 20 offers are kept; one pushed out can't be ordered any more, even within its ten
    // minutes.
    offers.length = Math.min(offers.length, 20)
    return ok({
      fiatAmount: offer.fiatAmount.toFixed(),
      cryptoAmount: offer.coinAmount.toFixed(),
      processingFee: offer.processingFee.toFixed(),
      networkFee: offer.networkFee.toFixed(),
    })
  })
}
