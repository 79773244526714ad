import { ref, type Ref, watch } from 'vue'
import { $api } from '@/api'
import { usePage } from '@/host/page'
import { showToast } from '@/host/toast'
import { t } from '@/i18n'
import { useSubmit } from '@/kit/submit'
import { sleep } from '@/lib/timing'
import { goBackByName } from '@/router/router'
import { useAfterCheck } from './after-check'

/** A code of a new authenticator binds it; then there is nothing more to do than to go back. */
const bindings: Partial<Record<string, { text: string; page: string }>> = {
  createGoogle: { text: 'nc.bindSuccess', page: 'userInfo' },
  updateGoogle: { text: 'nc.modifySuccess', page: 'googleIndex' },
}

export function useAuthenticatorCheck(code: Ref<string>) {
  const { type = '' } = usePage().options
  const { isUnknown, verifySuccess } = useAfterCheck()
  const problem = ref('')
  watch(code, entered => entered && (problem.value = ''))

  async function goOn(verifyCode: string): Promise<void> {
    const binding = bindings[type]
    showToast(t(binding?.text ?? 'nc.verifySuccess'))
    if (!binding) return verifySuccess({ verifyCode })
    await sleep(500)
    goBackByName(binding.page)
  }

  const check = useSubmit(async () => {
    const entered = code.value
    if (entered.length !== 6) return showToast(t('nc.enterSixDigitCode'))
    const reply = await $api.userMfaVerifyCode<{ googleValid?: boolean } | null>({ code: entered })
    if (!reply) return
    if (Number(reply.code) !== 200) return showToast(reply.msg)
    if (reply.result?.googleValid) return goOn(entered)
    code.value = ''
    problem.value = t('nc.verificationFailed')
  })

  return { isUnknown, problem, busy: check.busy, submit: () => check.run() }
}
