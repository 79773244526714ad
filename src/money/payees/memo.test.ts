import { expect, test } from 'vitest'
import { lacksMemo } from './memo'

test.each([
  ...['XRP', 'Cosmos (ATOM)', 'SEI', 'INJ', 'TON', 'BNB Beacon Chain (BEP2)', 'Newcoin'].map(name => [name, true]),
  ...['TRC20', 'BEP20', 'BNB', 'BNB Smart Chain', 'ERC-20', 'Arbitrum One', 'SOL', 'BTC'].map(name => [name, false]),
] as [string, boolean][])('coins sent on %s without a memo may be lost: %s', (network, isMissed) => {
  expect(lacksMemo({ network, memo: '' })).toBe(isMissed)
  expect(lacksMemo({ network, memo: '104' })).toBe(false)
})
