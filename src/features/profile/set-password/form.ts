import { computed, reactive, watch } from 'vue'
import { $api } from '@/api'
import { showToast } from '@/host/toast'
import { t } from '@/i18n'
import { useEmailCode } from '@/kit/email-code'
import { findEmailProblem, useProblems } from '@/kit/problems'
import { showRefusal } from '@/kit/refusal'
import { useSubmit } from '@/kit/submit'
import { isGoodPin } from '@/lib/pin'
import { sleep } from '@/lib/timing'
import { router } from '@/router/router'
import { useSession } from '@/store/session'

/** Sets the login password, or with any other `type` the payment PIN; whoever needs one comes back to use it. */
export function useSetPasswordForm(type: string | undefined, email = '') {
  const session = useSession()
  const isForLogin = type === 'login'
  const form = reactive({ email, captcha: '', password: '' })
  const problems = useProblems<'email' | 'code' | 'password'>()
  const sending = useEmailCode({ email: () => form.email, problems })

  let sent = ''
  /** A code is good for one change. When no answer came, its refusal doesn't mean that nothing has changed. */
  let unanswered = ''
  const tellUnknown = () => showToast(t('setPwd.unknown'))

  const send = async () => {
    const { captcha, password } = form
    if (!form.email || !captcha || !password) return (showToast(t('Please.full')), false)
    const problem = findEmailProblem(form.email)
    if (problem) return (problems.raise('email', problem), false)
    if (!isForLogin && !isGoodPin(password)) {
      problems.raise('password', t('setPwd.pinRule'))
      return false
    }
    // Where the first one counts already, this would be a change. The page says so, and another tap means it.
    if (unanswered && !isChange.value) {
      session.forgetFetchedUser()
      const { uid } = await session.getUserInfo({ isQuiet: true })
      if (!uid) return undefined
      if (isChange.value) return (showToast(t('pin.changePauses')), false)
    }
    const passwordType = isForLogin ? 'login' : 'pay'
    sent = captcha
    const reply = await $api.changePasswordByEmail({ email: form.email, password, captcha, passwordType })
    if (!reply) return undefined
    if (reply.code !== 200) return (captcha === unanswered ? tellUnknown() : showRefusal(reply), false)
    showToast(t(isForLogin ? 'setPwd.loginPasswordSet' : 'setPwd.paymentPinSet'))
    await sleep(1500)
    return true
  }
  const submit = useSubmit(send, {
    done(isSet) {
      if (!isSet) return
      if (session.isLogin && !isForLogin) router.back()
      else router.push({ name: 'login', params: { email: form.email } })
    },
    onUnknown() {
      unanswered = sent
      tellUnknown()
      // Where a first PIN counts already, another one pauses payments. The page says so once the record knows.
      session.forgetFetchedUser()
      if (session.isLogin) void session.getUserInfo({ isQuiet: true })
    },
  })

  /** A signed-in user changes the secrets of the own account only, whatever address the page was opened with. */
  const isOwnEmail = computed(() => session.isLogin && (!session.isUserKnown || Boolean(session.userInfo.email)))
  if (session.isLogin) {
    void session.getUserInfo()
    // A record without an address comes late as well, and takes none that was typed meanwhile.
    watch(
      () => session.userInfo.email,
      own => own && (form.email = own),
      { immediate: true },
    )
  }

  /** Taken from the record, which knows of the new one before the page closes. Who sets the first one needn't wait. */
  const isChange = computed<boolean | undefined>(before => {
    if (!session.isLogin) return true
    const { loginPassSet, tradePassSet } = session.userInfo
    return before || (isForLogin ? loginPassSet : tradePassSet)
  })

  return { form, problems, sending, isForLogin, isOwnEmail, isChange, submit }
}
