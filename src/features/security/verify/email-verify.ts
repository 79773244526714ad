import { ref, watch } from 'vue'
import { usePage } from '@/host/page'
import { storage } from '@/host/storage'
import { showToast } from '@/host/toast'
import { t } from '@/i18n'
import { useSession } from '@/store/session'
import { useAfterCheck } from './after-check'
import { useEmailCheck } from './email-check'

/** The check by a code that the page asks for by itself. */
export function useEmailVerify() {
  const { targetPage, backPage } = usePage().options
  const { isUnknown, verifySuccess } = useAfterCheck()
  const problem = ref('')
  const { code, email, sending, submit, busy } = useEmailCheck({
    passed: verifyCode => verifySuccess({ verifyCode }),
    refused(message) {
      code.value = ''
      problem.value = message
    },
  })
  watch(code, entered => entered && (problem.value = ''))

  /** Without the user's address it is asked for first, and the code follows. */
  async function askForCode(): Promise<void> {
    if (!email.value) return void useSession().getUserInfo()
    const reply = await sending.send()
    if (reply?.code === 13000) showToast(t('nc.codeTooFrequent'))
  }

  // The user's address may still be on its way.
  const isReady = ref(false)
  setTimeout(() => (isReady.value = true), 200)
  watch(
    () => isReady.value && email.value !== '',
    canAsk => canAsk && void askForCode(),
  )

  /** Once offered it stays, also after another code was asked for. */
  const offersHelp = ref(false)
  watch(sending.offersHelp, isDue => (offersHelp.value ||= isDue && !code.value))

  return {
    /** The user is on the way to a withdrawal and shall know that this belongs to it. */
    isForWithdrawal:
      storage.get('isShowTis') === true && (targetPage === 'succeedWithdraw' || backPage === 'checkwithdraw'),
    isUnknown,
    email,
    code,
    problem,
    sending,
    askForCode,
    offersHelp,
    submit,
    busy,
  }
}
