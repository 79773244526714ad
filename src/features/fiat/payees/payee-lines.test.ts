/*
 * Checks the lines shown about a payee, starting from raw answers. Each one passes through
 * readResult first, so the differing field names of the platforms, such as account_number and
 * accountNumber, are covered too.
 */
import { expect, test } from 'vitest'
import { readResult } from '@/api/answers'
import type { PayeeDetail, PayeeRecord } from '../records'
import { numberLines, payeeBlocks } from './payee-lines'

test.each<[object, string]>([
  [{ paymentType: 'ACH', account_number: 55200310, routing_number: '011000015' }, '55200310 011000015'],
  [{ paymentType: 'FPS', accountNumber: '55200310', sort_code: '60-16-13' }, '55200310 60-16-13'],
  [{ paymentType: 'SEPA_CT', swift_bic: 'DEUTDEFF', ibanCode: 'DE89' }, 'DEUTDEFF DE89'],
  [{ paymentType: 'ACH', account: null }, '-- --'],
])('who pays %j reads the numbers that the money goes by: %s', (sent, shown) => {
  const [payee] = readResult('bankAccounts', [sent]) as PayeeRecord[]
  // Empty values become [] and vanish here, so a -- in the result is a number that ACH needs and
  // lacks.
  const values = numberLines(payee!).flatMap(({ value }) => value || [])
  expect(values.join(' ')).toBe(shown)
})

test('a payee is told in full, in whichever fields the platform keeps it', () => {
  const sent = {
    paymentType: 'ACH',
    coin: 'USD',
    bank: 'First Harbor Bank',
    name: 'R. Fields',
    counterpartyType: 'FIAT_US',
    bankAccountType: 'FRIEND',
    accountNumber: '55200310',
    routingNumber: '011000015',
    receiverAddress: '12 Main Road',
    state: 'MA',
    bankCity: 'Boston',
  }
  const blocks = payeeBlocks(readResult('bankAccountDetail', sent) as PayeeDetail)
  // Texts read as their keys here. The area is found in counterpartyType and the relation in
  // bankAccountType, and bankCity is absent because ACH has no bank address block.
  expect(blocks.map(({ lines }) => lines.flatMap(({ value }) => value || []))).toEqual([
    ['USD · ACH', 'bankArea.us', 'First Harbor Bank', 'R. Fields', 'fiatBankNew.friend', '55200310', '011000015'],
    ['Massachusetts', '12 Main Road'],
  ])
})
