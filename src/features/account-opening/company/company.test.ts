/*
 * Checks the company form from its page definitions to the data that is sent. The real field lists
 * feed `buildApplication` and `isComplete`, and those for people feed `findProblem` and
 * `describePerson`, so a renamed field can fail here. The tests share only constant fixtures,
 * which they spread and never change.
 */
import { expect, it, test } from 'vitest'
import type { Entries } from '../fields/field'
import { buildApplication } from './application'
import { describePerson, emptyPerson, personFields } from './person'
import { findProblem } from '../fields/field'
import { emptyForm, isComplete, steps } from './steps'

const signer = { printName: 'Mara Lindt', position: 'Director', date: '2027-01-01' }
const registered = {
  registrationCountry: 'US',
  registrationState: 'CA',
  registrationAddress1: '1 Main St',
  registrationAddress2: '',
  registrationCity: 'Fresno',
  registrationPostCode: '93650',
}
/**
 * Differs from `registered` in each part, so an address mixed from both would show.
 */
const elsewhere = {
  actualBusinessCountry: 'CA',
  actualBusinessState: 'Ontario',
  actualBusinessAddress1: '2 King St',
  actualBusinessAddress2: 'Floor 3',
  actualBusinessCity: 'Toronto',
  actualBusinessPostCode: 'M5H',
}
const infoOf = (contact: Entries, activity: Entries = {}) =>
  buildApplication('USD,EUR', [{ companyName: 'Aurora' }, registered, contact, {}, activity], '/files/s.png', signer)
    .companyInfo

it('tells where the company does business, whatever was typed before the other answer', () => {
  expect(infoOf({ addressSame: 'no', ...elsewhere })).toMatchObject(elsewhere)
  // The other address is still in the form, yet 'yes' has to bring back the registered one: US and
  // not CA as the country.
  expect(infoOf({ addressSame: 'yes', ...elsewhere })).toMatchObject({
    actualBusinessCountry: 'US',
    actualBusinessState: 'CA',
    actualBusinessCity: 'Fresno',
    actualBusinessPostCode: '93650',
  })
})

it('sends the answers under the names that the bank knows, and nothing else', () => {
  // Each answer is the name of its own entry, so a value in the result tells where it came from.
  // `emptyForm` also gives the keys of `begins`, which is how `phoneDialCode` gets in without
  // being a field.
  const answers = steps.map(step => Object.fromEntries(Object.keys(emptyForm(step)).map(name => [name, name])))
  const { companyInfo } = buildApplication('USD', answers, '/files/s.png', signer)
  expect(companyInfo).toMatchObject({
    phone: 'phoneDialCodephoneNumber',
    primarySourceOfFunds: 'fundingSource',
    usdValueOfCrypto: 'cryptoValue',
    monthlyInvestmentDeposit: 'monthlyDeposit',
    monthlyDeposits: 'monthlyDepositCount',
    monthlyCryptoInvestmentWithdrawal: 'cryptoMonthlyWithdrawal',
    monthlyCryptoWithdrawals: 'cryptoMonthlyWithdrawalCount',
    complexOwnershipStructure: false,
    signature: '/files/s.png',
    signatureInfo: JSON.stringify(signer),
  })
  // `addressSame` only picks an address, the phone's parts travel joined, `fundingSource` goes
  // under another name, and the last two have no entry in `fundingNames`.
  const unsent = ['addressSame', 'phoneDialCode', 'phoneNumber', 'fundingSource', 'fundingDescription', 'totalAssets']
  for (const name of unsent) expect(companyInfo).not.toHaveProperty(name)
})

it('knows a page that was left half filled in', () => {
  const contact = steps[2]!
  const form = {
    ...emptyForm(contact),
    addressSame: 'yes',
    phoneNumber: '13800138000',
    email: 'office@aurora.example',
    websiteAddress: 'aurora.example',
    dateOfIncorporation: '2020-01-31',
    registrationAddressState: 'California',
  }
  expect(isComplete(contact, form)).toBe(true)
  // Answering 'no' brings in the actual address, whose required parts are still empty.
  expect(isComplete(contact, { ...form, addressSame: 'no' })).toBe(false)
  expect(isComplete(contact, { ...form, phoneDialCode: '+1', phoneNumber: '123' })).toBe(false)
})

// Both ends of the range count, and text that is only partly a number is refused.
test.each([
  ['0', true],
  ['100', true],
  ['33.3', true],
  ['100.5', false],
  ['-1', false],
  ['12abc', false],
  ['25%', false],
])('a share of %s percent', (percentageOwnership, isSound) => {
  const share = personFields.find(({ name }) => name === 'percentageOwnership')!
  expect(!findProblem(share, { ...emptyPerson(), percentageOwnership })).toBe(isSound)
})

it('describes a person as the bank reads it', () => {
  const person = describePerson({
    ...emptyPerson(),
    dateOfBirth: '1985-3-7',
    phoneDialCode: '+1-268',
    phoneNumber: '4641234',
    percentageOwnership: '25.0',
  })
  expect(person).toMatchObject({ dateOfBirth: '1985-03-07', phone: '+1-2684641234', percentageOwnership: '25' })
  expect(person).not.toHaveProperty('phoneNumber')
})
