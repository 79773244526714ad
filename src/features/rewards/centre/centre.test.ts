import { expect, test } from 'vitest'
import type { UserCoupon } from '@/money/coupons/records'
import { asOf, readReward, type Reward } from '@/money/coupons/reward'
import { actionOf } from './actions'
import { factsOf } from './facts'
import { tellClaimed } from './claimed-texts'
import { conditionsOf, friendSteps } from './unlocking'
import { countFree, rewardsIn, viewOf } from './views'

const coupon = (fields: Partial<UserCoupon>): Reward =>
  readReward({ id: 1, type: 'TRIAL', status: 0, name: '', isUnlock: true, ...fields })

test.each<[string, Partial<UserCoupon>, string | undefined]>([
  ['trial funds', {}, 'reward.goToUse'],
  ['trial funds that are locked', { isUnlock: false }, undefined],
  ['trial funds that are over', { status: 10 }, undefined],
  ['trial funds for a market that nobody knows', { marketType: 3 }, undefined],
  ['free shares whose order is open', { type: 'STOCK', status: 1 }, 'reward.viewEntrust'],
  ['free shares that have come', { type: 'STOCK', status: 1, stockOpen: true }, 'reward.viewPosition'],
  ['cash', { type: 'CASH', isUnlock: false }, 'reward.receive'],
  ['cash that was paid out', { type: 'CASH', status: 2 }, 'reward.viewAssets'],
  ['a fee rebate', { type: 'FEE' }, 'reward.activate'],
  ['goods on their way', { type: 'GOODS', status: 1 }, undefined],
  ['what has a state that nobody knows', { status: 7 }, undefined],
  ['what has no state', { status: undefined }, 'reward.goToUse'],
])('%s: what can be done with it', (_, fields, text) => expect(actionOf(coupon(fields))?.text).toBe(text))

test.each([
  ['USDT', 5, '5 USDT'],
  ['BTC', 0.0005, '0.0005 BTC'],
  ['USD', 5, '5.00 USD'],
])('cash in %s reads as much as it is', (asset, amount, figure) => {
  const reward = coupon({ type: 'CASH', extraInfo: { asset, amount } })
  expect(tellClaimed({ reward, outcome: 'done' }).figure).toBe(figure)
})

const hour = 3_600_000
const now = Date.UTC(2026, 4, 1, 12)
const fee = { type: 'FEE', status: 1, useTime: now - 1.5 * hour - 30_000 }

test.each<[Partial<UserCoupon>, string, string | undefined]>([
  [{ ...fee, extraInfo: { period: 1500 } }, 'reward.validPeriodCountdown', '23 coupon.unit.hour 29 coupon.unit.minute'],
  [{ ...fee, extraInfo: { period: 90 } }, 'reward.validPeriodCountdown', 'reward.expired'],
  [{ ...fee, useInfo: { remain: '7.5' } }, 'reward.remainingQuota', '7.5 USD'],
  [{ type: 'STOCK', extraInfo: { symbol: 'KO' } }, 'coupon.scope', 'US KO'],
  [{ type: 'STOCK', status: 1, maxHoldTime: 60 }, 'coupon.maxHoldTime', '1 coupon.unit.hour'],
  [{ type: 'GOODS', status: 1, useInfo: '{"address":"12 Main Road"}' }, 'reward.shippingAddress', '12 Main Road'],
  [{ isUnlock: false, limit: { limitTimeEnd: now + 51 * hour } }, 'reward.unlockWithin', '2 coupon.unit.day 03:00:00'],
])('%o says of %s: %s', (fields, label, value) =>
  expect(factsOf(coupon(fields), now).find(fact => fact.label === label)?.value).toBe(value),
)

test('nobody is sent to trade for a reward whose time to unlock it has passed', () => {
  const locked = coupon({ isUnlock: false, limit: { unlockType: 1, contractAmount: 1000, limitTimeEnd: now } })
  expect([asOf(locked, now - 1).state, asOf(locked, now).state]).toEqual(['free', 'expired'])
  expect(factsOf(asOf(locked, now), now).map(({ label }) => label)).not.toContain('reward.unlockWithin')
})

test('free shares are sold at a fixed time, whenever one looks', () => {
  const shares = coupon({ type: 'STOCK', status: 1, stockOpen: true, useTime: now, maxHoldTime: 60 })
  const closing = (at: number) => factsOf(shares, at).find(({ label }) => label === 'reward.closeTimeTo')
  expect(closing(now)).toEqual(closing(now + hour))
  expect(closing(now)).toBeDefined()
})

test('a condition tells how far it has come', () => {
  const rule = { unlockType: 1, contractAmount: 1000, stockAmount: 500 }
  const [contracts, stocks] = conditionsOf({ rule, progress: { contract: '1440', stock: -3 } })
  expect(contracts).toMatchObject({ task: 'contracts', done: '1,440.00', target: '1,000 USDT', share: 100 })
  expect(stocks).toMatchObject({ task: 'stocks', share: 0 })
  expect(conditionsOf({ rule: { ...rule, contractAmount: 0 } })).toMatchObject([{ task: 'stocks', done: undefined }])
  expect(friendSteps({ inviteCondition: '1, 4,,9' })).toEqual(['reward.completeKYC', 'reward.completeFinanceOpen'])
})

test('rewards stand under their kind and market, and only usable ones count', () => {
  const free = [coupon({ id: 1, marketType: 1 }), coupon({ id: 2, marketType: 2 }), coupon({ id: 3, type: 'STOCK' })]
  const all = [...free, coupon({ id: 4, isUnlock: false }), coupon({ id: 5, status: 2 })]
  const ids = (rewards: Reward[]) => rewards.map(({ id }) => id).join('')
  expect([countFree('ALL', all), countFree('TRIAL', all), countFree('COMPENSATE', all)]).toEqual([3, 2, 0])
  expect([ids(rewardsIn('ALL', 1, free)), ids(rewardsIn('STOCK', 1, free)), ids(rewardsIn('GOODS', 0, free))]).toEqual([
    '13',
    '3',
    '123',
  ])
  expect([viewOf('COMPENSATION'), viewOf('GOODS'), viewOf('NEWS')]).toEqual(['COMPENSATE', 'GOODS', 'TRIAL'])
})
