/*
 * Covers the rules for single entries, the way a form finds its first problem, and the life of a
 * draft on the phone. The form tests use a small address form of country, state and city; the
 * draft tests work on the real storage module and sign users in by writing to it.
 */
import { reactive } from 'vue'
import { beforeEach, expect, it, test } from 'vitest'
import { rememberSentFile } from '@/host/sent-files'
import { storage } from '@/host/storage'
import { findTextProblem, fullPhone, isBirthDate, isEmail, isPhone, isWebsite, longest } from './checks'
import { cityField, countryField, stateField } from './common-fields'
import { drafts, useDraft } from './draft'
import { useFields } from './use-fields'

// The limit is 35, so 35 characters pass and 36 don't. The entry of 41 with "&" breaks both rules
// and is told about its characters, which are looked at first.
test.each([
  ["12 O'Hara St. (rear), 3+4/5?:-", undefined],
  ['x'.repeat(35), undefined],
  ['x'.repeat(36), 'fiatBankNew.fieldLengthError'],
  [`${'x'.repeat(40)}&`, 'fiatBankNew.fieldCharsError'],
  ['Zürich', 'fiatBankNew.fieldCharsError'],
  ['two\nlines', 'fiatBankNew.fieldCharsError'],
])('the address line %j', (text, problem) => expect(findTextProblem(text, longest.address)).toBe(problem))

// A full number needs 7 to 15 digits: +1 with 55512 has six. Italy keeps its first zero, Germany
// loses it. 1900 was no leap year, so it had no 29 February; a birth today is accepted, one
// tomorrow isn't.
test.each([
  [isPhone('+86', '13800138000'), true],
  [isPhone('+1', '55512'), false],
  [isPhone('+1-268', '4641234'), true],
  [isPhone('+49', '+491701234'), false],
  [isPhone('+49', '170 1234567'), true],
  [isPhone('+49', '170 1234567 or 8'), false],
  [fullPhone('+49', '0170 1234567'), '+491701234567'],
  [fullPhone('+39', '06 6982 1234'), '+390669821234'],
  [isEmail('mara@mail.example.com'), true],
  [isEmail('mara@example'), false],
  [isEmail('mara@a@example.com'), false],
  [isEmail('ma ra@example.com'), false],
  [isWebsite('example.com'), true],
  [isWebsite('https://www.example.co.uk/about?x=1'), true],
  [isWebsite('HTTP://example.com'), false],
  [isWebsite('example.com:80'), false],
  [isWebsite('localhost'), false],
  [isBirthDate('2000-2-29', '2027-01-01'), true],
  [isBirthDate('1900-02-29', '2027-01-01'), false],
  [isBirthDate('2027-01-02', '2027-01-01'), false],
  [isBirthDate('2027-01-01', '2027-01-01'), true],
  [isBirthDate('1990-3x-01', '2027-01-01'), false],
])('contact data and dates of birth, case %#', (found, expected) => expect(found).toBe(expected))

/**
 * Sound as it stands: outside the United States the state is free text. It is reactive because
 * `useDraft` watches it.
 */
const address = () => reactive({ country: 'CA', state: 'Ontario', city: 'Ottawa' })
const fieldsOf = (form: ReturnType<typeof address>) =>
  useFields(form, [countryField('country', 'state'), stateField('state', 'country'), cityField('city')])

// The country is set directly, as a draft would do it, so nothing empties "Ontario" and `isSound`
// itself has to reject it.
it('takes one of the states for the United States only, also from an old draft', () => {
  const form = address()
  const fields = fieldsOf(form)
  expect(fields.isSound()).toBe(true)
  form.country = 'US'
  // `isSound` must come first in the array, as it fills the problems that are read next.
  expect([fields.isSound(), fields.problems.state]).toEqual([false, 'fiatBankNew.stateProvinceRequired'])
  // The first field shown is the country; choosing it clears the state that depends on it.
  fields.choose(fields.shown.value[0]!)
  expect(form.state).toBe('')
  form.state = 'OR'
  expect(fields.isSound()).toBe(true)
})

it('marks only the first field in which something is wrong', () => {
  const form = address()
  const fields = fieldsOf(form)
  // State and city are both wrong now, yet only the state, which stands earlier in the list, is
  // marked. The city has its turn once the state is right.
  Object.assign(form, { state: 'Québec', city: '' })
  expect([fields.isSound(), fields.problems]).toEqual([false, { state: 'fiatBankNew.fieldCharsError' }])
  form.state = 'Quebec'
  expect([fields.isSound(), fields.problems.city]).toEqual([false, 'fiatBankNew.cityRequired'])
})

// Drafts, uid and token lie in the same storage, so without this one test would start with the
// user and the entries of another.
beforeEach(() => storage.remove(...storage.keys()))

const signIn = (uid: string) => (storage.set('uid', uid), storage.set('token', uid))

it('keeps a draft for its owner alone, while they are signed in', () => {
  signIn('lin')
  const form = address()
  useDraft('form', form)
  // Saved at once, as the draft's watcher is synchronous; a later flush would find the token gone.
  form.city = 'Calgary'
  storage.remove('token')
  // Changed without a token, so it isn't written down: "Calgary" is what Lin finds again below.
  form.city = 'Nowhere'
  expect(drafts.read('form')).toBeUndefined()
  // The uid is part of the key, so Mara looks in another place than Lin.
  signIn('mara')
  expect(drafts.read('form')).toBeUndefined()
  signIn('lin')
  const later = address()
  useDraft('form', later)
  expect(later.city).toBe('Calgary')
})

it('keeps what was applied with for another try, without photographs, until something new is entered', () => {
  signIn('lin')
  // Makes the path known as a sent file, by which `markSent` tells a photograph from an answer.
  rememberSentFile('/files/passport.png')
  drafts.save('form', { city: 'Calgary', photo: '/files/passport.png' })
  drafts.markSent('form')
  expect(drafts.read('form')).toEqual({ city: 'Calgary' })
  // A new draft goes before the copy of what was sent, which `read` falls back on only where there
  // is no draft.
  drafts.save('form', { city: 'Ottawa' })
  expect(drafts.read('form')).toEqual({ city: 'Ottawa' })
})
