import { reactive, ref } from 'vue'
import { $api } from '@/api'
import { onPageShow } from '@/host/page'
import { showToast } from '@/host/toast'
import { t } from '@/i18n'
import { useEmailChange } from '@/kit/email-change'
import { useEmailCode } from '@/kit/email-code'
import { inTime } from '@/kit/patience'
import { showRefusal } from '@/kit/refusal'
import { useSubmit } from '@/kit/submit'
import { useSession } from '@/store/session'

/** Moves the account to another address. Codes prove the old one and the new one. */
export function useChangeEmail() {
  const session = useSession()
  const isOpen = ref(false)
  const form = reactive({ oldEmail: '', oldEmailCaptcha: '', newEmail: '', newEmailCaptcha: '' })
  const oldSending = useEmailCode({ email: () => form.oldEmail, waitsInAnyCase: true })
  const newSending = useEmailCode({ email: () => form.newEmail, waitsInAnyCase: true })

  const change = useEmailChange(() => form.newEmail)

  async function loadEmail(): Promise<void> {
    session.forgetFetchedUser()
    const { email } = await session.getUserInfo()
    if (email) form.oldEmail = email
  }
  onPageShow(loadEmail)

  const submit = useSubmit(async () => {
    if (Object.values(form).includes('')) return showToast(t('Please.full'))
    const reply = await $api.changeEmail({ ...form }, inTime())
    const isCarriedOut = await change.isCarriedOut(reply)
    if (reply && isCarriedOut === false) showRefusal(reply)
    if (!isCarriedOut) return
    await loadEmail()
    showToast(t('emailUpdata.successTitle'))
    isOpen.value = false
    Object.assign(form, { oldEmailCaptcha: '', newEmail: '', newEmailCaptcha: '' })
  })

  return { isOpen, form, oldSending, newSending, submit }
}
