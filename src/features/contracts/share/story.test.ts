import { expect, test } from 'vitest'
import type { ContractPosition, ContractPositionHistory } from '@/trading/contracts/records'
import { openingBar } from './share-chart'
import { tellStory } from './story'

const open = { avgPrice: '100', side: 'BUY' } as ContractPosition
const closed = { openPrice: '100', closePrice: '112', realizedPnl: '12.5', pnlPercent: 0.1234 }

test('a closed position tells its own profit and return, an open one those of the moment', () => {
  expect(tellStory({ kind: 'closed', info: closed as ContractPositionHistory })).toMatchObject({
    profit: '12.5',
    percent: '12.34',
    price: '112',
    tone: 'rise',
  })
  const result = { kind: 'open', info: open, rate: '-3', profit: '-4', latestPrice: '96' } as const
  expect(tellStory(result)).toMatchObject({ profit: '-4', percent: '-3', price: '96', tone: 'fall' })
})

test('a loss that trial funds bear is not shown as the owner’s', () => {
  const trial = { trailCouponInfo: { type: 'TRIAL' } }
  const lost = { ...closed, ...trial, realizedPnl: '-5', pnlPercent: -0.5 } as ContractPositionHistory
  const losing = { kind: 'open', info: { ...open, ...trial }, rate: '-3', profit: '-4', latestPrice: '96' } as const
  for (const result of [{ kind: 'closed', info: lost } as const, losing]) {
    expect(tellStory(result)).toMatchObject({ profit: '0', percent: '0', tone: undefined })
  }
})

test.each([
  [0, 0],
  [30, 0],
  [31, 1],
  [500, 2],
])('%i seconds after the first bar a position was opened at bar %i', (seconds, index) => {
  const bars = [0, 60, 120].map(passed => ({ timestamp: 1_800_000_000 + passed, close: 1 }))
  expect(openingBar(bars, (1_800_000_000 + seconds) * 1000)).toBe(index)
})
