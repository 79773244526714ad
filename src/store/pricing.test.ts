import { createPinia, setActivePinia } from 'pinia'
import { beforeEach, expect, test, vi } from 'vitest'
import { $api, type ApiResponse } from '@/api'
import { usePricing } from './pricing'
import { useSession } from './session'
import { endSession } from './session-life'

const reply = <Result>(result: Result): ApiResponse<Result> => ({ code: 200, msg: '', result })

beforeEach(() => {
  vi.useFakeTimers()
  setActivePinia(createPinia())
  useSession().userInfo = { name: 'Lin', coinLike: 'HKD' }
  vi.spyOn($api, 'exchangeRate').mockResolvedValue(reply({ result: { HKD: 7.8 } }))
})

/** Answers choices one by one; gives what the platform has heard. */
function slowLine() {
  const heard: string[] = []
  const waiting: (() => void)[] = []
  vi.spyOn($api, 'getCoinLike').mockImplementation(({ coin }) => {
    heard.push(coin)
    return new Promise(resolve => waiting.push(() => resolve(reply(null))))
  })
  async function answer(): Promise<void> {
    waiting.shift()?.()
    await vi.advanceTimersByTimeAsync(0)
  }
  return { heard, answer }
}

test('of several choices on a slow line the newest wins, and the platform hears it last', async () => {
  const { heard, answer } = slowLine()
  const { savePricingCoin } = usePricing()
  const first = savePricingCoin('CNY')
  await vi.advanceTimersByTimeAsync(0)
  const saved = Promise.all([first, savePricingCoin('EUR'), savePricingCoin('GBP')])
  await answer()
  await answer()
  await saved
  expect(heard).toEqual(['CNY', 'GBP'])
  expect(usePricing().coin).toBe('GBP')
})

test('a choice that waits is not made for the next user', async () => {
  const { heard, answer } = slowLine()
  void usePricing().savePricingCoin('CNY')
  await vi.advanceTimersByTimeAsync(0)
  void usePricing().savePricingCoin('EUR')
  endSession()
  await answer()
  expect(heard).toEqual(['CNY'])
})

test('a rate outlives a failed question, but not for long', async () => {
  const pricing = usePricing()
  await pricing.loadRate()
  vi.mocked($api.exchangeRate).mockResolvedValue(undefined)
  vi.advanceTimersByTime(2 * 60_000)
  await pricing.loadRate()
  expect(pricing.rate).toBe(7.8)
  vi.advanceTimersByTime(4 * 60_000)
  await pricing.loadRate()
  expect(pricing.rate).toBeUndefined()
})
