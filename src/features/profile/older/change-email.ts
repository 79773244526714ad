import { reactive, ref } from 'vue'
import { $api } from '@/api'
import { onPageShow } from '@/host/page'
import { showToast } from '@/host/toast'
import { t } from '@/i18n'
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

  async function loadEmail(): Promise<string | undefined> {
    session.forgetFetchedUser()
    const { email } = await session.getUserInfo()
    if (email) form.oldEmail = email
    return email
  }
  onPageShow(loadEmail)

  const submit = useSubmit(async () => {
    if (Object.values(form).includes('')) return showToast(t('Please.full'))
    const reply = await $api.changeEmail({ ...form }, inTime())
    if (reply && reply.code !== 200) return showRefusal(reply)
    // Without an answer the user's record tells whether the address has changed.
    const email = await loadEmail()
    if (!reply && email !== form.newEmail) return
    showToast(t('emailUpdata.successTitle'))
    isOpen.value = false
    Object.assign(form, { oldEmailCaptcha: '', newEmail: '', newEmailCaptcha: '' })
  })

  return { isOpen, form, oldSending, newSending, submit }
}
