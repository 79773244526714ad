import { expect, test } from 'vitest'
import { closingText, soldAt } from './closing'
import type { StockHolding } from './records'

const at = (text: string) => Date.parse(text) / 1000
const holding = (autoCloseTime: string, userCouponType = 'TRIAL') =>
  ({ market: 'US', userCouponType, coupon: { autoCloseTime: at(autoCloseTime) } }) as StockHolding

// On a Monday New York trades from 13:30 to 20:00.
test.each([
  ['while it trades', '2026-06-15T15:00Z', '2026-06-15T15:00Z'],
  ['at night', '2026-06-15T22:00Z', '2026-06-16T13:30Z'],
  ['at the weekend', '2026-06-20T12:00Z', '2026-06-22T13:30Z'],
])('shares whose coupon ends %s are sold when that is possible', (_, end, sale) => {
  expect(soldAt(holding(end))).toBe(at(sale))
})

test.each([
  ['long before', '2026-06-15T14:00Z', '2026-06-15T15:00Z', undefined],
  ['in the last minutes', '2026-06-15T14:55Z', '2026-06-15T15:00Z', 'us.closeCountdown 05:00'],
  ['over night, with minutes left', '2026-06-16T02:00Z', '2026-06-16T13:34Z', 'stocks.soldAfterOpening'],
  ['over night, with none left', '2026-06-16T02:00Z', '2026-06-15T22:00Z', 'stocks.soldAtOpening'],
  ['right before the close', '2026-06-15T19:55Z', '2026-06-15T22:00Z', 'stocks.soldAtOpening'],
])('the countdown runs while the market trades: %s', (_, now, end, text) => {
  expect(closingText(holding(end), at(now))).toBe(text)
})
