/*
 * Pins down how coins are grouped, searched and filtered for sending, and when a network needs no
 * choosing. Helpers turn codes into coins and groups into one line of text, so a case reads like
 * the list on the page.
 */
import { expect, test } from 'vitest'
import { type Coin, findCoins, groupCoins, sendable } from './coins'
import { soleNetwork } from './way'

const coinsOf = (codes: string): Coin[] => codes.split(' ').map(symbol => ({ symbol, name: symbol, fiat: false }))
const groupsOf = (coins: Coin[]) =>
  groupCoins(coins, { hot: 'Hot', all: 'All' })
    .map(({ title, rows }) => [`${title}:`, ...rows.map(({ symbol }) => symbol)].join(' '))
    .join(', ')

// The heading of all stays without rows of its own while a letter group follows it; with hot coins
// alone, as in the last case, it goes.
test.each([
  ['USDT BTC ARB AAVE', 'Hot: USDT BTC, All:, A: ARB AAVE'],
  ['XRP usdc 1INCH ADA', 'Hot: usdc, All: 1INCH, A: ADA, X: XRP'],
  ['USDT ETH', 'Hot: USDT ETH'],
])('%s stand as %s', (codes, groups) => expect(groupsOf(coinsOf(codes))).toBe(groups))

test('a search looks for the code in any case', () => {
  expect(groupsOf(findCoins(coinsOf('BTC USDT TUSD 1INCH'), 'usd'))).toBe('Hot: USDT, All:, T: TUSD')
})

const held = (symbol: string, isFiat: boolean) => ({
  symbol,
  isFiat,
  icon: '',
  balance: '4',
  availableBalance: '1',
  convertBalance: '10',
})

// With both flags set isFiat wins, and only the currency is left.
test.each([
  [{}, 'BTC'],
  [{ isQx: '1' }, 'BTC USD'],
  [{ isQx: '1', isFiat: '1' }, 'USD'],
])('with %o can be sent: %s', (options, symbols) => {
  const rows = sendable([held('BTC', false), held('USD', true)], options)
  expect(rows.map(({ symbol }) => symbol).join(' ')).toBe(symbols)
})

const network = (name: string, status: number) => ({ network: name, logo: '', minAmount: 1, status })

test.each([
  [[network('BTC', 1)], 'BTC'],
  [[network('BTC', 2)], undefined],
  [[network('ERC20', 1), network('TRC20', 2)], undefined],
  [[], undefined],
])('of %o only a lone open network needs no choosing', (networks, name) =>
  expect(soleNetwork(networks)?.network).toBe(name),
)
