import { expect, test } from 'vitest'
import { blankAccount, changeOf, isComplete, kindOf, readAccount, type SavedAccount, takes } from './saved-account'

const saved = {
  id: 7,
  type: 2,
  ctime: 1,
  withdrawCryptoDTO: {
    address: 'TQn9Zr7vK1LmWc3xYb5sHt8pVd84fLp2aa',
    addressName: 'Wallet',
    network: 'TRC20',
    symbol: 'USDT',
    memo: '42',
    general: 1,
  },
}

test('a change keeps all that was saved, also that an address serves every coin', () => {
  const account = readAccount(saved)
  const [sent] = JSON.parse(changeOf({ ...account, name: 'Cold wallet' }).infoExtra) as Record<string, unknown>[]
  expect(sent).toEqual({ ...saved.withdrawCryptoDTO, addressName: 'Cold wallet', general: true, idStr: 7 })
})

test('an address is offered only for its own coin, unless it serves all', () => {
  const account: SavedAccount = { ...readAccount(saved), isGeneral: false }
  expect([takes(account, 'USDT'), takes(account, 'TRX'), takes(readAccount(saved), 'TRX')]).toEqual([true, false, true])
  expect(takes(blankAccount('user'), 'TRX')).toBe(true)
})

test.each([
  [{ network: 'ERC20' }, false],
  [{ network: '' }, false],
  [{ symbol: '' }, false],
  [{}, true],
])('an address with %j can be saved: %s', (change, complete) => {
  expect(isComplete({ ...readAccount(saved), ...change })).toBe(complete)
})

test.each([
  ['coin', 'address'],
  ['2', 'address'],
  ['zelvora', 'user'],
  ['3', 'user'],
  ['1', undefined],
])('a link for the kind %s opens the form for: %s', (type, kind) => expect(kindOf(type)).toBe(kind))
