import { expect, test } from 'vitest'
import type { RealNameDraft } from '../draft'
import { createSubmission, type Details, findProblems } from './details'

const french: RealNameDraft = {
  country: 'France',
  code: 'FR',
  icon: 'fr.svg',
  value: 60,
  visaCountry: 'France',
  documentType: '1',
  areaCode: 'FRA',
  documentFrontUrl: 'https://example.com/front.png',
  documentBackUrl: '0',
}
const chinese: RealNameDraft = { ...french, country: '中国', visaCountry: '中国', code: 'CN', documentType: '0' }
const details: Details = {
  givenName: 'José',
  middleName: '',
  surname: "O'Brien-Smith Jr.",
  idNumber: 'AB123456',
  birth: { year: '1990', month: '1', day: '05' },
  expiry: { year: '2030', month: '12', day: '31' },
  isLongTerm: false,
}
const fieldsWrong = (changes: Partial<Details>, draft = french) =>
  Object.keys(findProblems({ ...details, ...changes }, draft, '2026-03-10'))

test('names are taken as documents write them, and every wrong field is named at once', () => {
  expect(fieldsWrong({})).toEqual([])
  expect(fieldsWrong({ givenName: 'Lin2', surname: '-', middleName: '3' })).toEqual([
    'givenName',
    'middleName',
    'surname',
  ])
  expect(fieldsWrong({ givenName: 'x'.repeat(51), idNumber: '', expiry: { year: '', month: '', day: '' } })).toEqual([
    'givenName',
    'idNumber',
    'expiry',
  ])
  const card = { idNumber: '11010519491231002X', surname: '买买提', givenName: '·吐尔逊', middleName: '3' }
  expect(fieldsWrong({ ...card, isLongTerm: true, expiry: { year: '', month: '', day: '' } }, chinese)).toEqual([])
})

test.each<[string, Partial<Details>, RealNameDraft, object]>([
  ['a passport', {}, french, { name: "José O'Brien-Smith Jr.", middleName: '', idNumber: 'AB123456' }],
  ['a middle name', { middleName: 'Luis' }, french, { name: "José Luis O'Brien-Smith Jr.", middleName: 'Luis' }],
  ['a Chinese name', { surname: '林', givenName: '晓', isLongTerm: true }, chinese, { name: '林晓', documentType: 0 }],
  ['a name in pinyin', { surname: 'Lin', givenName: 'Xiao', middleName: 'old' }, chinese, { name: 'Xiao Lin' }],
])('sends %s', (_, changes, draft, expected) => {
  const sent = createSubmission({ ...details, ...changes }, draft)
  expect(sent).toMatchObject({ nationality: draft.country, birthDate: '1990-01-05', ...expected })
  expect(sent.expireDate).toBe(changes.isLongTerm ? '2999-12-31' : '2030-12-31')
  expect(sent).not.toHaveProperty('icon')
})
