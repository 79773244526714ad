/*
 * Checks the pure functions that turn a wished exchange and the platform's pairs into a request, a
 * price or limits. Two builders supply the pairs and wishes for the tables, and requests are
 * shortened to one string of pair, side and `isReverse`. No state is shared, so the order of the
 * tests doesn't matter.
 */
import { expect, test } from 'vitest'
import type { CoinPairMatch } from './records'
import { createRequest, createWaiting, limitsOf, priceOf, type QuoteWish } from './request'

/**
 * Only the two codes and `isTransfer` influence a request; the step, digits and limits play no
 * part in it.
 */
const match = (baseCoin: string, targetCoin: string, isTransfer = false): CoinPairMatch => ({
  isTransfer,
  matchCoinPars: [
    {
      baseCoin,
      targetCoin,
      isTradable: true,
      quantityPrecision: '0.0001',
      priceSignificantDigits: 2,
      minQuantityPerTrade: 1,
      maxQuantityPerTrade: 9,
    },
  ],
})
/**
 * The trailing dot is deliberate: the request has to carry the plain "100".
 */
const wish = (pay: string, receive: string, counts: 'pay' | 'receive' = 'pay'): QuoteWish => ({
  pay,
  receive,
  counts,
  amount: '100.',
})

// BTC/USDT is no pair of USD and BTC, so the paid coin becomes the base: USDBTC, sell. USD/USDT is
// set aside too, or paying USDT for USD would become "USDUSDT buy", which means paying dollars.
test.each([
  [match('BTC', 'USD'), wish('USD', 'BTC'), 'BTCUSD buy 0'],
  [match('BTC', 'USD'), wish('USD', 'BTC', 'receive'), 'BTCUSD buy 1'],
  [match('BTC', 'USD'), wish('BTC', 'USD'), 'BTCUSD sell 0'],
  [match('BTC', 'USD'), wish('BTC', 'USD', 'receive'), 'BTCUSD sell 1'],
  [match('BTC', 'USDT'), wish('USD', 'BTC'), 'USDBTC sell 0'],
  [{ isTransfer: false, matchCoinPars: [] }, wish('BTC', 'SHIB', 'receive'), 'BTCSHIB sell 1'],
  [match('USDC', 'USDT', true), wish('USDT', 'USDC'), 'USDTUSDC sell 0'],
  [match('USD', 'USDT'), wish('USD', 'USDT'), 'USDUSDT buy 0'],
  [match('USD', 'USDT'), wish('USDT', 'USD'), 'USDTUSD sell 0'],
  [match('USD', 'USDT', true), wish('USD', 'USDT'), 'USDUSDT buy 0'],
  [match('BTC', 'USD'), wish('BTC', 'BTC'), undefined],
  [match('BTC', 'USD'), { ...wish('USD', 'BTC'), amount: '0.00' }, undefined],
  [undefined, wish('USD', 'BTC'), undefined],
])('%#: a request that the platform can take for nothing else', (pair, wanted, request) => {
  const made = createRequest(pair, wanted)
  expect(made && `${made.coinPair} ${made.side} ${made.isReverse}`).toBe(request)
  if (made) expect(made.amount).toBe('100')
})

// With only BTC/USDT known, `createRequest` would name USDBTC; here BTC is made the base instead.
// A pair of exactly the two is kept even with USD as its base, and a transfer ignores the awaited
// coin.
test.each([
  [match('BTC', 'USD'), wish('USD', 'BTC'), 'BTCUSD buy'],
  [match('USD', 'BTC'), wish('USD', 'BTC'), 'USDBTC sell'],
  [match('BTC', 'USDT'), wish('USD', 'BTC'), 'BTCUSD buy'],
  [match('BTC', 'USDT'), wish('BTC', 'USD'), 'BTCUSD sell'],
  [match('USDT', 'USDC', true), wish('USDT', 'USDC'), 'USDTUSDC sell'],
  [undefined, wish('USD', 'BTC'), undefined],
])(
  '%#: an order that waits for the price of a BTC names a pair that says whose price it is',
  (pair, wanted, request) => {
    const made = createWaiting(pair, wanted, 'BTC')
    expect(made && `${made.coinPair} ${made.side}`).toBe(request)
  },
)

// The quote counts units received per unit paid, so the coin received needs the inverse: 32 ETH
// for one BTC makes an ETH cost 1 / 32 = 0.03125 BTC. The coin paid takes the quote as it is.
test.each([
  ['BTC', wish('USD', 'BTC'), '0.00001', '100000'],
  ['ETH', wish('BTC', 'ETH'), '32', '0.03125'],
  ['HKD', wish('HKD', 'USD'), 0.128, '0.128'],
  ['BTC', wish('USD', 'BTC'), undefined, undefined],
])('one %s costs, in %o at %s, %s: whatever its size', (coin, exchange, viewPrice, price) => {
  expect(priceOf(coin, exchange, viewPrice)).toBe(price)
})

/** In the base coin they are the platform's, however that writes its code; in the other there is room for a moving price. */
test.each([
  ['BTC', undefined, { least: '0.0001', most: '10' }],
  ['btc', '95000', { least: '0.0001', most: '10' }],
  ['USD', '95000.7', { least: '9.98', most: '902506.65' }],
  ['USD', undefined, {}],
])('one trade in %s, where a BTC costs %s: %o', (coin, price, limits) => {
  // In USD the least is 0.0001 × 95000.7 × 1.05 = 9.9750735, raised to 9.98; the most is 10 ×
  // 95000.7 × 0.95 = 902506.65.
  const pair = { baseCoin: 'btc', targetCoin: 'USD', minQuantityPerTrade: 0.0001, maxQuantityPerTrade: '10' }
  // `toEqual` ignores keys that are undefined, so limits without a price match an empty object.
  expect(limitsOf(pair, coin, price, coin === 'USD' ? 2 : 8)).toEqual(limits)
})
