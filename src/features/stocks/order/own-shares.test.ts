/*
 * Loads holdings through a mocked `getStockHoldSell` and changes first the stock, then the user,
 * while a request is still out. The first expectation holds only if TSLA is the stock selected at
 * the start.
 */
import { createPinia, setActivePinia } from 'pinia'
import { expect, test, vi } from 'vitest'
import { effectScope } from 'vue'
import { $api } from '@/api'
import { storage } from '@/host/storage'
import { selectStock } from '@/market/stocks/stock'
import { useOwnShares } from './own-shares'

test('what one user has of one stock is never shown for another', async () => {
  setActivePinia(createPinia())
  storage.set('token', 'lin')
  const owned: Record<string, number> = { TSLA: 12, KO: 7 }
  const held = (balance = 0) => ({ code: 200, msg: '', result: [{ balance }, { balance: 3 }] })
  const ask = vi.spyOn($api, 'getStockHoldSell').mockImplementation(async ({ symbol }) => held(owned[symbol]))
  const scope = effectScope()
  const { shares, load } = scope.run(useOwnShares)!
  await load()
  expect(shares.value).toEqual({ free: 12, bound: 3 })

  // Left unawaited, so the answer for the first stock arrives when KO is already selected.
  const late = load()
  selectStock({ code: 'KO', name: 'Coca-Cola', market: 'US' })
  expect(shares.value).toBeUndefined()
  await late
  await vi.waitFor(() => expect(shares.value?.free).toBe(7))

  // The token changes before the answer returns, so 5000 was asked for by lin but arrives under
  // mia.
  ask.mockImplementation(async () => {
    await Promise.resolve()
    storage.set('token', 'mia')
    return held(5000)
  })
  await load()
  expect(shares.value?.free).not.toBe(5000)
  scope.stop()
})
