import { ref, watch } from 'vue'
import { showToast } from '@/host/toast'
import { t } from '@/i18n'
import { useSession } from '@/store/session'
import { useEmailCheck } from './email-check'
import { useCheck } from './follow-up'

/** The check by a code that the page asks for by itself. */
export function useEmailVerify() {
  const { check, passed } = useCheck()
  const problem = ref('')
  const { code, sending, submit, busy } = useEmailCheck({
    passed: verifyCode => passed({ verifyCode }),
    refused(message) {
      code.value = ''
      problem.value = message
    },
  })
  watch(code, entered => entered && (problem.value = ''))

  /** The platform knows by the login whose code it is, also where the user's record names no address. */
  async function askForCode(): Promise<void> {
    const reply = await sending.send()
    if (reply?.code === 13000) showToast(t('nc.codeTooFrequent'))
  }

  // The user's address may still be on its way.
  const isReady = ref(false)
  setTimeout(() => (isReady.value = true), 200)
  watch(
    () => isReady.value && useSession().isUserKnown,
    canAsk => canAsk && void askForCode(),
  )

  /** Once offered it stays, also after another code was asked for. */
  const offersHelp = ref(false)
  watch(sending.offersHelp, isDue => (offersHelp.value ||= isDue && !code.value))

  return { notice: check.notice, code, problem, sending, askForCode, offersHelp, submit, busy }
}
