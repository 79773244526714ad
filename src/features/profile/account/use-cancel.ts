import { $api, askWithLogin } from '@/api'
import { forgetOrders } from '@/features/prepaid-card'
import { useCheckFirst } from '@/features/security'
import { signedIn } from '@/host/signed-in'
import { showToast } from '@/host/toast'
import { t } from '@/i18n'
import { usePlace } from '@/kit/place'
import { showRefusal } from '@/kit/refusal'
import { leaveAccount } from '@/kit/sign-out'
import { useSubmit } from '@/kit/submit'
import { sleep } from '@/lib/timing'
import { unanswered } from '@/money/order/unanswered'
import { router } from '@/router/router'
import { forThisLogin } from '@/store/session'

async function leave(): Promise<void> {
  showToast(t('user.cancel.success'))
  unanswered.forgetOwn()
  forgetOrders(signedIn.uid)
  await leaveAccount(1000, { isAccountClosed: true })
}

/** Asks once more after a lost answer: a login that no longer counts has ended with the account. */
function askAgain<Reply>(ask: () => Reply): Reply {
  const { uid } = signedIn
  return askWithLogin(ask, () => !signedIn.token && signedIn.uid === uid && void leave())
}

/** Deletes the account. */
export function useCancel() {
  const { isOnTop } = usePlace()
  /** Some platforms want to know who closes an account. */
  const needsCheck = useCheckFirst('verify')
  let wasLost = false

  async function askToSignIn(): Promise<void> {
    showToast(t('user.cancel.pleaseLogin'))
    await sleep(1000)
    if (isOnTop()) router.push({ name: 'login' })
  }

  const remove = useSubmit(
    async () => {
      if (!signedIn.token) return (await askToSignIn(), null)
      const ask = () => forThisLogin($api.deactivateAccount())
      const reply = await (wasLost ? askAgain(ask) : ask())
      if (!reply || needsCheck(reply, () => remove.run())) return reply
      if (reply.code === 200) await leave()
      else showRefusal(reply, t('user.cancel.failed'))
      return reply
    },
    {
      async onUnknown() {
        wasLost = true
        showToast(t('user.cancel.unknown'))
        const record = await askAgain(() => $api.getUserInfo({}, { isQuiet: true }))
        if (record) wasLost = false
      },
    },
  )
  return remove
}
