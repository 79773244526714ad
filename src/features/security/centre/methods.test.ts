import { expect, test } from 'vitest'
import type { UserInfo } from '@/store/records'
import { offeredMethods, stateOf } from './methods'

const verify = (name: string, after = 'verify') => ({ name, after })
const page = (name: string, type?: string) => (type ? { name, params: { type } } : { name })

const nothingSet: UserInfo = { faceId: '0', mfaSet: false, email: '', loginPassSet: false, tradePassSet: false }
const allSet: UserInfo = { faceId: '1', mfaSet: true, email: 'a@example.com', loginPassSet: true, tradePassSet: true }

const [bind, unset] = ['ct.goToBind', 'securityIndex.unset']
const [bound, isSet] = ['nc.bound', 'securityIndex.setted']

test.each([
  ['faceId', bind, verify('openFaceId', 'face'), page('userFaceId'), bound, undefined, page('userFaceId')],
  [
    'mfaSet',
    bind,
    verify('googleDow', 'verifySet'),
    page('googleDow'),
    bound,
    page('googleIndex'),
    page('googleIndex'),
  ],
  [
    'email',
    'securityIndex.emailUnbind',
    page('email'),
    page('email'),
    'securityIndex.emailBinded',
    page('email'),
    page('email'),
  ],
  [
    'loginPassSet',
    unset,
    verify('passwordUpdata'),
    page('userPassword', 'password'),
    isSet,
    verify('passwordUpdata'),
    page('userPassword', 'password'),
  ],
  [
    'tradePassSet',
    unset,
    verify('pinCodeUpdata'),
    page('userPassword', 'pinCode'),
    isSet,
    verify('pinCodeUpdata'),
    page('userPassword', 'pinCode'),
  ],
])('%s: what the lists say and where they lead', (field, ...expected) => {
  const method = offeredMethods(true).find(method => method.field === field)!
  const found = [nothingSet, allSet].flatMap(user =>
    Object.values<unknown>({
      state: stateOf(method, user),
      fromCentre: method.fromCentre(user),
      fromSettings: method.fromSettings(user),
    }),
  )
  expect(found).toEqual(expected)
})

test('face sign-in that was never set up begins with its introduction, and only on an iPhone', () => {
  expect(offeredMethods(true)[0]?.fromSettings({})).toEqual(page('openFaceId'))
  expect(offeredMethods(false).map(({ field }) => field)).toEqual(['mfaSet', 'email', 'loginPassSet', 'tradePassSet'])
})

test('nothing is said about a record that has not arrived', () => {
  expect(offeredMethods(true).map(method => stateOf(method, {}))).toEqual(Array(5).fill(undefined))
})
