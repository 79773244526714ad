/*
 * Runs cleanEntry for each kind of field and feeds the result to the check that such a field uses
 * elsewhere in the app. Cleaning and checking live in different modules, and these cases keep them
 * in agreement: what is cleaned must pass, and ambiguous input must still fail. Where the app's
 * own check is not used, a small helper below stands in. Payment codes are also read directly,
 * because cleanEntry passes on the address alone.
 */
import { expect, test } from 'vitest'
import { findTextProblem, isPhone } from '@/features/account-opening/fields/checks'
import { numberChecks, postCodeOf } from '@/features/fiat/payees/formats'
import { validateChineseIdCard } from '@/features/verification/primary/document-number'
import { findAddressProblem } from '@/money/payees/address'
import { cleanEntry, type EntryKind } from './entries'
import { readDestination } from './payment-codes'
import { validateEmail } from './texts'

/**
 * The check reports a problem or undefined, so undefined means that the address fits the network.
 */
const isFor = (network: string) => (address: string) => findAddressProblem(address, network) === undefined
/**
 * Without further flags \d matches 0 to 9 only, so Arabic or full-width digits that were left
 * unconverted fail here.
 */
const hasDigits = (count: number) => (text: string) => new RegExp(`^\\d{${count}}$`).test(text)
/**
 * Looks at the ends only: blanks and line breaks inside belong to the text and have to stay.
 */
const isFree = (text: string) => text === text.trim()
const isBankText = (text: string) => findTextProblem(text) === undefined
const isLetters = (text: string) => /^[a-z\s]+$/i.test(text)
/**
 * For numbers typed without a country code. The case that starts with +49 passes an empty code
 * instead.
 */
const isAtHome = (text: string) => isPhone('+86', text)
/**
 * In lower case, because the case that scans it in capitals expects this form back.
 */
const bitcoin = 'bc1qar0srrr7xfkvy5l643lydnw9re59gtzzwf5mdq'
const ethereum = '0x52908400098527886E0F7030069857D2E4169EE7'
/**
 * Has to differ from the address above: in a transfer code the contract comes first and the
 * recipient is a parameter, so taking the wrong one is noticed.
 */
const contract = '0xdAC17F958D2ee523a2206206994597C13D831ec7'

/** What was typed, pasted or scanned, what the app takes it for, and the check of a field that asks for it. */
const cases: [EntryKind, string, string, (text: string) => boolean][] = [
  ['text', ' 两行\nfor you\u200b ', '两行\nfor you', isFree],
  ['text', 'José', 'José', isFree],
  ['exact', '\u2060abc  Def ', 'abc  Def', isFree],
  ['bank', 'O’Brien ', "O'Brien", isBankText],
  ['bank', '１２ Rue –\u00a0 Nord', '12 Rue - Nord', isBankText],
  ['letters', 'St. Louis', 'St Louis', isLetters],
  ['letters', 'Mary O’Brien-Smith', 'Mary OBrien Smith', isLetters],
  ['email', 'a@b.example ', 'a@b.example', validateEmail],
  ['email', 'o’brien@mail.example', "o'brien@mail.example", validateEmail],
  ['email', 'lin＠mail。example', 'lin@mail.example', validateEmail],
  ['email', 'lin @mail. example', 'lin@mail.example', validateEmail],
  ['email', 'Lin Wei <lin@mail.example>', 'lin@mail.example', validateEmail],
  ['email', 'mailto:lin@mail.example?subject=Hello', 'lin@mail.example', validateEmail],
  ['email', 'E-mail: lin@mail.example, phone: 123', 'lin@mail.example', validateEmail],
  ['phone', '138 0013 8000', '13800138000', isAtHome],
  ['phone', 'Tel.: (138) 0013-8000', '13800138000', isAtHome],
  ['phone', '+49 (0)30 123 456', '+4930123456', text => isPhone('', text)],
  ['digits', '1234-5678 9012\u00a03456 ', '1234567890123456', hasDigits(16)],
  ['digits', '٤٨٢１９０', '482190', hasDigits(6)],
  ['digits', 'Your code is 482 190. It is good for 10 minutes.', '482190', hasDigits(6)],
  ['reference', 'IBAN DE89 3704 0044 0532 0130 00', 'DE89370400440532013000', numberChecks.iban.isRight],
  ['reference', 'iban: de89370400440532013000', 'DE89370400440532013000', numberChecks.iban.isRight],
  ['reference', 'BIC/SWIFT deut de ff', 'DEUTDEFF', numberChecks.code.isRight],
  ['reference', 'Sort code 20–00–00', '20-00-00', numberChecks.sortCode.isRight],
  ['reference', 'Account no. 1234 5678', '12345678', numberChecks.accountNumber.isRight],
  ['reference', ' 110105 19491231 002x ', '11010519491231002X', validateChineseIdCard],
  ['reference', '１１０１０５１９４９１２３１００２Ｘ', '11010519491231002X', validateChineseIdCard],
  ['postCode', ' m1  1ae', 'M1 1AE', text => postCodeOf('GB').pattern.test(text)],
  ['postCode', '１２３–４５６７', '123-4567', text => postCodeOf('JP').pattern.test(text)],
  ['address', `\u200b${ethereum}\n`, ethereum, isFor('ETH')],
  ['address', `My address: ${ethereum}`, ethereum, isFor('ETH')],
  ['address', `bitcoin:${bitcoin}?amount=0.1&label=Shop`, bitcoin, isFor('BTC')],
  ['address', `BITCOIN:${bitcoin.toUpperCase()}`, bitcoin, isFor('BTC')],
  ['address', `ethereum:pay-${ethereum}@137?value=1e18`, ethereum, isFor('POLYGON')],
  ['address', `ethereum:${contract}@1/transfer?address=${ethereum}&uint256=1e6`, ethereum, isFor('ETH')],
  [
    'address',
    'kaspa:qpamkvhgh0kzx50gwvvp5xs8ktmqutcy3dfs9dc3w7lm9rq0zs76vf959mmrp',
    'kaspa:qpamkvhgh0kzx50gwvvp5xs8ktmqutcy3dfs9dc3w7lm9rq0zs76vf959mmrp',
    isFor('Kaspa'),
  ],
  ['secret', ' pass word’ ', ' pass word’ ', text => text.length === 12],
]

