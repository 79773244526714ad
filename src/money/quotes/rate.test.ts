/*
 * Runs `useRate` against a stubbed platform and expects the same price whichever way the platform
 * answers. Consistent prices are derived from one table of dollar values, and each row runs once
 * per manner of answering. The `coinPair` stub tells which pairs exist, the `fineGrainedCoinPrice`
 * stub gives the price, and the test waits for the result.
 */
import { createPinia, setActivePinia } from 'pinia'
import { effectScope } from 'vue'
import { expect, onTestFinished, test, vi } from 'vitest'
import { $api } from '@/api'
import { useSession } from '@/store/session'
import { useRate } from './rate'
import type { MatchedPair } from './records'

vi.mock('@/host/page', () => ({ usePage: () => ({ isShown: true }), onPageShow: vi.fn() }))

/** What one of each is worth in dollars. */
const worth: Record<string, number> = { BTC: 50_000, USD: 1, USDT: 1, HKD: 0.125 }
const priceOf = (coin: string, unit: string) => worth[coin]! / worth[unit]!

/** Platforms read the question in two ways, and some send the price alone. */
const manners = {
  'by the pair': (base: string, target: string) => ({ p: priceOf(base, target), op: priceOf(target, base) }),
  'as asked': (_: string, __: string, from: string, to: string) => ({ p: priceOf(from, to), op: priceOf(to, from) }),
  'a price alone': (base: string, target: string) => priceOf(base, target),
}

/**
 * The base is the first three letters, so rows can only name pairs whose base code has three.
 */
const pairOf = (name: string): MatchedPair => ({ baseCoin: name.slice(0, 3), targetCoin: name.slice(3) })

// For HKD in USD the pair's base, USD, is what gets asked about: 8 in every manner, turned into 1
// / 8 = 0.125.
test.each(
  Object.keys(manners).flatMap(manner =>
    [
      ['HKD', 'USD', 'USDHKD', ['USDHKD'], '0.125'],
      ['USD', 'HKD', 'USDHKD', ['USDHKD'], '8'],
      ['BTC', 'USD', 'BTCUSD', ['BTCUSDT', 'BTCUSD'], '50000'],
      ['USD', 'BTC', 'BTCUSD', ['BTCUSDT'], '0.00002'],
      // Without a pair a coin is priced in money; of two currencies nobody knows which is meant.
      ['USD', 'BTC', 'BTCUSD', [], '0.00002'],
      ['USD', 'HKD', 'USDHKD', [], undefined],
    ].map(row => [manner, ...row] as [string, string, string, string, string[], string | undefined]),
  ),
)('%s: one %s in %s, which the platform prices as %s and connects by %j, costs %s', async (...row) => {
  const [manner, coin, unit, priced, matched, price] = row
  setActivePinia(createPinia())
  useSession().changeIsLogin(true)
  const result = { isTransfer: false, matchCoinPars: matched.map(pairOf) }
  vi.spyOn($api, 'coinPair').mockResolvedValue({ code: 200, msg: '', result })
  vi.spyOn($api, 'fineGrainedCoinPrice').mockImplementation(async ({ fromCoin, toCoin }) => {
    // Taken from `priced`, not `matched`: the platform prices BTCUSD even where it tells only of
    // BTCUSDT or of no pair.
    const { baseCoin, targetCoin } = pairOf(priced)
    return {
      code: 200,
      msg: '',
      result: manners[manner as keyof typeof manners](baseCoin, targetCoin, fromCoin, toCoin),
    }
  })
  const page = effectScope()
  // Registered before the rate starts, so its effects end even when the expectation fails.
  onTestFinished(() => page.stop())
  const rate = page.run(() => useRate(coin, unit))!
  // Both are compared at once because the price is also undefined while loading; only `isMissing`
  // shows that the last row has ended without one.
  await vi.waitFor(() => expect([rate.price.value, rate.isMissing.value]).toEqual([price, !price]))
})
