/*
 * Checks that wanted and filled sizes of orders come out in the unit asked for, whether the order
 * counts in contracts or in money.
 */
import { expect, test } from 'vitest'
import { pairOf } from '@/market/contracts/names'
import { orderSizes, sizeIn } from './amounts'
import type { ContractOrder } from './records'

const order = (fields: Partial<ContractOrder>) =>
  ({
    type: 1,
    kind: 'OPEN',
    price: '100',
    avgPrice: '--',
    curPrice: '100',
    multiplier: '0.01',
    ...fields,
  }) as ContractOrder

// An opening market order (type 2) holds money: 500 at 25000 × 0.001 = 25 a contract makes 20
// contracts, or 0.02 coins. While avgPrice is 0, curPrice takes its place. A closing one counts
// contracts: 5 × 25 = 125.
test.each([
  [order({ volume: 10, dealVolume: 5 }), 'QUOTE', '10.00', '5.00'],
  [order({ volume: 10, dealVolume: 5 }), 'BASE', '0.1', '0.05'],
  // Counted in contracts beside a volume in money.
  [
    order({ type: 2, volume: 500, dealVolume: 20, tradePercent: 1, avgPrice: 25_000, multiplier: 0.001 }),
    'QUOTE',
    '500.00',
    '500.00',
  ],
  [
    order({ type: 2, volume: 500, dealVolume: 0, avgPrice: 0, curPrice: 25_000, multiplier: 0.001 }),
    'BASE',
    '0.02',
    '0',
  ],
  [
    order({ type: 2, kind: 'CLOSE', volume: 5, dealVolume: 5, avgPrice: 25_000, multiplier: 0.001 }),
    'QUOTE',
    '125.00',
    '125.00',
  ],
] as const)('%#: an order in %s', (wanted, unit, all, filled) => {
  expect(orderSizes(wanted, unit)).toEqual({ wanted: all, filled })
})

test('products are exact', () => {
  // In floating point 3 × 0.1 is 0.30000000000000004.
  expect(sizeIn('BASE', { contracts: 3, multiplier: '0.1', price: 1 })).toBe('0.3')
  const names = { coin: 'SHIB', base: '1000SHIB', quote: 'USDT', title: '1000SHIBUSDT', symbol: 'shibusdt' }
  expect(pairOf('E-SHIB-USDT')).toEqual(names)
})
