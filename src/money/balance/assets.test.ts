import { expect, test } from 'vitest'
import { mergeAssets } from './assets'

const row = (symbol: string, availableBalance: string, convertBalance: string) => ({
  symbol,
  icon: '',
  availableBalance,
  convertBalance,
})

test.each([
  ['what is worth most comes first', [row('HKD', '900', '115'), row('BTC', '0.1', '9500')], 'BTC 0.1, HKD 900, SOL 0'],
  ['unknown balances are not zero', undefined, 'HKD undefined, SOL undefined'],
])('%s', (_, held, assets) => {
  const all = [row('HKD', '0', '0'), row('SOL', '0', '0')]
  expect(
    mergeAssets(held, all)
      .map(({ symbol, available }) => `${symbol} ${available}`)
      .join(', '),
  ).toBe(assets)
})
