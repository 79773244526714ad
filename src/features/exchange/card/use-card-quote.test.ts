import { createPinia, setActivePinia } from 'pinia'
import { expect, test, vi } from 'vitest'
import { effectScope } from 'vue'
import { $api } from '@/api'
import { messages } from '@/i18n'
import { useCardQuote } from './use-card-quote'

messages.en = { 'ct.minAmount': 'at least {amount}', 'ct.maxAmount': 'at most {amount}' }

/** One coin costs 100 EUR, and purchases of 50 to 1000 EUR are taken. */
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
  vi.useFakeTimers()
  setActivePinia(createPinia())
  const ask = vi.spyOn($api, 'retrieveQuotes').mockImplementation(async ({ fiatAmount, cryptoAmount }) => ({
    code: 200,
    msg: '',
    result: {
      fiatAmount: fiatAmount ?? Number(cryptoAmount) * 100,
      cryptoAmount: cryptoAmount ?? Number(fiatAmount) / 100,
    },
  }))
  ask.mockClear()
  const limits = { minimum: 50, maximum: '1000' }
  const page = effectScope()
  const quote = page.run(() =>
    useCardQuote(() => ({ method: 'card', fiat: 'EUR', coin: 'ETH', amount, counts, limits })),
  )!
  await vi.advanceTimersByTimeAsync(1000)
  expect([quote.purchase.value?.fiatAmount, quote.refusal.value]).toEqual([costs, refusal])
  expect([ask.mock.calls.length, quote.isAsking.value]).toEqual([questions, false])
  page.stop()
  vi.useRealTimers()
})
