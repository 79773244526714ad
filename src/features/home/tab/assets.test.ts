/*
 * Runs useAssetFigures against a faked API that holds each question for a total back until the
 * test answers it by currency. Every test starts with a logged-in user who reads prices in USD and
 * with one load under way, so asked.USD is already waiting. Fake timers drive the clock by which
 * an answer ages.
 */
import { createPinia, setActivePinia } from 'pinia'
import { effectScope, nextTick } from 'vue'
import { beforeEach, expect, test, vi } from 'vitest'
import { $api, type ApiResponse } from '@/api'
import { useSession } from '@/store/session'
import { sessionEnd } from '@/store/session-life'
import { useAssetFigures } from './assets'

type Total = ApiResponse<{ amount: number }>
/** The questions that wait for an answer, by currency. */
let asked: Record<string, (amount?: number) => Promise<void>>
let assets: ReturnType<typeof useAssetFigures>

beforeEach(() => {
  vi.useFakeTimers()
  setActivePinia(createPinia())
  useSession().$patch({ isLogin: true, userInfo: { name: 'Lin', coinLike: 'USD' } })
  asked = {}
  vi.spyOn($api, 'increaseRate').mockResolvedValue(undefined)
  const amount = (wanted?: object) =>
    new Promise<Total | undefined>(resolve => {
      // A later question in the same currency replaces the earlier one here. Called without an
      // amount, it answers as a request that got no reply.
      asked[Object(wanted).convertCoin] = async amount => {
        resolve(amount === undefined ? undefined : { code: 200, msg: '', result: { amount } })
        await vi.advanceTimersByTimeAsync(0)
      }
    })
  vi.spyOn($api, 'amount').mockImplementation(amount as typeof $api.amount)
  // The composable registers watchers and disposal hooks, which need an active scope outside a
  // component.
  assets = effectScope().run(useAssetFigures)!
  void assets.load()
})

test('a total never stands under the sign of another currency', async () => {
  useSession().userInfo.coinLike = 'HKD'
  // The watcher on the currency runs only after this tick; before it, asked.HKD doesn't exist.
  await nextTick()
  await asked.USD!(100)
  expect(assets.total.value).toBeUndefined()
  await asked.HKD!(780)
  expect(assets.total.value).toBe(780)
  useSession().userInfo.coinLike = 'EUR'
  expect(assets.total.value).toBeUndefined()
})

test('a total stays through a short break of the line, and is unknown after a long one', async () => {
  await asked.USD!(100)
  void assets.load()
  await asked.USD!()
  expect(assets.total.value).toBe(100)
  // An hour is beyond the five minutes of the lifetime, yet the age is looked at only when a load
  // fails, so the total stands until then.
  vi.advanceTimersByTime(60 * 60_000)
  void assets.load()
  expect(assets.total.value).toBe(100)
  await asked.USD!()
  expect(assets.total.value).toBeUndefined()
})

test('the next user does not see what the last one owned', async () => {
  await asked.USD!(100)
  sessionEnd.call()
  expect(assets.total.value).toBeUndefined()
})
