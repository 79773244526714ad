import { $api, type ApiResponse, type RequestOptions } from '@/api'
import { onPageUnload } from '@/host/page'
import { hideToast } from '@/host/toast'
import { inTime } from '@/kit/patience'
import { useSubmit } from '@/kit/submit'
import { forThisLogin, useSession } from '@/store/session'
import { tellUnknown } from './carried-out'
import { encryptSecret } from './encrypt-secret'

const isSet = { LOGIN: 'loginPassSet', PAY: 'tradePassSet' } as const
const carriedOut: ApiResponse<null> = { code: 200, msg: '', result: null }

/** Nothing when the user's record doesn't come. */
async function askWhetherSet(passwordType: keyof typeof isSet, options?: RequestOptions): Promise<boolean | undefined> {
  const record = await forThisLogin($api.getUserInfo({}, { ...options, isQuiet: true }))
  return record?.result ? Boolean(record.result[isSet[passwordType]]) : undefined
}

/**
 * Sends a new login password or payment PIN; null once the user has been told why there is nothing to send. Where the
 * answer is lost, the user's record tells whether a first one counts: sent again, it would be a change, after which money
 * pauses for a day.
 */
export async function changeSecret(
  secret: string,
  passwordType: keyof typeof isSet,
  /** What may count since the page was opened. Of several, the record doesn't tell which one does. */
  earlier: string[] = [],
): Promise<ApiResponse<null> | null | undefined> {
  const session = useSession()
  const hadNone = session.isUserKnown && !session.userInfo[isSet[passwordType]]
  const isTold = hadNone && earlier.every(sent => sent === secret)
  const options = inTime()
  if (isTold && earlier.length > 0) {
    const counts = await askWhetherSet(passwordType, options)
    if (counts !== false) return counts && carriedOut
  }
  const newPassword = await encryptSecret(secret)
  if (!newPassword) return null
  const reply = await $api.changePassword({ newPassword, passwordType, changeType: 'update' }, options)
  if (reply || !isTold || !(await askWhetherSet(passwordType))) return reply
  // The notice of a lost connection would stand beside the success.
  hideToast()
  return carriedOut
}

/** For a page on which the user sets one; `done` gets the platform's answer. */
export function useChangeSecret(passwordType: keyof typeof isSet, done: (reply: ApiResponse<null>) => unknown) {
  const earlier: string[] = []
  let isAnswered = false
  function send(secret: string): ReturnType<typeof changeSecret> {
    isAnswered = false
    return changeSecret(secret, passwordType, earlier)
  }
  const change = useSubmit(send, {
    done(reply, secret) {
      isAnswered = true
      if (reply?.code === 200) earlier.push(secret)
      return reply && done(reply)
    },
    onUnknown(secret) {
      earlier.push(secret)
      tellUnknown()
    },
  })
  // Whoever goes back before the answer has come must not rely on the old one.
  onPageUnload(() => change.busy.value && !isAnswered && tellUnknown())
  return change
}
