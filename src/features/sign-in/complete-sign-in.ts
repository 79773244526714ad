import { $api } from '@/api'
import { signedIn } from '@/host/signed-in'
import { storage } from '@/host/storage'
import { system } from '@/host/system'
import { showToast } from '@/host/toast'
import { t } from '@/i18n'
import { usePlace } from '@/kit/place'
import { endOnPlatform } from '@/kit/sign-out'
import { readToken, startSession } from '@/store/session-life'

/** From now on they are for this user, whoever used the phone before. */
async function claimMessages(token: string, lastLoginEnds?: Promise<void>): Promise<void> {
  if (lastLoginEnds) await lastLoginEnds
  if (signedIn.token !== token) return
  await $api.BindDevice({ appType: system.platform, deviceId: storage.get<string>('deviceToken') ?? '' })
}

/**
 * Every way of signing in ends here: the login is stored, push messages go to this user's phone,
 * and nothing of an earlier attempt stays. False when the token can't be read; then nobody is signed in.
 */
export function completeSignIn(token: string, { bindDevice = true } = {}): boolean {
  if (!readToken(token)) {
    showToast(t('ct.systemError'))
    return false
  }
  const lastLoginEnds = signedIn.token ? endOnPlatform(signedIn.token) : undefined
  startSession(token)
  storage.remove('forgetInfo', 'verificationCountdown', 'passwordErrorCount')
  if (bindDevice) void claimMessages(token, lastLoginEnds)
  return true
}

/** For a page's own sign-in: whoever closed the page before the answer came may be signed in as somebody else by now. */
export function useSignIn(): typeof completeSignIn {
  const { isOpen } = usePlace()
  return (...login) => isOpen() && completeSignIn(...login)
}
