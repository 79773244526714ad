import { $api } from '@/api'
import { signedIn } from '@/host/signed-in'
import { showToast } from '@/host/toast'
import { t } from '@/i18n'
import { inTime } from '@/kit/patience'
import { useSubmit } from '@/kit/submit'
import { useSession } from '@/store/session'
import type { GrantedCoupon, Welcome } from './records'

/** Why there are no coupons. */
export type Hindrance = 'login' | 'verify' | 'received' | 'taken'

/** What the platform says is missing, in the order in which it counts. */
export function readHindrance(answer: Welcome): Hindrance | undefined {
  if (answer.isAuthenticated === false) return 'verify'
  if (answer.hasReceivedReward === true) return 'received'
  return answer.authInfoUsedByOther || answer.authReceivedByOther ? 'taken' : undefined
}

interface Listener {
  granted: (coupons: GrantedCoupon[]) => void
  /** The e-mail address is the other account's of the same person. */
  hindered: (reason: Hindrance, email?: string) => void
}

/** Asks for the welcome gift: for signed-in people with a verified identity, once for each. */
export function useClaim(isGift: boolean, { granted, hindered }: Listener) {
  const session = useSession()
  return useSubmit(
    async (): Promise<Welcome | Hindrance | null | undefined> => {
      if (!session.isLogin) return 'login'
      // Where the platform doesn't tell, it still knows better than the app whether the gift may be claimed.
      if (!session.hasPrimaryAuth && (await session.getUserAuthInfo(inTime())) && !session.hasPrimaryAuth)
        return 'verify'
      const uid = signedIn.uid
      const reply = await $api[isGift ? 'receiveReward1' : 'receiveReward']({ uid }, { isBare: true })
      return reply?.result
    },
    {
      done(answer) {
        if (!answer) return
        if (typeof answer === 'string') return hindered(answer)
        if (answer.success) return granted(answer.couponList ?? [])
        const reason = readHindrance(answer)
        if (reason) hindered(reason, answer.accountInfo?.email)
        else showToast(answer.message || t('nt.requestFailed'))
      },
      onUnknown: () => showToast(t('activity.gift.unknown')),
    },
  )
}
