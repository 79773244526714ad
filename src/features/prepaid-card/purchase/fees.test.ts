/*
 * Checks the price of a card, which values can be bought, and which messages count as a WeChat
 * problem.
 */
import { expect, test } from 'vitest'
import { canBeBought, cardFees, dollars, isWechatProblem } from './fees'

// For 500 by WeChat: 510 with the card, 3% of it is 15.30, and 3% of 525.30 is 15.759. The total
// of 541.059 is rounded only when shown.
test.each([
  ['100', 'crypto', '$3.30', undefined, '$113.30'],
  ['100', 'wechat', '$3.30', '$3.40', '$116.70'],
  ['500', 'wechat', '$15.30', '$15.76', '$541.06'],
  ['123.45', 'wechat', '$4.00', '$4.12', '$141.58'],
] as const)('a card of %s paid by %s', (value, payWith, service, channel, total) => {
  const fees = cardFees(value, payWith)
  expect([dollars(fees.service), fees.channel && dollars(fees.channel), dollars(fees.total)]).toEqual([
    service,
    channel,
    total,
  ])
})

// An empty value can't be compared and counts as too small.
test.each([
  ['99.99', false],
  ['100', true],
  ['0.01', true],
  ['', false],
])('a card of %j can be bought: %s', (value, can) => expect(canBeBought(value)).toBe(can))

test('the service names a WeChat problem in its own words', () => {
  const messages = ['WxNative  FAIL', 'Merchant account restricted', '超过当日收款额度', 'Minimum is $100']
  expect(messages.map(isWechatProblem)).toEqual([true, true, true, false])
})
