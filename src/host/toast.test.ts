import { expect, test } from 'vitest'
import { readingTime } from './toast'

test.each([
  ['Copied', 2000, 2000],
  ['Withdrawals, payments and P2P sales are paused for 24 more hours after your security change', 5000, 8000],
  ['因安全设置变更，提现、支付及 C2C 卖币将在 24 小时后恢复', 5000, 8000],
])('"%s" stands long enough to be read, but not much longer', (text, least, most) => {
  expect(readingTime(text)).toBeGreaterThanOrEqual(least)
  expect(readingTime(text)).toBeLessThanOrEqual(most)
})
