/*
 * Drives `useCardQuote` with fake timers and a mocked provider, inside an effect scope that each
 * test's end stops. The cases cover the limits in both units, the number of requests made, and
 * what happens after a lost or a refused reply.
 */
import { createPinia, setActivePinia } from 'pinia'
import { afterEach, beforeEach, expect, type MockInstance, test, vi } from 'vitest'
import { type EffectScope, effectScope } from 'vue'
import { $api } from '@/api'
import { messages } from '@/i18n'
import { useSession } from '@/store/session'
import { useCardQuote } from './use-card-quote'

vi.mock('@/host/page', () => ({ usePage: () => ({ isShown: true }) }))

messages.en = { 'ct.minAmount': 'at least {amount}', 'ct.maxAmount': 'at most {amount}' }

let ask: MockInstance<typeof $api.retrieveQuotes>
let page: EffectScope

beforeEach(() => {
  vi.useFakeTimers()
  setActivePinia(createPinia())
  useSession().changeIsLogin(true)
  page = effectScope()
  // Repeats the side that was asked about and works out the other at 100 EUR a coin: 50 EUR give
  // 0.5, and 10 coins give 1000 EUR.
  ask = vi.spyOn($api, 'retrieveQuotes').mockImplementation(async ({ fiatAmount, cryptoAmount }) => ({
    code: 200,
    msg: '',
    result: {
      fiatAmount: fiatAmount ?? Number(cryptoAmount) * 100,
      cryptoAmount: cryptoAmount ?? Number(fiatAmount) / 100,
    },
  }))
})
afterEach(() => {
  page.stop()
  vi.useRealTimers()
})

/** One coin costs 100 EUR, and purchases of 50 to 1000 EUR are taken. */
const quoteFor = (amount: string, counts: 'fiat' | 'coin' = 'fiat') =>
  page.run(() =>
    useCardQuote(() => {
      // One limit is a number and the other a string, as a `Figure` may be either.
      const limits = { minimum: 50, maximum: '1000' }
      return { method: 'card', fiat: 'EUR', coin: 'ETH', amount, counts, limits }
    }),
  )!

// Money is held against the limits before asking, so 49.99 costs no request. For coins the price
// is known only from the quote: 0.4999 becomes 49.99 EUR after one request and is then refused.
// The limits themselves, 50 and 1000, are accepted.
test.each([
  ['fiat', '', undefined, undefined, 0],
  ['fiat', '0', undefined, 'at least €50.00', 0],
  ['fiat', '49.99', undefined, 'at least €50.00', 0],
  ['fiat', '50', '50', undefined, 1],
  ['fiat', '1000.01', undefined, 'at most €1,000.00', 0],
  ['coin', '0.4999', undefined, 'at least €50.00', 1],
  ['coin', '10', '1000', undefined, 1],
  ['coin', '10.01', undefined, 'at most €1,000.00', 1],
] as const)('counted in %s, %j costs %s: %s', async (counts, amount, costs, refusal, questions) => {
  const quote = quoteFor(amount, counts)
  // Longer than the default delay of 800 ms, so the request has gone out and been answered.
  await vi.advanceTimersByTimeAsync(1000)
  expect([quote.purchase.value?.fiatAmount, quote.refusal.value]).toEqual([costs, refusal])
  expect([ask.mock.calls.length, quote.isAsking.value]).toEqual([questions, false])
})

test('a quote that was lost is asked for again, and one that was refused is not', async () => {
  // No reply at all counts as lost; later calls fall back to the mock from `beforeEach`.
  ask.mockResolvedValueOnce(undefined)
  const quote = quoteFor('50')
  await vi.advanceTimersByTimeAsync(1000)
  expect([quote.purchase.value, quote.isAsking.value]).toEqual([undefined, false])
  await vi.advanceTimersByTimeAsync(5000)
  expect(quote.purchase.value?.fiatAmount).toBe('50')

  ask.mockResolvedValue({ code: 400, msg: 'Not today', result: null as never })
  await quote.refresh()
  await vi.advanceTimersByTimeAsync(20_000)
  // The three requests are the lost one, its repetition and the explicit refresh. A reply with a
  // code other than 200 is still an answer, so 20 seconds bring no fourth.
  expect([quote.refusal.value, ask.mock.calls.length]).toEqual(['Not today', 3])
})
