/*
 * Checks, for each status of a market, which session lines are still those of the day before and
 * which session the chart offers.
 */
import { expect, test } from 'vitest'
import { isOfTheDayBefore, sessionOf } from './chart'
import type { StockSession } from './records'

/**
 * The three booleans in each row below stand for these sessions in this order.
 */
const sessions = ['PreMarket', 'Regular', 'AfterHours'] as const

test.each<[StockSession, boolean[], string]>([
  ['NOT_YET_OPEN', [true, true, true], 'PreMarket'],
  ['PRE_HOUR_TRADING', [false, true, true], 'PreMarket'],
  ['TRADING', [false, false, true], 'Regular'],
  ['POST_HOUR_TRADING', [false, false, false], 'AfterHours'],
  ['MARKET_CLOSED', [false, false, false], 'PreMarket'],
])('in New York at %s the chart has the lines that exist', (status, areOfTheDayBefore, offered) => {
  expect(sessions.map(session => isOfTheDayBefore('US', status, session))).toEqual(areOfTheDayBefore)
  expect(sessionOf('US', status)).toBe(offered)
})

test('Hong Kong has one session, of the day before until it trades', () => {
  expect([isOfTheDayBefore('HK', 'TRADING', 'Regular'), isOfTheDayBefore('HK', 'NOT_YET_OPEN', 'Regular')]).toEqual([
    false,
    true,
  ])
  // The same status offers PreMarket in New York; outside the US it decides only whether the line
  // is of the day before.
  expect(sessionOf('HK', 'PRE_HOUR_TRADING')).toBe('Regular')
})
