import { computed, ref } from 'vue'
import { $api } from '@/api'
import { showToast } from '@/host/toast'
import { type EmailCodeOptions, useEmailCode } from '@/kit/email-code'
import { usePlace } from '@/kit/place'
import { refusalText } from '@/kit/refusal'
import { useSubmit } from '@/kit/submit'
import { useSession } from '@/store/session'

interface EmailCheckOptions extends Pick<EmailCodeOptions, 'operation'> {
  /** What follows a right code, unless the user has left; the page takes no other one until this has ended. */
  passed: (code: string) => unknown
  /** Tells of a wrong code. */
  refused?: (message: string) => void
}

/** The user proves to read the mail of the account's address. */
export function useEmailCheck({ passed, refused = showToast, ...sending }: EmailCheckOptions) {
  const session = useSession()
  const { isOnTop } = usePlace()
  const email = computed(() => session.userInfo.email || '')
  const code = ref('')
  void session.getUserInfo()

  const check = useSubmit(async () => {
    const entered = code.value
    const reply = await $api.emailCodeCompare({ email: email.value, code: entered })
    if (!reply || !isOnTop()) return
    if (reply.code === 200) await passed(entered)
    else refused(refusalText(reply))
  })

  return {
    email,
    code,
    sending: useEmailCode({ operation: 'sendEmailCode', ...sending, email, kind: 'MFA', fields: {} }),
    submit: check.run,
    busy: check.busy,
  }
}
