import { expect, it, test } from 'vitest'
import { buildApplication, emptyPerson, takeAnswers } from '../personal/person'
import { findView } from './status'
import { addressSteps, documentsToSend } from './wanted'

const wanted = ['BANK_STATEMENT', 'UTILITY_BILL', 'BANK_STATEMENT', 'LEASE_AGREEMENT'].map((document, index) => ({
  documentId: `d${index}`,
  document,
}))

it('asks for the lease before the utility bill, and sends every document that has a file', () => {
  expect(addressSteps(wanted).map(({ documentId }) => documentId)).toEqual(['d3', 'd1'])
  const files = { d0: ['a'], d1: [], d2: ['b', 'c'], old: ['x'] }
  expect(documentsToSend(wanted, files)).toEqual([
    { documentId: 'd0', documentFiles: ['a'] },
    { documentId: 'd2', documentFiles: ['b', 'c'] },
  ])
})

test.each([
  [{ status: 1 }, 'fiatBankNew.reviewing', undefined],
  [{ status: 4 }, 'fiatBankNew.reviewFailed', true],
  [{ status: 5 }, 'fiatBankNew.bankOpening', undefined],
  [{ status: 4, manualStatus: 6 }, 'fiatBankNew.reviewFailed', true],
  [{ status: 4, manualStatus: 12 }, 'fiatBankNew.ms12Title', undefined],
  [{ status: 1, manualStatus: 15 }, 'fiatBankNew.ms1Title', undefined],
  [{ status: 3 }, undefined, undefined],
])('of an application with %j the user reads %s', (application, title, isRefused) => {
  expect([findView(application)?.title, findView(application)?.isRefused]).toEqual([title, isRefused])
})

it('applies with what was entered last, and with the photographs of the chosen document', () => {
  const form = { ...emptyPerson(), documentType: '1', phoneNumber: '4641234', dateOfBirth: '1990-3-7' }
  form.phoneDialCode = '+1-268'
  takeAnswers(form, 'investmentProfile', { primarySourceOfFunds: 'OTHER', primarySourceOfFundsDescription: 'prizes' })
  takeAnswers(form, 'investmentProfile', { primarySourceOfFunds: 'SAVINGS', totalAssets: 'UPTO_10K' })
  const verified = { documentFrontUrl: 'front', documentBackUrl: 'back' }
  const sent = buildApplication('USD,EUR', form, { passport: 'new' }, verified)
  expect(sent).toMatchObject({ assetTypeId: 'USD,EUR', documentType: 'PASSPORT', passport: 'new', idCardBack: 'back' })
  expect(sent.extraInfo).toMatchObject({
    phone: '+1-2684641234',
    dateOfBirth: '1990-03-07',
    primarySourceOfFunds: 'SAVINGS',
    totalAssets: 'UPTO_10K',
  })
  expect(sent.extraInfo).not.toHaveProperty('primarySourceOfFundsDescription')
})
