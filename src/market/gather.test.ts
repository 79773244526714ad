/*
 * Feeds a flood of frames to the gatherer under fake timers and checks what passes, in which order
 * and when.
 */
import { expect, test, vi } from 'vitest'
import { gather } from './gather'

const frame = (channel: string, rest: object) => JSON.stringify({ channel, ...rest })
const book = (step: number, price: number) =>
  frame(`market_e_btcusdt_depth_step${step}`, { data: { buys: [[price, 1]] } })

test('the first frame passes at once, and of the flood behind it only what still counts', () => {
  vi.useFakeTimers()
  const passed: string[][] = []
  const add = gather(frames => passed.push(frames))
  add(book(0, 1))
  expect(passed).toEqual([[book(0, 1)]])

  const bars = 'market_e_btcusdt_kline_1min'
  // None of these may replace another: bars, orders and notices each tell something of their own,
  // even on the same channel.
  const kept = [
    frame(bars, { event_rep: 'rep', data: [] }),
    frame(bars, { tick: { idx: 60 } }),
    frame(bars, { tick: { idx: 120 } }),
    frame('stock-order-status-7', { data: 'filled' }),
    frame('stock-order-status-7', { data: 'cancelled' }),
    frame('user_notice_7_zh-CN', { list: [1] }),
    frame('user_notice_7_zh-CN', { list: [2] }),
    JSON.stringify({ type: 'close-position', data: '' }),
  ]
  for (let price = 2; price < 500; price++) add(book(0, price))
  add(book(1, 7))
  kept.forEach(add)
  expect(passed).toHaveLength(1)
  vi.advanceTimersByTime(8)
  // The 498 books of step 0 shrink to the newest, which keeps the place of the first.
  expect(passed[1]).toEqual([book(0, 499), book(1, 7), ...kept])

  vi.advanceTimersByTime(8)
  // The last pause ended with nothing waiting, so this frame passes at once again.
  add(book(0, 1))
  expect(passed).toHaveLength(3)
  vi.useRealTimers()
})
