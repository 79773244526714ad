import type { Component } from 'vue'
import type { TextKey } from '@/i18n'
import type { NamedTarget } from '@/router/pages'
import { type UserInfo } from '@/store/records'
import IconEmail from '~icons/ph/envelope-simple'
import IconPassword from '~icons/ph/key'
import IconPin from '~icons/ph/password'
import IconFace from '~icons/ph/scan-smiley'
import IconAuthenticator from '~icons/ph/shield-check'
import type { CheckType } from '../verify/checks'

export type Target = NamedTarget & {
  /** The check to pass before the page opens. */
  after?: CheckType
}

interface State {
  isSet: (field: unknown) => boolean
  /** The keys of what the list says about it. */
  yes: TextKey
  no: TextKey
}

/** A way of signing in or of proving oneself, and where a tap on it leads. */
export interface SecurityMethod {
  icon: Component
  title: TextKey
  field: 'faceId' | 'mfaSet' | 'email' | 'loginPassSet' | 'tradePassSet'
  state: State
  /** In the security centre most ways lead through a check. */
  fromCentre: (user: UserInfo) => Target | undefined
  /** Among the personal settings the page that opens asks for a check where one is needed. */
  fromSettings: (user: UserInfo) => Target
}

const bound: State = { isSet: value => value === true || value === '1', yes: 'nc.bound', no: 'ct.goToBind' }
const set: State = { isSet: Boolean, yes: 'securityIndex.setted', no: 'securityIndex.unset' }

export const securityMethods: SecurityMethod[] = [
  {
    icon: IconFace,
    title: 'nc.faceId',
    field: 'faceId',
    state: bound,
    fromCentre: ({ faceId }) => (faceId === '1' ? undefined : { name: 'openFaceId', after: 'face' }),
    fromSettings: ({ faceId }) => ({ name: faceId === '1' || faceId === '0' ? 'userFaceId' : 'openFaceId' }),
  },
  {
    icon: IconAuthenticator,
    title: 'nc.googleAuth',
    field: 'mfaSet',
    state: bound,
    fromCentre: ({ mfaSet }) => (mfaSet ? { name: 'googleIndex' } : { name: 'googleDow', after: 'verifySet' }),
    fromSettings: ({ mfaSet }) => ({ name: mfaSet ? 'googleIndex' : 'googleDow' }),
  },
  {
    icon: IconEmail,
    title: 'securityIndex.email',
    field: 'email',
    state: { isSet: Boolean, yes: 'securityIndex.emailBinded', no: 'securityIndex.emailUnbind' },
    fromCentre: () => ({ name: 'email' }),
    fromSettings: () => ({ name: 'email' }),
  },
  {
    icon: IconPassword,
    title: 'securityIndex.password',
    field: 'loginPassSet',
    state: set,
    fromCentre: () => ({ name: 'passwordUpdata', after: 'verify' }),
    fromSettings: () => ({ name: 'userPassword', params: { type: 'password' } }),
  },
  {
    icon: IconPin,
    title: 'securityIndex.pinCode',
    field: 'tradePassSet',
    state: set,
    fromCentre: () => ({ name: 'pinCodeUpdata', after: 'verify' }),
    fromSettings: () => ({ name: 'userPassword', params: { type: 'pinCode' } }),
  },
]

/** Face sign-in is there on iPhones only. */
export const offeredMethods = (isIos: boolean): SecurityMethod[] =>
  securityMethods.filter(({ field }) => isIos || field !== 'faceId')

/** The key of what the user's record says about a method; nothing while the record doesn't tell. */
export function stateOf({ field, state }: SecurityMethod, user: UserInfo): TextKey | undefined {
  const value = user[field]
  if (value === undefined || value === null) return undefined
  return state.isSet(value) ? state.yes : state.no
}
