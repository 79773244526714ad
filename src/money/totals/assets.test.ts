import { createPinia, setActivePinia } from 'pinia'
import { effectScope, nextTick } from 'vue'
import { beforeEach, expect, test, vi } from 'vitest'
import { $api, type ApiResponse } from '@/api'
import { useSession } from '@/store/session'
import { sessionEnd } from '@/store/session-life'
import { useAssetFigures } from './assets'
import type { AssetChange } from './records'

const reply = <Result>(result: Result): ApiResponse<Result> => ({ code: 200, msg: '', result })

/** The questions that wait for an answer, by currency. */
let asked: Record<string, (amount?: number) => Promise<void>>
/** What is answered to the question for the change. */
let change: Promise<ApiResponse<AssetChange | null> | undefined>
let assets: ReturnType<typeof useAssetFigures>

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
        asked[convertCoin] = async amount => {
          resolve(amount === undefined ? undefined : reply({ amount }))
          await vi.advanceTimersByTimeAsync(0)
        }
      }),
  )
  assets = effectScope().run(useAssetFigures)!
  void assets.load()
})

test('a total never stands under the sign of another currency', async () => {
  useSession().userInfo.coinLike = 'HKD'
  await nextTick()
  await asked.USD!(100)
  expect(assets.total.value).toBeUndefined()
  await asked.HKD!(780)
  expect(assets.total.value).toBe(780)
  useSession().userInfo.coinLike = 'EUR'
  expect(assets.total.value).toBeUndefined()
})

test('a total and its change come from one moment, also when another period is chosen', async () => {
  const figures = () => [assets.total.value, assets.change.value?.incrementAmount]
  change = Promise.resolve(reply({ incrementAmount: 1, increaseRate: 0.01 }))
  void assets.load()
  await asked.USD!(100)
  expect(figures()).toEqual([100, 1])

  let tellChange: (reply: ApiResponse<AssetChange>) => void = () => {}
  change = new Promise(resolve => (tellChange = resolve))
  assets.period.value = 'week'
  await nextTick()
  await asked.USD!(50)
  expect(figures()).toEqual([100, undefined])
  tellChange(reply({ incrementAmount: -49, increaseRate: -0.49 }))
  await vi.advanceTimersByTimeAsync(0)
  expect(figures()).toEqual([50, -49])
})

test('a total stays through a short break of the line, and is unknown after a long one', async () => {
  await asked.USD!(100)
  void assets.load()
  await asked.USD!()
  expect(assets.total.value).toBe(100)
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
