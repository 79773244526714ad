import { expect, test } from 'vitest'
import { readAddress, readPayee, renameAddress, renamePayee } from './entries'
import { addAddresses, findAddressProblems } from './new-addresses'
import { addPayees, findPayeeProblems, type NewPayee } from './new-payees'

const tron = 'TQn9Y2khEsLJW1ChVWFMSMeRDow5KcbLSE'
const sentEntries = ({ infoExtra }: { infoExtra: string }) => JSON.parse(infoExtra) as unknown
const fits = undefined

test.each([
  ['an address with blanks around it', [{ address: ` ${tron}\n` }], [fits]],
  ['an empty one beside a good one', [{ address: tron }, { address: '' }], [fits, 'payees.addressMissing']],
  ['one of another network', [{ address: `0x${'a'.repeat(40)}` }], ['nt.addressNotCorrectNetwork']],
  ['the same twice', [{ address: tron }, { address: tron }], [fits, 'nt.blockchainAddressCannotBeDuplicate']],
  ['one exchange, two memos', [{ address: tron }, { address: tron, memo: '7' }], [fits, fits]],
])('%s', (_, entries, problems) => {
  const filled = entries.map(entry => ({ memo: '', name: '', ...entry }))
  expect(findAddressProblems('TRC20', filled)).toEqual(problems)
})

test.each<[string, [NewPayee['by'], string][], (string | undefined)[]]>([
  [
    'an e-mail and the same text as an id',
    [
      ['email', 'a@b.co'],
      ['uid', 'a@b.co'],
    ],
    [fits, fits],
  ],
  [
    'twice in other letters',
    [
      ['email', 'a@b.co'],
      ['email', 'A@b.co'],
    ],
    [fits, 'nt.cannotAddDuplicate'],
  ],
  [
    'no e-mail address',
    [
      ['email', '10086002'],
      ['uid', '10086002'],
    ],
    ['addresses.emailWrong', fits],
  ],
  ['nothing', [['uid', '']], ['nt.pleaseEnterValidEmailOrUID']],
])('payees: %s', (_, payees, problems) => {
  expect(findPayeeProblems(payees.map(([by, account]) => ({ by, account, name: '' })))).toEqual(problems)
})

test('new entries are sent with what was entered', () => {
  const address = { key: 1, address: tron, memo: '77', name: 'Exchange' }
  expect(sentEntries(addAddresses('USDT', 'TRC20', [address]))).toEqual([
    { address: tron, addressName: 'Exchange', network: 'TRC20', symbol: 'USDT', general: false, memo: '77' },
  ])
  const user = { uid: '10086002', userName: 'Mara', email: 'mara@example.com', avatar: '' }
  const payees = [
    { by: 'email' as const, account: 'mara@example.com', name: '', user: { ...user, entry: 'mara@example.com' } },
    { by: 'uid' as const, account: '41486002', name: 'Mara', user: { ...user, entry: '41486002' } },
  ]
  expect(sentEntries(addPayees(payees))).toEqual([
    { token: 'mara@example.com', frontUid: '', addressName: '' },
    { token: '', frontUid: '41486002', addressName: 'Mara' },
  ])
})

test.each([
  [{ memo: '', tag: 'Savings' }, '', 'Savings'],
  [{ memo: '104', tag: 'Savings' }, '104', 'Savings'],
  [{ tag: '104' }, '104', ''],
])('what is saved as %j has the memo %j and the name %j', (texts, memo, name) => {
  const withdrawCryptoDTO = { address: tron, network: 'XRP', ...texts }
  expect(readAddress({ id: '5', type: 2, ctime: 0, withdrawCryptoDTO })).toMatchObject({ memo, name })
})

test('another name leaves everything else as it is saved', () => {
  const saved = { address: tron, network: 'TRC20', general: true, tag: '77' }
  const entry = readAddress({ id: '5', type: 2, ctime: 0, withdrawCryptoDTO: saved })
  expect(entry).toMatchObject({ memo: '77', isGeneral: true, name: '' })
  expect(sentEntries(renameAddress(entry, 'Savings'))).toEqual([
    { address: tron, addressName: 'Savings', network: 'TRC20', general: true, idStr: '5' },
  ])
  const payee = readPayee({ id: '6', type: 3, ctime: 0, withdrawInsideAccountDTO: { frontUid: '10086002' } })
  expect(sentEntries(renamePayee(payee, 'Mara'))).toEqual([{ addressName: 'Mara', idStr: '6', emailUid: '10086002' }])
})
