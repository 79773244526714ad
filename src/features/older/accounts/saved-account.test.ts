/*
 * Checks the rules for accounts in the address book: what is sent when one is saved, which coins
 * one may be offered for, when a form is complete, and how an edit meets a change made elsewhere.
 * Most tests start from one raw entry, passed through readAccount and varied by a spread.
 */
import { expect, test } from 'vitest'
import {
  blankAccount,
  changeOf,
  isComplete,
  kindOf,
  readAccount,
  type SavedAccount,
  takes,
  withChanges,
} from './saved-account'

const entry = {
  id: '7',
  type: 2,
  ctime: 1,
  withdrawCryptoDTO: {
    address: 'TQn9Zr7vK1LmWc3xYb5sHt8pVd84fLp2aa',
    addressName: 'Wallet',
    network: 'TRC20',
    symbol: 'USDT',
    memo: '42',
    general: true,
  },
}

test('a change keeps all that was saved, also that an address serves every coin', () => {
  const account = readAccount(entry)
  // infoExtra is a JSON text that holds a list of one record, hence the parsing and the
  // destructuring.
  const [sent] = JSON.parse(changeOf({ ...account, name: 'Cold wallet' }).infoExtra) as Record<string, unknown>[]
  expect(sent).toEqual({ ...entry.withdrawCryptoDTO, addressName: 'Cold wallet', general: true, idStr: '7' })
})

test('an address is offered only for its own coin, unless it serves all', () => {
  const account: SavedAccount = { ...readAccount(entry), isGeneral: false }
  const takesIt = (saved: SavedAccount, coin: string, network = 'TRC20') => takes(saved, coin, [{ network }])
  const general = readAccount(entry)
  expect([takesIt(account, 'USDT'), takesIt(account, 'TRX'), takesIt(general, 'TRX')]).toEqual([true, false, true])
  // Serving every coin doesn't lift the check of the network: TRC20 isn't among the networks of
  // the first call, and the second passes none, which counts as an empty list.
  expect([takesIt(general, 'ETH', 'ERC20'), takes(general, 'TRX')], 'no such network, or none known').toEqual([
    false,
    false,
  ])
  // Another user has no network to match, so any coin will do.
  expect(takes(blankAccount('user'), 'TRX')).toBe(true)
})

// The first change fails because the address doesn't have the form of that network, the next two
// because a needed field is empty.
test.each([
  [{ network: 'ERC20' }, false],
  [{ network: '' }, false],
  [{ symbol: '' }, false],
  [{}, true],
])('an address with %j can be saved: %s', (change, complete) => {
  expect(isComplete({ ...readAccount(entry), ...change })).toBe(complete)
})

test.each([
  ['coin', 'address'],
  ['2', 'address'],
  ['zelvora', 'user'],
  ['3', 'user'],
  ['1', undefined],
])('a link for the kind %s opens the form for: %s', (type, kind) => expect(kindOf(type)).toBe(kind))

test.each([
  ['a new name', { name: 'Cold wallet' }, { account: 'TNew', memo: '7', name: 'Cold wallet' }],
  ['another memo, which goes with the address that was seen', { memo: '43' }, { account: 'TOld', memo: '43' }],
])('%s is saved over what was changed elsewhere meanwhile', (_, typed, saved) => {
  // The form was opened on TOld, and TNew with memo 7 was saved meanwhile. A new name alone is
  // laid over the newer record; a new memo takes the whole form, so 43 stays with TOld and never
  // goes with TNew.
  const seen = { ...readAccount(entry), account: 'TOld' }
  const now = { ...seen, account: 'TNew', memo: '7' }
  expect(withChanges({ ...seen, ...typed }, seen, now)).toMatchObject(saved)
})
