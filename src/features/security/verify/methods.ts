import { type UserInfo } from '@/store/records'

export type Method = 'face' | 'authenticator' | 'email'

/** The ways in which a user can pass a check of this type, the quickest first. */
export function offeredMethods({ faceId, mfaSet }: UserInfo, type: string, isIos: boolean): Method[] {
  const hasFace = isIos && (faceId === '0' || faceId === '1') && type !== 'face'
  const hasAuthenticator = mfaSet && !type.includes('Google')
  return [...(hasFace ? ['face' as const] : []), ...(hasAuthenticator ? ['authenticator' as const] : []), 'email']
}
