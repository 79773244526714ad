import { ref, type Ref, watch } from 'vue'
import { $api } from '@/api'
import { showToast } from '@/host/toast'
import { t } from '@/i18n'
import { showRefusal } from '@/kit/refusal'
import { useSubmit } from '@/kit/submit'
import { useCheck } from './follow-up'
import { useReplacement } from './use-replacement'

/** A code of the authenticator. One of a new authenticator also binds it, and counts only when it did. */
export function useAuthenticatorCheck(code: Ref<string>) {
  const { check, passed } = useCheck()
  const binds = check.type.includes('Google')
  const replacement = useReplacement(check.type === 'updateGoogle')
  const problem = ref('')
  watch(code, entered => entered && (problem.value = ''))

  function refuse(text: string): void {
    code.value = ''
    problem.value = text
  }

  const { busy, run } = useSubmit(async () => {
    const entered = code.value
    if (entered.length !== 6) return showToast(t('nc.enterSixDigitCode'))
    await replacement.begin()
    const reply = await $api.userMfaVerifyCode({ code: entered })
    if (!reply) return
    if (reply.code !== 200) return showRefusal(reply)
    if (!reply.result.googleValid) return refuse(t('nc.verificationFailed'))
    const isDone = await replacement.isDone()
    if (isDone === false) return refuse(t('security.codeOfOldAuthenticator'))
    if (!binds) showToast(t('nc.verifySuccess'))
    await passed({ verifyCode: entered })
    if (isDone === undefined) showToast(t('security.keepBothAuthenticators'))
  })

  return { problem, busy, submit: () => run() }
}
