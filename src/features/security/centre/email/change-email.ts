import { computed, reactive, ref } from 'vue'
import { $api } from '@/api'
import { hideToast, showToast } from '@/host/toast'
import { t } from '@/i18n'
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

  function isSameAddress(): boolean {
    const isSame = newEmail.value === session.userInfo.email
    if (isSame) showToast(t('nc.sameAsOld'))
    return isSame
  }

  async function askForCode(): Promise<void> {
    if (isSameAddress()) return
    const reply = await sending.send()
    if (reply?.code === 13000) problems.texts.code = t('nc.codeRateLimit')
  }

  /** Without an answer the user's record tells whether the address has changed. */
  async function hasMoved(): Promise<boolean> {
    session.forgetFetchedUser()
    const isMoved = (await session.getUserInfo()).email === newEmail.value
    // The notice of a lost connection would stand beside the success.
    if (isMoved) hideToast()
    return isMoved
  }

  const submit = useSubmit(async () => {
    if (isSameAddress()) return
    const reply = await $api.updateEmail({ newEmail: newEmail.value, newEmailCaptcha: form.code }, inTime())
    if (needsCheck(reply, () => submit.run())) return
    if (reply && reply.code !== 200) problems.raise('code', refusalText(reply))
    else isChanged.value = reply !== undefined || (await hasMoved())
  })

  return { form, isValid, missing, isChanged, sending, askForCode, submit }
}
