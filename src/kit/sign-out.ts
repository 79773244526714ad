import { $api } from '@/api'
import { storage } from '@/host/storage'
import { sleep } from '@/lib/timing'
import { router } from '@/router/router'
import { endSession } from '@/store/session-life'

/** A platform that doesn't answer keeps nobody signed in on this phone. */
const patience = 5000

/** The user's data goes at once; the sign-in page comes when the last words have been read. */
export async function leaveAccount(pause = 500): Promise<void> {
  endSession()
  await sleep(pause)
  router.replaceAll({ name: 'login' })
}

/** Push messages end first, as that takes the login. */
export async function signOut(): Promise<void> {
  const deviceId = storage.get<string>('deviceToken')
  if (deviceId) await $api.unBindDevice({ deviceId }, { signal: AbortSignal.timeout(patience) })
  await $api.signOut({}, { signal: AbortSignal.timeout(patience) })
  await leaveAccount()
}
