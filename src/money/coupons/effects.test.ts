import { expect, test } from 'vitest'
import { compensationText, ownLoss } from './effects'

const coupon = (extraInfo: object | string, type = 'COMPENSATE') => ({
  type,
  extraInfo: typeof extraInfo === 'string' ? extraInfo : JSON.stringify(extraInfo),
})
const full = { compensateType: 1, amount: 50, compensateStatus: 'init' }
const used = { ...full, compensateStatus: 'used', compensationAmount: '12.349' }

test.each([
  [coupon(full), {}, 'coupon.fullCompensation 50 USDT'],
  [coupon({ ...full, compensateType: 2, percent: 40 }), {}, 'coupon.partialCompensation 40%, coupon.maximum 50 USDT'],
  [coupon(used), { isOver: true }, 'coupon.compensated 12.34 USDT'],
  [coupon(used), {}, 'coupon.fullCompensation 50 USDT'],
  [coupon(used), { wasCancelled: true }, 'coupon.refunded'],
  [coupon('{damaged'), {}, undefined],
  [coupon(full, 'TRIAL'), {}, undefined],
  [undefined, {}, undefined],
])('%o with %o reads %j', (one, use, text) => {
  expect(compensationText(one, { currency: 'USDT', ...use })).toBe(text)
})

test.each([
  ['-120', coupon({}, 'TRIAL'), '0'],
  ['-120', coupon({ compensationAmount: 100 }), '20'],
  ['-120', coupon({ compensationAmount: 150 }), '0'],
  ['-120', undefined, '120'],
])('of a loss of %s the user bears, with %o, %s', (loss, one, own) => expect(ownLoss(loss, one)).toBe(own))
