import { onScopeDispose, readonly, ref } from 'vue'
import { onBackPress } from '@/host/page'
import { currentToast, showToast } from '@/host/toast'
import { t } from '@/i18n'
import { usePlace } from '@/kit/place'
import { switchTabbar } from '@/router/tabs'
import { submitWithdrawal } from './submit-withdrawal'

const patience = 10_000

/**
 * Sends the withdrawal that was handed over, for a page on which a check was passed. While no answer is there, the page
 * can't be left as if nothing had happened: whoever waits long or goes back reads that the outcome is unknown.
 */
export function useWithdrawal(showResult: (transactionId: string) => void) {
  const { isOnTop } = usePlace()
  const isSending = ref(false)
  const isUnknown = ref(false)
  let waiting: ReturnType<typeof setTimeout> | undefined
  onScopeDispose(() => clearTimeout(waiting))

  async function send(): Promise<void> {
    isSending.value = true
    waiting = setTimeout(() => (isUnknown.value = true), patience)
    const outcome = await submitWithdrawal()
    clearTimeout(waiting)
    isSending.value = false
    isUnknown.value = outcome.state === 'unknown'
    // The page says more than the notice of a lost connection.
    if (isUnknown.value) currentToast.value = undefined
    if (outcome.state === 'refused') showToast(outcome.message)
    if (outcome.state === 'missing') showToast(t('security.nothingWaiting'))
    if (outcome.state === 'accepted' && isOnTop()) showResult(outcome.transactionId)
  }

  onBackPress(() => {
    if (isUnknown.value) switchTabbar({ tab: 'index' })
    else isUnknown.value = isSending.value
    return isUnknown.value
  })

  return { isUnknown: readonly(isUnknown), send }
}
