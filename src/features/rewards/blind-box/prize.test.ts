import { expect, test } from 'vitest'
import { worthOf } from '../centre/facts'
import { readPrize } from './prize'
import type { BoxPrize } from './records'
import { planWalk } from './walk'

test.each<[BoxPrize, string | undefined]>([
  [{ prizeType: 'TRIAL', prizeValue: '{"amount":10,"unit":"USDT"}' }, '10 USDT'],
  [{ prizeType: 'CASH', prizeValue: '10USDT' }, '10 USDT'],
  [{ prizeType: 'CASH', prizeValue: 0, prizeName: '5 USDT in cash' }, '5 USDT'],
  [{ prizeType: 'CASH', prizeName: '1,500.5 USDT in cash' }, '1,500.5 USDT'],
  [{ prizeType: 'TRIAL', prizeValue: '1,000' }, '1,000 USD'],
  [{ prizeType: 'FEE', prizeValue: '20%' }, '-- USD'],
  [{ prizeType: 'TRIAL', prizeValue: '20' }, '20 USD'],
  [{ prizeType: 'STOCK', prizeValue: '0.1股' }, '0.1 coupon.unit.shares'],
  [{ prizeType: 'STOCK', prizeValue: '0.1', prizeName: 'US KO' }, '0.1 KO'],
  [{ prizeType: 'STOCK', prizeValue: '0.1', prizeName: 'Shares for 5 USD' }, '0.1 coupon.unit.shares'],
  [
    { prizeType: 'STOCK', prizeValue: '{"amount":3,"unit":"USD"}', extraInfo: '{"amount":0.5,"symbol":"KO"}' },
    '0.5 KO',
  ],
  [{ prizeType: 'TRIAL', prizeName: 'A surprise' }, '-- USD'],
  [{ prizeType: 'GOODS', prizeValue: '1' }, undefined],
])('the prize %o is %s', (prize, text) => {
  const reward = readPrize(prize)
  const worth = reward && worthOf(reward)
  expect(worth && `${worth.figure} ${worth.unit}`).toBe(text)
})

test('what a prize leaves open stands in its words', () => {
  const prize = readPrize({ prizeType: 'TRIAL', prizeName: '股票体验金', prizeDesc: 'hold it for 3 days' })
  expect(prize).toMatchObject({ marketType: 2, holdMinutes: 4320 })
  expect(readPrize({ prizeType: 'NEWS' })).toBeUndefined()
})

test('the light ends on the box that was chosen, after five to eleven seconds', () => {
  const walks = Array.from({ length: 9 }, (_, stop) => planWalk(stop))
  expect(walks.map(walk => walk.at(-1)?.box)).toEqual([0, 1, 2, 5, 4, 3, 6, 7, 8])
  const times = walks.map(walk => walk.slice(0, -1).reduce((sum, { pause }) => sum + pause, 0))
  expect([times[0], times[8]]).toEqual([4922, 11_114])
})
