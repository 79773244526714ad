import { expect, test } from 'vitest'
import { findAddressProblem } from './address'

const tron = 'TQn9Zr7vK1LmWc3xYb5sHt8pVd84fLp2aa'
const ethereum = '0x52908400098527886E0F7030069857D2E4169EE7'

test.each([
  ['TRC20', tron, 'fits'],
  ['TRC20', `${tron}\n`, 'fits'],
  ['TRC20', tron.replace('9', '0'), 'nt.addressNotCorrectNetwork'],
  ['Tron (TRC20)', ethereum, 'nt.addressNotCorrectNetwork'],
  ['ERC20', tron, 'nt.addressNotCorrectNetwork'],
  ['bsc', ethereum, 'fits'],
  ['BNB', ethereum, 'fits'],
  ['OP Mainnet ETH', `${ethereum}0`, 'nt.addressNotCorrectNetwork'],
  ['BTC', 'bc1qar0srrr7xfkvy5l643lydnw9re59gtzzwf5mdq', 'fits'],
  ['BTC', 'BC1QAR0SRRR7XFKVY5L643LYDNW9RE59GTZZWF5MDQ', 'nt.addressNotCorrectNetwork'],
  ['XRP', 'rEb8TK3gBgk5auZkwc6sHnwrGVJH8DuaLh', 'fits'],
  ['Arbitrum One', ethereum, 'fits'],
  ['Arbitrum One', 'a1b2c3d4e5f6g7h8i9j', 'payees.addressOfUnknownNetwork'],
  ['', 'a1b2c3d4e5f6g7h8i9j0', 'fits'],
  ['', `${ethereum} ${ethereum}`, 'payees.addressWrong'],
  ['', `a${'0'.repeat(20)}`, 'fits'],
  ['', `a${'0'.repeat(21)}`, 'payees.addressWrong'],
  ['BTC', ' \n', 'payees.addressMissing'],
])('on the network %j, %j: %s', (network, address, outcome) => {
  expect(findAddressProblem(address, network) ?? 'fits').toBe(outcome)
})
