/*
 * Pins the texts in which holdings, trades and stock statuses are shown, and what stands in for a
 * missing figure. The records are partial and cast to their full types, so fields left out reach
 * the code as undefined.
 */
import { expect, test } from 'vitest'
import { timeText } from '@/trading/stocks/figures'
import { stockStatusText } from '@/trading/stocks/orders/order-status'
import type { StockHolding, StockTrade } from '@/trading/stocks/records'
import { holdingFigures, holdingProfit, tradeFigures } from './figures'

/**
 * Gives undefined both for a line that is absent and for one without a value.
 */
const valueOf = (lines: { label: string; value?: unknown }[], label: string) =>
  lines.find(line => line.label === label)?.value

test('a holding speaks of profit in its own currency, and keeps silent about a day that is unknown', () => {
  const holding = { market: 'HK', ykAmount: '-4.5', ykRate: 0.1234, todayPL: undefined } as StockHolding
  expect(holdingProfit(holding)).toEqual({ amount: '-4.50 HKD', rate: '+12.34%', tone: 'fall' })
  expect(holdingProfit({ ...holding, ykAmount: undefined })).toMatchObject({ amount: '-- HKD', tone: undefined })
  expect(valueOf(holdingFigures(holding), 'nt.dailyProfitLoss')).toBeUndefined()
})

test('the time of a trade is a moment or a text', () => {
  // `transactionTime` is left out, which is why the last value is '--'.
  const told = { filledPrice: 7, filledQuantity: 100, filledAmount: 700, transactedAt: '2025-07-23 09:05' }
  const figures = tradeFigures({ symbol: '00175', ...told } as StockTrade, 'HK')
  expect(figures.map(({ value }) => value)).toEqual(['7 HKD', '100', '700 HKD', '2025-07-23 09:05', '--'])
  // The same moment in seconds and in milliseconds has to read alike.
  expect(timeText(1_753_261_530)).toBe(timeText(1_753_261_530_000))
})

test.each([
  [4, 'pr.orderStatusMapUS.partialFilledCancelled'],
  [0, 'pr.orderStatusMapUS.open'],
  [9, '--'],
  [Number.NaN, '--'],
])('status %s reads %s', (status, text) => expect(stockStatusText(status)).toBe(text))
