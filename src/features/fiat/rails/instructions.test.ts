/*
 * Checks how deposit details are chosen, laid out in lines and written as text for each rail. The
 * cases share one complete instruction and vary its rail, so a missing line comes from the rules
 * of that rail and not from a gap in the data.
 */
import { expect, test } from 'vitest'
import type { Rail } from '@/lib/currencies'
import type { DepositInstruction } from '../records'
import { accountLines, addressLines, instructionText, offeredInstructions, railFee } from './instructions'

/**
 * Holds each kind of account number at once, more than any single rail shows. The address has no
 * second line, state or post code.
 */
const full = (instruction_type: Rail, more: Partial<DepositInstruction> = {}): DepositInstruction => ({
  instruction_type,
  institution_name: 'Harbour Trust Bank',
  account_holder_name: 'Lin',
  account_number: '83100001',
  iban: 'GB29HBTB60161383100001',
  swift_bic: 'HBTBUS33',
  account_routing_number: '026073150',
  sort_code: '60-16-13',
  memo: 'ZV100001',
  account_holder_address: { address_line1: '1 Marina Boulevard', city: 'Singapore', country_code: 'SG' },
  ...more,
})
const railsIn = (given: Rail[], open?: string[]) =>
  offeredInstructions(
    given.map(rail => full(rail)),
    open,
  ).map(({ instruction_type }) => instruction_type)

test('the usual rail comes first, and only open ones are offered', () => {
  expect(railsIn(['SWIFT', 'ACH', 'FEDWIRE'])).toEqual(['ACH', 'SWIFT', 'FEDWIRE'])
  expect(railsIn(['CHAPS', 'SWIFT', 'FPS'])).toEqual(['FPS', 'CHAPS', 'SWIFT'])
  expect(railsIn(['ACH', 'SWIFT'], ['SWIFT'])).toEqual(['SWIFT'])
  // A single instruction outside an array is taken too, and is filtered like a list.
  expect(offeredInstructions(full('ACH'), ['SWIFT'])).toEqual([])
})

test.each<[Rail, string[]]>([
  ['ACH', ['Account number', 'Routing number']],
  ['SWIFT', ['Account number', 'IBAN', 'SWIFT/BIC']],
  ['FEDWIRE', ['Account number', 'Routing number']],
  ['SEPA_CT', ['IBAN', 'SWIFT/BIC']],
  ['FPS', ['Account number', 'Sort code']],
  ['CHAPS', ['Account number', 'Sort code']],
])('%s asks for %j', (rail, names) => {
  const labels = accountLines(full(rail), false).map(({ label }) => label)
  // Without the reference, the first two lines are the bank and the holder, so the numbers start
  // at the third.
  expect(labels.slice(2)).toEqual(names)
})

test('the reference stands where several accounts have to be told apart, and an address where a bank asks for it', () => {
  const values = (showsMemo: boolean) => accountLines(full('ACH'), showsMemo).map(({ value }) => value)
  expect(values(false)).not.toContain('ZV100001')
  expect(values(true)).toContain('ZV100001')
  // The address is there, but ACH shows none.
  expect(addressLines(full('ACH'), 'account_holder_address')).toEqual([])
  // Fields that the address lacks get no line, so three labels remain of six.
  expect(addressLines(full('FPS'), 'account_holder_address').map(({ label }) => label)).toEqual([
    'Street',
    'City',
    'Country',
  ])
})

test('the copied text names the account and each number by what it is', () => {
  const text = instructionText(full('SWIFT'), { coin: 'EUR', name: 'Salary', showsMemo: true })
  for (const part of ['EUR', 'Salary', 'ZV100001', 'IBAN: GB29HBTB60161383100001', 'SWIFT Code: HBTBUS33']) {
    expect(text).toContain(part)
  }
  // The instruction does hold a memo, an IBAN and a BIC, so this fails if any of them slips into
  // an ACH text.
  expect(instructionText(full('ACH'), { coin: 'USD', name: '', showsMemo: false })).not.toMatch(/ZV|IBAN|SWIFT/)
})

test('an unknown fee is no free transfer', () => {
  // Fees are listed under the label "Fedwire", while the rail's code is "FEDWIRE"; the lookup has
  // to bridge the two.
  const fees = [{ paymentType: 'Fedwire', feeIn: 25, feeOut: 30 }]
  expect(railFee(fees, 'FEDWIRE', 'feeIn')).toBe(25)
  expect(railFee(fees, 'ACH', 'feeIn')).toBeUndefined()
})
