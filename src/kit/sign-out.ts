import { $api } from '@/api'
import { signedIn } from '@/host/signed-in'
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

/** Each request has a limit of its own, so that one without an answer doesn't keep the next from being sent. */
const patience = 5000

/** Without a network, say, the platform hears of it later. */
const retries = [5000, 30_000, 300_000]

/** Push messages end first, as that takes the login, unless they are somebody else's by now. */
export async function endOnPlatform(token: string, [pause, ...pauses] = retries): Promise<void> {
  const inTime = () => ({ headers: { Authorization: token }, signal: AbortSignal.timeout(patience), isQuiet: true })
  const deviceId = storage.get<string>('deviceToken')
  if (deviceId && ['', token].includes(signedIn.token)) await $api.unBindDevice({ deviceId }, inTime())
  if (await $api.signOut({}, inTime())) return
  if (pause) void sleep(pause).then(() => endOnPlatform(token, pauses))
}

/** A platform that answers late or not at all keeps nobody signed in on this phone. */
export async function signOut(): Promise<void> {
  void endOnPlatform(signedIn.token)
  await leaveAccount()
}
