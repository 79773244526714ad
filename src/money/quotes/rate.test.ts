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

test.each(
  Object.keys(manners).flatMap(manner =>
    [
      ['HKD', 'USD', 'USDHKD', '0.125'],
      ['USD', 'HKD', 'USDHKD', '8'],
      ['BTC', 'USD', 'BTCUSD', '50000'],
      ['USD', 'BTC', 'BTCUSDT', '0.00002'],
    ].map(row => [manner, ...row]),
  ),
)('%s: one %s in %s, by the pair %s, costs %s', async (manner, coin = '', unit = '', pair = '', price) => {
  setActivePinia(createPinia())
  useSession().changeIsLogin(true)
  const [baseCoin, targetCoin] = [pair.slice(0, 3), pair.slice(3)]
  const matchCoinPars: MatchedPair[] = [{ baseCoin, targetCoin }]
  vi.spyOn($api, 'coinPair').mockResolvedValue({ code: 200, msg: '', result: { isTransfer: false, matchCoinPars } })
  vi.spyOn($api, 'fineGrainedCoinPrice').mockImplementation(async ({ fromCoin, toCoin }) => ({
    code: 200,
    msg: '',
    result: manners[manner as keyof typeof manners](baseCoin, targetCoin, fromCoin, toCoin),
  }))
  const page = effectScope()
  onTestFinished(() => page.stop())
  const rate = page.run(() => useRate(coin, unit))!
  await vi.waitFor(() => expect(rate.price.value).toBe(price))
})
