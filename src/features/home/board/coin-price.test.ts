import { expect, test } from 'vitest'
import { coinPriceText } from './coin-price'

test.each([
  ['in a currency', 'BTC', 'HKD', { dollars: 100_000, rate: 7.8 }, 'HK$780,000.00'],
  ['in itself', 'BTC', 'BTC', { dollars: 100_004.7, rate: 0.00001 }, '1.0000 BTC'],
  [
    'in a coin that halved since the rate was told',
    'ETH',
    'BTC',
    { dollars: 2500, unit: 50_000, rate: 0.00001 },
    '0.050000 BTC',
  ],
  ['without a rate', 'ETH', 'HKD', { dollars: 2500, rate: undefined }, '--'],
])('a price %s', (_, code, currency, prices, text) => expect(coinPriceText(code, currency, prices)).toBe(text))
