/*
 * Checks the chart tabs, the currency suffixes and the two market time formats. The time cases run
 * once per device zone, so a formatter that leaned on the device's own zone would fail in at least
 * one of them.
 */
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest'
import { getStockTab, getUSCurrencySymbol, stockTabAll } from './stock-tabs'
import { formatTimeToCN, formatTimeToUS } from './times'

it('finds chart tabs by number and falls back to the daily bars', () => {
  const day = { name: '日K', value: 'day', period: 0 }
  expect([10, -1, undefined].map(getStockTab)).toEqual([day, day, day])
  expect(getStockTab(6)).toEqual({ name: '盘前', period: 'day', tradeSession: 'PreMarket' })
  expect(stockTabAll().map(tab => [tab.id, tab.value])).toEqual([
    [0, 'min60'],
    [1, 'min240'],
    [2, 'day'],
    [3, 'week'],
    [4, 'month'],
    [5, 'year'],
  ])
  expect(['Regular', 'Night', undefined].map(getUSCurrencySymbol)).toEqual(['MGRegular', 'USA', 'USA'])
})

describe.each(['UTC', 'Asia/Shanghai', 'America/New_York'])('on a device in the zone %s', zone => {
  beforeEach(() => void vi.stubEnv('TZ', zone))
  afterEach(() => void vi.unstubAllEnvs())

  // The two moments in March lie one second apart: New York's clocks jump from 01:59:59 to
  // 03:00:00 while Shanghai's run on. The last row puts the markets in different years and wants
  // midnight as 00, not 24.
  it.each([
    ['2024-01-05T05:04:05Z', '2024-01-05 13:04:05', '01-05-2024 00:04:05'],
    ['2024-07-05T05:04:05Z', '2024-07-05 13:04:05', '07-05-2024 01:04:05'],
    ['2024-03-10T06:59:59Z', '2024-03-10 14:59:59', '03-10-2024 01:59:59'],
    ['2024-03-10T07:00:00Z', '2024-03-10 15:00:00', '03-10-2024 03:00:00'],
    ['2024-12-31T16:00:00Z', '2025-01-01 00:00:00', '12-31-2024 11:00:00'],
  ])('shows %s in the time of each market', (moment, shanghai, newYork) => {
    expect(formatTimeToCN(Date.parse(moment))).toBe(shanghai)
    expect(formatTimeToUS(Date.parse(moment))).toBe(newYork)
  })
})

it('shows no time for no moment', () => {
  expect([formatTimeToCN(0), formatTimeToUS(null)]).toEqual(['--', '--'])
})
