import { computed, reactive, ref } from 'vue'
import { $api } from '@/api'
import { onPageUnload } from '@/host/page'
import { hideToast, showToast } from '@/host/toast'
import { t } from '@/i18n'
import { useEmailChange } from '@/kit/email-change'
import { useEmailCode } from '@/kit/email-code'
import { inTime } from '@/kit/patience'
import { firstMissing } from '@/kit/missing'
import { refusalText } from '@/kit/refusal'
import { useSubmit } from '@/kit/submit'
import { validateEmail } from '@/lib/texts'
import { useSession } from '@/store/session'
import { useCheckFirst } from '../../verify/check-first'

/** Moves the account to another address, which is proven by a code that goes there; the old one by a check before. */
export function useChangeEmail() {
  const session = useSession()
  const needsCheck = useCheckFirst('editEmail', 'email')
  const form = reactive({ email: '', code: '' })
  const isChanged = ref(false)
  const newEmail = computed(() => form.email)
  const isValid = computed(() => validateEmail(newEmail.value))
  const missing = computed(() =>
    firstMissing(
      [form.email, 'ct.enterEmailAddress'],
      [isValid.value, 'ct.invalidEmailFormat'],
      [form.code.length === 6, 'emailVerify.input6Code'],
    ),
  )
  const sending = useEmailCode({
    email: newEmail,
    operation: 'sendEmailCode',
    kind: 'UPDATE_EMAIL',
    fields: { 13000: 'code' },
  })
  const { problems } = sending

  const change = useEmailChange(() => form.email)

  function finish(): void {
    // The notice of a lost connection would stand beside the success.
    hideToast()
    isChanged.value = true
  }

  function isThere(): boolean {
    const isSame = newEmail.value === session.userInfo.email
    if (isSame && change.isUnsure()) finish()
    else if (isSame) showToast(t('nc.sameAsOld'))
    return isSame
  }

  async function askForCode(): Promise<void> {
    if (isThere()) return
    if (await change.isMoved()) return finish()
    const reply = await sending.send()
    if (reply?.code === 13000) problems.texts.code = t('nc.codeRateLimit')
  }

  const submit = useSubmit(async () => {
    if (isThere()) return
    const reply = await $api.updateEmail({ newEmail: newEmail.value, newEmailCaptcha: form.code }, inTime())
    const isCarriedOut = await change.isCarriedOut(reply)
    if (isCarriedOut) finish()
    else if (reply && !needsCheck(reply, () => submit.run()) && isCarriedOut === false)
      problems.raise('code', refusalText(reply))
  })
  // Whoever goes back before the answer has come may already have to sign in with the new address.
  onPageUnload(() => submit.busy.value && showToast(t('ct.outcomeUnknown')))

  return { form, isValid, missing, isChanged, sending, askForCode, submit }
}
