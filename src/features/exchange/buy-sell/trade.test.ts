/*
 * Checks the arithmetic of a trade without any page or network: which side an amount counts for,
 * what stands in its way, and what an order at a target pays, receives and sends. The rows are
 * short sentences that small parsers turn into deals and entries. Orders at a target get their
 * request from the real createRequest, so the direction of the pair is tested along with the sums.
 */
import { expect, test } from 'vitest'
import type { CoinPairMatch, MatchedPair } from '@/money/quotes/records'
import { createRequest } from '@/money/quotes/request'
import { type Deal, findProblem, offsetPrice, orderAtTarget, triggerPriceOf, wishOf } from './trade'

/**
 * Reads a row such as 'buy BTC for USD'; the third word is there for the reader only and is
 * skipped.
 */
const deal = (text: string): Deal => {
  const [side, coin, , money] = text.split(' ')
  return { side: side as Deal['side'], coin: coin!, money: money! }
}
/**
 * The unit is resolved against the deal, so '1 BTC' counts in the coin only where BTC is the coin
 * being traded; in 'buy USDT for BTC' it would count as money.
 */
const entry = (text: string, { coin }: Deal) => {
  const [amount, unit] = text.split(' ')
  return { amount: amount!, unit: unit === coin ? 'coin' : 'money' } as const
}
const pair = (baseCoin: string, targetCoin: string): MatchedPair => ({
  baseCoin,
  targetCoin,
  isTradable: true,
  quantityPrecision: '0.0001',
  priceSignificantDigits: 2,
  minQuantityPerTrade: '0.001',
  maxQuantityPerTrade: '2',
})

test.each([
  ['buy BTC for USD', '50 USD', 'USD>BTC pay'],
  ['buy BTC for USD', '1 BTC', 'USD>BTC receive'],
  ['sell BTC for USD', '50 USD', 'BTC>USD receive'],
  ['sell BTC for USD', '1 BTC', 'BTC>USD pay'],
])('%s by typing %s asks for %s', (wanted, typed, asked) => {
  const { pay, receive, counts } = wishOf(deal(wanted), entry(typed, deal(wanted)))
  expect(`${pay}>${receive} ${counts}`).toBe(asked)
})

test.each([
  ['buy BTC for USD', '500 USD', '499.99', 'trade.cannotAfford'],
  ['buy BTC for USD', '500 USD', '500', undefined],
  ['buy BTC for USD', '0.01 BTC', '999', 'trade.cannotAfford'],
  ['sell BTC for USD', '500 USD', '0.0049', 'trade.notEnough'],
  ['sell BTC for USD', '0.005 BTC', '0.005', undefined],
  ['buy BTC for USD', '50 USD', '999', 'trade.atLeast $105.00'],
  ['buy BTC for USD', '0.0005 BTC', '999', 'trade.atLeast 0.001 BTC'],
  ['buy BTC for USD', '3 BTC', '999999', 'trade.atMost 2 BTC'],
  ['buy BTC for USD', '500 USD', undefined, undefined],
  ['buy BTC for USD', '0 USD', '0', undefined],
])('%s with %s and a balance of %s: %s', (wanted, typed, available, problem) => {
  const means = { price: '100000', available, pair: pair('BTC', 'USD'), decimals: typed.endsWith('USD') ? 2 : 8 }
  const found = findProblem(deal(wanted), entry(typed, deal(wanted)), means)
  // A problem without an amount joins to its key and a trailing space, which trim removes.
  expect(found && [found.key, found.amount].join(' ').trim()).toBe(problem)
})

/** What is paid, received and sent as the price that starts the order. */
test.each([
  ['buy BTC for USD', '60 USD', '60000', '60 0.001 buy 60000'],
  ['buy BTC for USD', '0.001 BTC', '60000', '60 0.001 buy 60000'],
  ['sell BTC for USD', '60 USD', '120000', '0.0005 60 sell 120000'],
  // As much as brings all that was typed.
  ['sell BTC for USD', '50 USD', '95000', '0.00052632 50 sell 95000'],
  // The pair counts the other way round, where a low price of one is a high price of the other.
  ['buy USDT for BTC', '100 USDT', '0.00001', '0.001 100 sell 100000'],
  ['buy USDT for BTC', '100 USDT', '0.000015', '0.0015 100 sell 66666.6666666667'],
  ['buy BTC for USD', '60 USD', '', undefined],
  ['buy BTC for USD', '60 USD', '0', undefined],
])('%s, %s at a target of %s: %s', (wanted, typed, price, expected) => {
  const trade = deal(wanted)
  // With USDT as the coin, BTC is still the base of the pair, so the request turns into a sale and
  // 0.00001 BTC for one USDT is sent as 100000.
  const matchCoinPars = [trade.coin === 'USDT' ? pair('BTC', 'USDT') : pair('BTC', 'USD')]
  const match: CoinPairMatch = { isTransfer: false, matchCoinPars }
  const order = orderAtTarget(trade, entry(typed, trade), {
    price,
    present: '95000',
    decimals: { paid: 8, received: 8 },
    requestFor: wish => createRequest(match, wish),
  })
  // 50 / 95000 is 0.000526315..., raised at eight decimals to 0.00052632 so that the sale still
  // brings the full 50. A target that is empty or zero makes no order.
  expect(order && [order.paid, order.received, order.request.side, triggerPriceOf(order)].join(' ')).toBe(expected)
  // Even where the amount typed is what comes in, the request carries what is paid.
  if (order) expect([order.request.amount, order.request.isReverse]).toEqual([order.paid, 0])
})

// A purchase is reached once its target is at or above the present price, a sale once its target
// is at or below it.
test.each([
  ['buy', '96000', true],
  ['buy', '94000', false],
  ['sell', '96000', false],
  ['sell', '94000', true],
])('to %s at %s does not wait when one costs 95000: %s', (side, price, isReached) => {
  const trade = deal(`${side} BTC for USD`)
  const order = orderAtTarget(trade, entry('60 USD', trade), {
    price,
    present: '95000',
    decimals: { paid: 8, received: 8 },
    requestFor: wish => createRequest({ isTransfer: false, matchCoinPars: [pair('BTC', 'USD')] }, wish),
  })
  expect(order?.isReached).toBe(isReached)
})

// 0.00001234 raised by 10 percent is 0.000013574, which rounds to 0.00001357.
test.each([
  ['buy', '95000', 5, '90250'],
  ['sell', '0.00001234', 10, '0.00001357'],
  ['buy', undefined, 5, undefined],
] as const)('%s at %s, %i percent better', (side, price, percent, target) =>
  expect(offsetPrice(side, price, percent)).toBe(target),
)
