/*
 * Drives `useAssetFigures` with both platform calls replaced and the clock faked, so that a test
 * decides when a total and its change arrive. Each question for a total leaves its resolver in
 * `asked` under its currency, where a later question for the same currency replaces it. The change
 * is whatever promise `change` holds at the moment of asking, so it must be set before a load.
 */
import { createPinia, setActivePinia } from 'pinia'
import { effectScope, nextTick } from 'vue'
import { beforeEach, expect, test, vi } from 'vitest'
import { $api, type ApiResponse } from '@/api'
import { useSession } from '@/store/session'
import { startSession } from '@/store/session-life'
import { useAssetFigures } from './assets'
import type { AssetChange } from './records'

const reply = <Result>(result: Result): ApiResponse<Result> => ({ code: 200, msg: '', result })
const never = new Promise<undefined>(() => {})

/** The questions that wait for an answer, by currency. */
let asked: Record<string, (amount?: number) => Promise<void>>
/** What is answered to the question for the change. */
let change: Promise<ApiResponse<AssetChange | null> | undefined>
let assets: ReturnType<typeof useAssetFigures>
const figures = () => [assets.total.value, assets.change.value?.incrementAmount]

beforeEach(() => {
  vi.useFakeTimers()
  setActivePinia(createPinia())
  useSession().$patch({ isLogin: true, userInfo: { name: 'Lin', coinLike: 'USD' } })
  asked = {}
  change = Promise.resolve(undefined)
  vi.spyOn($api, 'increaseRate').mockImplementation(() => change)
  vi.spyOn($api, 'amount').mockImplementation(
    ({ convertCoin }) =>
      new Promise(resolve => {
        // Called without an amount, it stands for an answer that got lost. Advancing by zero lets
        // the chain of promises behind the reply run out before the test looks at the figures.
        asked[convertCoin] = async amount => {
          resolve(amount === undefined ? undefined : reply({ amount }))
          await vi.advanceTimersByTimeAsync(0)
        }
      }),
  )
  assets = effectScope().run(useAssetFigures)!
})

test('a total never stands under the sign of another currency', async () => {
  useSession().userInfo.coinLike = 'HKD'
  await nextTick()
  // The late answer for USD is kept with its currency, which no longer matches the one on screen,
  // so no total appears.
  await asked.USD!(100)
  expect(assets.total.value).toBeUndefined()
  await asked.HKD!(780)
  expect(assets.total.value).toBe(780)
  useSession().userInfo.coinLike = 'EUR'
  expect(assets.total.value).toBeUndefined()
})

test('a total and its change come from one moment, also when another period is chosen', async () => {
  change = Promise.resolve(reply({ incrementAmount: 1, increaseRate: 0.01 }))
  void assets.load()
  await asked.USD!(100)
  expect(figures()).toEqual([100, 1])

  let tellChange: (reply: ApiResponse<AssetChange>) => void = () => {}
  change = new Promise(resolve => (tellChange = resolve))
  assets.period.value = 'week'
  await nextTick()
  await asked.USD!(50)
  // The new total of 50 is in, but its change is still awaited: the old 100 stays, while its
  // change is hidden because it belongs to the day and not the week.
  expect(figures()).toEqual([100, undefined])
  tellChange(reply({ incrementAmount: -49, increaseRate: -0.49 }))
  await vi.advanceTimersByTimeAsync(0)
  expect(figures()).toEqual([50, -49])
})

test('a total waits for no change that never comes', async () => {
  change = never
  void assets.load()
  await asked.USD!(100)
  expect(figures()).toEqual([100, undefined])
  // By now the five seconds of patience have run out and the total has been asked for again, so
  // `asked.USD` holds a new question. The 5000 below let that one give up on its change too.
  await vi.advanceTimersByTimeAsync(15_000)
  await asked.USD!(50)
  await vi.advanceTimersByTimeAsync(5000)
  expect(figures()).toEqual([50, undefined])
})

test('the next user does not see what the last one owned', async () => {
  await asked.USD!(100)
  expect(assets.total.value).toBe(100)
  startSession('another-login')
  expect(assets.total.value).toBeUndefined()
})
