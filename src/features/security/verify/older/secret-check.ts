import { ref } from 'vue'
import { $api } from '@/api'
import { showToast } from '@/host/toast'
import { t } from '@/i18n'
import { showRefusal } from '@/kit/refusal'
import { useSubmit } from '@/kit/submit'
import { encryptSecret } from '../../encrypt-secret'
import { useCheck } from '../follow-up'

/** The check by login password or payment PIN. What goes on as proof is the text that was checked, encrypted. */
export function useSecretCheck(passwordType: 'LOGIN' | 'PAY') {
  const { passed } = useCheck()
  const secret = ref('')

  const { busy, run } = useSubmit(async () => {
    const password = await encryptSecret(secret.value)
    if (!password) return
    const reply = await $api.checkPassword({ password, passwordType })
    if (!reply) return
    if (reply.code !== 200) return showRefusal(reply)
    const code = Number(reply.result.resultCode)
    if (code === 1) return passed({ verifyCode: password })
    if (code === -11) return showToast(t('payment.tooManyAttempts'))
    if (code !== -1) return
    secret.value = ''
    showToast(t('nc.verificationFailed'))
  })

  return { secret, busy, submit: () => run() }
}