// Two cases traced: "+49 (0)30 123 456" loses "(0)" and then its blanks, which leaves +4930123456.
// In the message with a code, "482 190" is joined to six digits and beats the shorter "10".
test.each(cases)('%s: %j is %j', (kind, typed, clean, isRight) => {
  expect(cleanEntry(typed, kind)).toBe(clean)
  // The expected text is itself put to the check, so a case cannot demand a result that the form
  // would turn down.
  expect(isRight(clean)).toBe(true)
  // A field cleans its content again while one types, so cleaning a clean text must change
  // nothing. For a reference, say, the label may not match inside the number that remains.
  expect(cleanEntry(clean, kind)).toBe(clean)
})

// Cleaning neither throws nor picks one of the meanings; it leaves something that the check
// rejects. "170 1234567 or 8" becomes "1701234567or8", and the letters give it away.
test.each([
  ['phone', '170 1234567 or 8', isAtHome],
  ['address', `Send to ${ethereum}`, isFor('')],
  ['address', `${ethereum}?amount=5`, isFor('')],
  ['address', `https://pay.example/?address=${ethereum}`, isFor('')],
  ['address', `ethereum:${contract}@1/approve?address=${ethereum}`, isFor('')],
  ['address', `web+stellar:tx?xdr=${ethereum}`, isFor('')],
] as const)('%s: %j says more than one thing, and is refused', (kind, typed, isRight) =>
  expect(isRight(cleanEntry(typed, kind))).toBe(false),
)

// Calls readDestination itself, since cleanEntry drops the memo.
test('a code brings the memo without which the money would not find its owner', () => {
  const stellar = 'GCALNQQBXAPZ2WIRSDDBMSTAKCUH5SG6U76YBFLQLIXJTF7FE5AX7AOO'
  // The memo arrives percent-encoded, so "74%201" has to be read as "74 1".
  expect(readDestination(`web+stellar:pay?destination=${stellar}&amount=1&memo=74%201`)).toEqual({
    address: stellar,
    memo: '74 1',
  })
  // Here the parameter is called dt, and its value stays text: "45", not 45.
  expect(readDestination('ripple:rEb8TK3gBgk5auZkwc6sHnwrGVJH8DuaLh?dt=45')).toMatchObject({ memo: '45' })
})
