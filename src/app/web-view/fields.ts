import { phone } from '@/host/phone'
import { signedIn } from '@/host/signed-in'
import { storage } from '@/host/storage'
import { system } from '@/host/system'
import type { WebPage } from '@/kit/web-pages'
import { useSession } from '@/store/session'

/** Pages that run other companies' scripts learn no login, and the verification page nothing about the user. */
function fieldsFor(kind: WebPage['kind'], accessToken: string): Record<string, string> {
  const { userName = '', email = '', uid = '' } = kind === 'verification' ? {} : useSession().userInfo
  return {
    platform: phone.platform,
    token: kind === 'own' ? signedIn.token : '',
    appVersion: system.appVersion,
    NEW_ACCESS_TOKEN: accessToken,
    userName,
    email,
    uid: String(uid),
    language: storage.get<string>('__language__') || 'en',
  }
}

/** The address with what the app's own pages may know; every other page is opened as it is. */
export function addressWithFields({ address, kind }: WebPage, accessToken = ''): string {
  if (kind === 'outside') return address
  // Staff read there whom they are writing with: nothing may stand before what the app says.
  const page = kind === 'chat' ? address.replace(/[?#].*/, '') : address
  const fields = Object.entries(fieldsFor(kind, accessToken)).map(
    ([name, value]) => `${name}=${encodeURIComponent(value)}`,
  )
  return `${page}${page.includes('?') ? '&' : '?'}${fields.join('&')}`
}
