/*
 * Checks the rules for a new payee: which fields each way of transfer sends, which entries are
 * refused, how numbers are cleaned and which ways are offered. The helper payee builds a complete
 * entry that is right for every way tested, so each case changes only what it is about.
 */
import { expect, test } from 'vitest'
import type { Rail } from '@/lib/currencies'
import { createPayee, emptyEntries, findProblems, type NewPayee, offeredRails, type PayeeEntries } from './payee'

/**
 * Home and bank lie in different countries on purpose. Berlin is no American state, so checking
 * bankState against the home country would raise a problem.
 */
const address = {
  country: 'US',
  city: 'Boston',
  receiverAddress: '12 Main Road',
  state: 'MA',
  postalCode: '02110',
  bankCountry: 'DE',
  bankCity: 'Berlin',
  bankReceiverAddress: 'Ufer 3',
  bankState: 'Berlin',
  bankPostalCode: '10115',
}
/** Every number is filled in, as after trying one way of transfer after the other. */
const numbers = {
  accountNumber: '55200310',
  routingNumber: '011000015',
  sortCode: '60-16-13',
  iban: 'GB82 WEST 1234 5698 7654 32',
  code: 'DEUTDEFF',
}
/**
 * The case's own entries are spread last, so they replace the defaults.
 */
const payee = (coin: string, rail: Rail, entries: Partial<PayeeEntries> = {}): NewPayee => ({
  coin,
  rail,
  type: 'INDIVIDUAL',
  relation: 'SELF',
  isForBalance: false,
  entries: {
    ...emptyEntries(),
    bankArea: 'FIAT_US',
    bankName: 'Bank 1',
    receiverName: 'Mia Fields',
    ...address,
    ...numbers,
    ...entries,
  },
})

test.each<[string, Rail, string[]]>([
  ['USD', 'ACH', ['accountNumber', 'routingNumber']],
  ['USD', 'FEDWIRE', ['accountNumber', 'routingNumber', 'bankCity']],
  ['USD', 'SWIFT', ['accountNumber', 'code', 'iban', 'bankCity']],
  ['EUR', 'SEPA_CT', ['code', 'iban', 'bankCity']],
  ['GBP', 'FPS', ['accountNumber', 'code', 'iban', 'sortCode']],
  ['GBP', 'CHAPS', ['accountNumber', 'code', 'iban', 'sortCode']],
])('%s by %s sends exactly %j of what was typed', (coin, rail, fields) => {
  const request = createPayee(payee(coin, rail))
  // bankCity stands for the whole bank address. Numbers that a way doesn't ask for are sent as
  // null and drop out here.
  const sent = Object.entries(request).filter(([field, value]) => value && (field in numbers || field === 'bankCity'))
  expect(sent.map(([field]) => field).toSorted()).toEqual(fields.toSorted())
  // Numbers left over from another way of transfer must not raise a problem either.
  expect(findProblems(payee(coin, rail))).toEqual({})
})

// 5520031 has 7 characters where 8 are needed. Weighed by 3, 7 and 1, 011000015 adds up to 20 and
// passes, but with its last two digits swapped it gives 44 and fails. The wrong IBAN is the right
// one with its last two digits swapped, which the remainder by 97 catches. An IBAN may be empty
// for SWIFT, not for SEPA_CT. St. Ives passes for USD only if cleaning removes the dot, since the
// English pattern takes letters and spaces alone.
test.each<[string, Rail, Partial<PayeeEntries>, string[]]>([
  ['USD', 'ACH', { accountNumber: '5520031', routingNumber: '01100001' }, ['accountNumber', 'routingNumber']],
  ['USD', 'ACH', { routingNumber: '011000051' }, ['routingNumber']],
  ['USD', 'ACH', { bankName: '   ', receiverName: 'Zoë', city: 'St. Ives' }, ['bankName', 'receiverName']],
  ['EUR', 'SEPA_CT', { bankName: 'Crédit 1', receiverName: 'Zoë-Ann', city: 'St. Ives' }, []],
  ['EUR', 'SEPA_CT', { receiverName: '李雷', receiverAddress: '北京路 1' }, ['receiverName', 'receiverAddress']],
  ['EUR', 'SEPA_CT', { iban: 'GB82WEST12345698765423', code: 'DEUT' }, ['iban', 'code']],
  ['EUR', 'SEPA_CT', { iban: '' }, ['iban']],
  ['USD', 'SWIFT', { iban: '' }, []],
  ['GBP', 'FPS', { sortCode: '6016' }, ['sortCode']],
  ['USD', 'ACH', { state: 'Ontario' }, ['state']],
  ['USD', 'ACH', { country: 'CA', state: 'Ontario' }, ['postalCode']],
  ['USD', 'ACH', { country: 'CA', state: 'Ontario', postalCode: 'a1a 1a1' }, []],
  ['USD', 'ACH', { country: 'HK', state: 'Kowloon', postalCode: '0' }, []],
  ['USD', 'ACH', { country: '', postalCode: '12' }, ['country', 'postalCode']],
])('%s by %s with %j has problems with %j', (coin, rail, entries, fields) => {
  // The order counts too: problems come in the order in which fieldsOf lists the fields.
  expect(Object.keys(findProblems(payee(coin, rail, entries)))).toEqual(fields)
})

test('numbers go out as banks write them, whatever stood on the paper', () => {
  // The IBAN has a leading space, small letters and a non-breaking space. Checking and sending
  // both read the cleaned text, so what passes is exactly what goes out.
  const typed = { iban: ' gb82 west 1234 5698\u00A07654 32', code: 'deut deff', accountNumber: '5520 0310' }
  const wanted = { iban: 'GB82WEST12345698765432', code: 'DEUTDEFF', accountNumber: '55200310' }
  expect(findProblems(payee('USD', 'SWIFT', typed))).toEqual({})
  expect(createPayee(payee('USD', 'SWIFT', typed))).toMatchObject(wanted)
})

test('only open ways are offered, the usual one first', () => {
  // The open codes come in small letters and in another order; the result keeps the currency's own
  // order.
  expect(offeredRails('USD', ['fedwire', 'swift'])).toEqual(['SWIFT', 'FEDWIRE'])
  expect(offeredRails('GBP', undefined)).toEqual(['FPS', 'CHAPS', 'SWIFT'])
  expect(offeredRails('EUR', [])).toEqual(['SEPA_CT'])
})
