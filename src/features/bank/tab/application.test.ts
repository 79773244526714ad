/*
 * Checks what a user is told about an application and which step comes next.
 */
import { expect, test } from 'vitest'
import { openingStep, statusToTell } from './application'

// A manual status outranks the ordinary one: 7 is told despite status 2, while 12 silences status
// 1.
test.each([
  [{ status: 0 }, undefined],
  [{ status: 1 }, {}],
  [{ status: 2 }, undefined],
  [{ status: 4 }, { status: 'refuse' }],
  [{ status: 5 }, { status: 'opening' }],
  [{ status: 2, manualStatus: 7 }, { manualStatus: 7 }],
  [{ status: 1, manualStatus: 12 }, undefined],
])('of an application with %j the user is told %j', (application, told) => {
  expect(statusToTell(application)).toEqual(told)
})

/**
 * Unchanged, this applicant reaches "choose". Each case overrides some fields, and an
 * `application` given there replaces the whole object.
 */
const applicant = { isOpened: false, application: { status: 0 }, isVerified: true, hasPaid: false }
// One case has paid and still gets "personUnfinished", which pins the order of the checks.
test.each([
  ['who has an account', { isOpened: true, application: { status: 2 } }, 'isOpen'],
  ['under review', { application: { status: 1 } }, 'told'],
  ['with documents missing', { application: { status: 3 }, hasPaid: true }, 'personUnfinished'],
  ['with people of the company missing', { application: { status: 6 } }, 'companyUnfinished'],
  ['who is unknown to us', { isVerified: false }, 'verify'],
  ['who has paid already', { hasPaid: true }, 'details'],
  ['who begins', {}, 'choose'],
])('somebody %s goes on with %s', (_, change, step) => {
  expect(openingStep({ ...applicant, ...change })).toBe(step)
})
