import { serverNow } from '@/api'
import { forgetCiphertext } from '@/api/encrypt'
import { emit } from '@/host/events'
import { createHook } from '@/host/hooks'
import { pages } from '@/host/pages'
import { forgetDocuments } from '@/host/save-file'
import { forgetSentFiles } from '@/host/sent-files'
import { signedIn } from '@/host/signed-in'
import { storage } from '@/host/storage'
import { useNotice } from './notice'
import { useSession } from './session'
import { personalKeys, sessionKeys } from './session-keys'

const lastUserKey = 'lastUid'

/** Called when a login ends or another begins, so that records in memory go too. */
export const sessionEnd = createHook()

function forgetUser(): void {
  const session = useSession()
  sessionEnd.call()
  session.forgetFetchedUser()
  session.resetUserInfo()
  session.setAgentStatus({ isAgent: false, status: null })
  session.changeMsgBoolean(false)
  useNotice().setGlobalNoticePopup(false)
  forgetCiphertext()
  void forgetDocuments()
}

function leave(keys: string[]): void {
  storage.remove(...keys)
  forgetUser()
  useSession().token = ''
  useSession().changeIsLogin(false)
  emit('update_login_status', { isLogin: false })
}

/** For signing out and removing this phone from the signed-in ones. A closed account leaves nothing behind. */
export function endSession({ isAccountClosed = false } = {}): void {
  forgetSentFiles()
  leave(isAccountClosed ? personalKeys() : sessionKeys())
}

/**
 * For a login that the platform no longer knows. Its owner can sign in again and go on, so little else is dropped: the
 * platform shows nobody their photographs without a login.
 */
export const expireSession = (): void => leave(['token'])

export interface TokenPayload {
  uid?: string | number
  exp?: number
}

export function readToken(token: string): TokenPayload | undefined {
  try {
    const part = token.split('.')[1]?.replaceAll('-', '+').replaceAll('_', '/') ?? ''
    const bytes = Uint8Array.from(atob(part), character => character.codePointAt(0) ?? 0)
    const payload: unknown = JSON.parse(new TextDecoder().decode(bytes))
    return typeof payload === 'object' && payload !== null ? payload : undefined
  } catch {
    return undefined
  }
}

/** Every way of signing in ends here. Nothing of another user's stays on the phone. */
export function startSession(token: string): void {
  const uid = String(readToken(token)?.uid ?? '')
  if (uid !== storage.get(lastUserKey)) {
    storage.remove(...personalKeys())
    storage.set(lastUserKey, uid)
  }
  forgetUser()
  // They were opened for a visitor or another user, and would all begin to load for this one.
  pages.closeBeneath()
  storage.set('uid', uid)
  useSession().tokenStorage(token)
  useSession().changeIsLogin(true)
  emit('update_login_status', { isLogin: true })
}

/** Tells whether a login is stored that has not run out. @public */
export function checkLogin(): boolean {
  const payload = readToken(signedIn.token)
  if (!payload) return false
  if (payload.uid !== undefined) storage.set('uid', String(payload.uid))
  return payload.exp === undefined || serverNow() / 1000 <= payload.exp
}
