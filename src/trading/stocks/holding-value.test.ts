import { expect, test } from 'vitest'
import { valueHolding } from './holding-value'
import type { StockHolding } from './records'

test.each([
  [{ avgPrice: '100', holdTotal: '3' }, '98.765', { profit: '-3.705', rate: '-1.23', value: '296.295', cost: '300' }],
  [{ avgPrice: 0, holdTotal: 2 }, '5', { profit: '10', rate: '99.99', cost: '0' }],
  [{ avgPrice: '100', holdTotal: '3' }, undefined, { profit: undefined, rate: undefined, value: undefined }],
  [{ holdTotal: '3' }, '5', { profit: undefined, rate: undefined, value: '15' }],
])('%o at a price of %s', (holding, price, figures) => {
  expect(valueHolding(holding as StockHolding, price)).toMatchObject(figures)
})
