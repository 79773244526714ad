import { $api, type RequestOptions } from '@/api'
import { storage } from '@/host/storage'
import { sleep } from '@/lib/timing'
import { router } from '@/router/router'
import { endSession } from '@/store/session-life'

/** The user's data goes at once; the sign-in page comes when the last words have been read. */
export async function leaveAccount(pause = 500, { isAccountClosed = false } = {}): Promise<void> {
  endSession({ isAccountClosed })
  await sleep(pause)
  router.replaceAll({ name: 'login' })
}

/** Push messages end first, as that takes the login. */
async function endOnPlatform(login: RequestOptions): Promise<void> {
  const deviceId = storage.get<string>('deviceToken')
  if (deviceId) await $api.unBindDevice({ deviceId }, login)
  await $api.signOut({}, login)
}

/** A platform that answers late or not at all keeps nobody signed in on this phone. */
export async function signOut(): Promise<void> {
  const headers = { Authorization: storage.get<string>('token') ?? '' }
  void endOnPlatform({ headers, signal: AbortSignal.timeout(10_000) })
  await leaveAccount()
}
