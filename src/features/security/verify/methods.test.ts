import { expect, test } from 'vitest'
import { offeredMethods } from './methods'

const all = { faceId: '1', mfaSet: true }

test.each([
  ['everything on an iPhone', all, 'verify', true, ['face', 'authenticator', 'email']],
  ['Face ID that is set up and off', { faceId: '0' }, 'verify', true, ['face', 'email']],
  ['no Face ID on Android', all, 'verify', false, ['authenticator', 'email']],
  ['no Face ID while it is being switched on', all, 'face', true, ['authenticator', 'email']],
  ['no authenticator to change itself', all, 'updateGoogle', true, ['face', 'email']],
  ['an unknown user', {}, '', true, ['email']],
])('offers %s', (_, user, type, isIos, methods) => {
  expect(offeredMethods(user, type, isIos)).toEqual(methods)
})
