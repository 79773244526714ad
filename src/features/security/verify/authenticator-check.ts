import { ref, type Ref, watch } from 'vue'
import { $api } from '@/api'
import { usePage } from '@/host/page'
import { showToast } from '@/host/toast'
import { t } from '@/i18n'
import { useSubmit } from '@/kit/submit'
import { sleep } from '@/lib/timing'
import { goBackByName } from '@/router/router'
import { useAfterCheck } from './after-check'
import { useReplacement } from './use-replacement'

/** A code of a new authenticator binds it; then there is nothing more to do than to go back. */
const bindings: Partial<Record<string, { text: string; page: string }>> = {
  createGoogle: { text: 'nc.bindSuccess', page: 'userInfo' },
  updateGoogle: { text: 'nc.modifySuccess', page: 'googleIndex' },
}

export function useAuthenticatorCheck(code: Ref<string>) {
  const binding = bindings[usePage().options.type ?? '']
  const { isUnknown, verifySuccess } = useAfterCheck()
  const replacement = useReplacement()
  const problem = ref('')
  watch(code, entered => entered && (problem.value = ''))

  function refuse(text: string): void {
    code.value = ''
    problem.value = text
  }

  async function finishBinding({ text, page }: NonNullable<typeof binding>): Promise<void> {
    const isDone = await replacement.isDone()
    if (isDone === undefined) return
    if (!isDone) return refuse(t('security.codeOfOldAuthenticator'))
    showToast(t(text))
    await sleep(500)
    goBackByName(page)
  }

  const check = useSubmit(async () => {
    const entered = code.value
    if (entered.length !== 6) return showToast(t('nc.enterSixDigitCode'))
    if (!(await replacement.isReady())) return
    const reply = await $api.userMfaVerifyCode<{ googleValid?: boolean } | null>({ code: entered })
    if (!reply) return
    if (reply.code !== 200) return showToast(reply.msg)
    if (!reply.result?.googleValid) return refuse(t('nc.verificationFailed'))
    if (binding) return finishBinding(binding)
    showToast(t('nc.verifySuccess'))
    await verifySuccess({ verifyCode: entered })
  })

  return { isUnknown, problem, busy: check.busy, submit: () => check.run() }
}
