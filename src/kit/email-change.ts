import type { ApiResponse } from '@/api'
import { signedIn } from '@/host/signed-in'
import { showToast } from '@/host/toast'
import { t } from '@/i18n'
import { useSession } from '@/store/session'

/**
 * Tells whether the account has moved to a new address. Once an answer was lost the user's record decides: the platform may
 * refuse a second try because the address is in use, by this very account.
 */
export function useEmailChange(newEmail: () => string) {
  const session = useSession()
  let unsure: string | undefined

  /** The account may be there already. */
  const isUnsure = () => unsure === newEmail()

  /** Nothing when the record doesn't tell either. */
  async function isMoved(): Promise<boolean | undefined> {
    if (!isUnsure()) return false
    session.forgetFetchedUser()
    const { email } = await session.getUserInfo()
    return email ? email.toLowerCase() === unsure?.toLowerCase() : undefined
  }

  return {
    isUnsure,
    isMoved,
    /** Nothing once the user has read that nobody knows. */
    async isCarriedOut(reply: ApiResponse | undefined): Promise<boolean | undefined> {
      // Without a login nothing was sent, as the user has read.
      if (!reply && !signedIn.token) return undefined
      if (!reply) unsure = newEmail()
      const isOver = reply?.code === 200 || (await isMoved())
      if (isOver === undefined) showToast(t('ct.outcomeUnknown'))
      return isOver
    },
  }
}
