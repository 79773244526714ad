import { $api, type ApiResponse } from '@/api'
import { onPageUnload } from '@/host/page'
import { hideToast } from '@/host/toast'
import { inTime } from '@/kit/patience'
import { useSubmit } from '@/kit/submit'
import { forThisLogin, useSession } from '@/store/session'
import { tellUnknown } from './carried-out'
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
  /** Another one may count since an earlier try: then the record doesn't tell which. */
  wasLost = false,
): Promise<ApiResponse<null> | null | undefined> {
  const session = useSession()
  const isFirst = !wasLost && session.isUserKnown && !session.userInfo[isSet[passwordType]]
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

/** For a page on which the user sets one; `done` gets the platform's answer. */
export function useChangeSecret(passwordType: keyof typeof isSet, done: (reply: ApiResponse<null>) => unknown) {
  let wasLost = false
  const change = useSubmit((secret: string) => changeSecret(secret, passwordType, wasLost), {
    done: reply => reply && done(reply),
    onUnknown() {
      wasLost = true
      tellUnknown()
    },
  })
  // Whoever goes back before the answer has come must not rely on the old one.
  onPageUnload(() => change.busy.value && tellUnknown())
  return change
}
