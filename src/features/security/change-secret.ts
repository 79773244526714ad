import { $api, type ApiResponse } from '@/api'
import { hideToast } from '@/host/toast'
import { inTime } from '@/kit/patience'
import { forThisLogin, useSession } from '@/store/session'
import { encryptSecret } from './encrypt-secret'

const isSet = { LOGIN: 'loginPassSet', PAY: 'tradePassSet' } as const

/**
 * Sends a new login password or payment PIN; null once the user has been told why there is nothing to send. Where the
 * answer is lost, the user's record tells whether a first one counts: sent again, it would be a change, after which money
 * pauses for a day.
 */
export async function changeSecret(
  secret: string,
  passwordType: keyof typeof isSet,
): Promise<ApiResponse<null> | null | undefined> {
  const session = useSession()
  const isFirst = session.isUserKnown && !session.userInfo[isSet[passwordType]]
  const options = inTime()
  const newPassword = await encryptSecret(secret)
  if (!newPassword) return null
  const reply = await $api.changePassword({ newPassword, passwordType, changeType: 'update' }, options)
  if (reply || !isFirst) return reply
  const record = await forThisLogin($api.getUserInfo({}, { isQuiet: true }))
  if (!record?.result?.[isSet[passwordType]]) return undefined
  // The notice of a lost connection would stand beside the success.
  hideToast()
  return { code: 200, msg: '', result: null }
}
