/*
 * Checks both sources of stock bars against mocked requests and a fake clock. The stock store
 * serves as the input: a changed price or status sets off the live watcher, which runs only after
 * a tick, and the test collects what the listener is told.
 */
import { createPinia, setActivePinia } from 'pinia'
import { beforeEach, expect, test, vi } from 'vitest'
import { nextTick } from 'vue'
import { $api } from '@/api'
import { useStock } from '@/market/stocks/stock'
import type { Bar } from '../candles/engine'
import { sessionMinutes, stockBars } from './bars'

const hour = 3_600_000
const bar = (time: number, close: number): Bar => ({ time, open: 10, high: 12, low: 9, close, volume: 1 })
const answer = (items: Bar[]) => ({ code: 200, msg: '', result: [{ items }] })

beforeEach(() => {
  setActivePinia(createPinia())
  // The bar of hour 100 begins at this very moment and has a full hour to run.
  vi.useFakeTimers({ now: 100 * hour })
  Object.assign(useStock(), { code: 'AAPL', price: 11, marketStatus: { status: 'TRADING' } })
})

test('the newest bar follows the price, and the next one is asked for when its hour is over', async () => {
  const stock = useStock()
  const ask = vi.spyOn($api, 'marketkline').mockResolvedValue(answer([bar(99 * hour, 10), bar(100 * hour, 11)]))
  const source = stockBars('AAPL', 'min60', 0)
  // Live prices change the newest bar that this load leaves behind; without one they are ignored.
  await source.history()
  const told: Bar[] = []
  const stop = source.live?.(one => told.push(one))

  stock.price = 13
  await nextTick()
  // 13 lies above the loaded high of 12, so the high rises with the close.
  expect(told).toEqual([{ ...bar(100 * hour, 13), high: 13 }])

  // The bar of hour 100 is over and the pause since the last request has passed, so the next price
  // starts a load. The old bar is told again with its final close of 12.5, then the new one.
  vi.setSystemTime(101 * hour)
  ask.mockResolvedValue(answer([bar(100 * hour, 12.5), bar(101 * hour, 14)]))
  stock.price = 14
  await vi.waitFor(() => expect(told.slice(1)).toEqual([bar(100 * hour, 12.5), bar(101 * hour, 14)]))

  // Neither extended hours nor another stock move the bars of the regular ones.
  stock.marketStatus = { status: 'POST_HOUR_TRADING' }
  stock.price = 20
  await nextTick()
  Object.assign(stock, { code: 'TSLA', marketStatus: { status: 'TRADING' }, price: 300 })
  await nextTick()
  // One bar from the price 13 and two from the catch-up; 20 and 300 added none.
  expect(told).toHaveLength(3)
  stop?.()
})

test('a session has its minutes also where the platform tells of the others that they are empty', async () => {
  const items = [{ time: 100 * hour, price: 11 }]
  const result = [{ preClose: 10, preMarket: { items: [] }, intraday: { items }, afterHours: { items: [] } }]
  vi.spyOn($api, 'stockmarkettimeline').mockResolvedValue({ code: 200, msg: '', result })
  const { source } = sessionMinutes('AAPL', 'US', 'Regular', false)
  expect(await source.history()).toMatchObject([{ time: 100 * hour, close: 11 }])
})
