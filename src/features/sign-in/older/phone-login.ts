import { reactive } from 'vue'
import { post_java } from '@/api/request'
import { usePage } from '@/host/page'
import { showToast } from '@/host/toast'
import { t } from '@/i18n'
import { showRefusal } from '@/kit/refusal'
import { useSubmit } from '@/kit/submit'
import { sleep } from '@/lib/timing'
import { router } from '@/router/router'
import { switchTabbar } from '@/router/tabs'
import { useSignIn } from '../complete-sign-in'

/** The envelope of the platform's older operations. */
interface OldReply {
  status: { code: number; msg: string }
  result?: { accessToken: string }
}

const phonePasswordLogin = (parameters: { phonePrefix: string; phone: string; passWord: string }) =>
  post_java('zelvora/appApi/userLogin/phonePasswordLogin', parameters) as unknown as Promise<OldReply | undefined>

export function usePhoneLogin() {
  const { phone = '', code = '', region = '86', url = '' } = usePage().options
  const returnUrl = url.startsWith('#') ? `/h5/${url}` : url
  const signIn = useSignIn()
  const form = reactive({ phone, password: '', isAgreement: false })

  function findMissing(): string | undefined {
    if (!form.phone) return t('ct.enterPhoneNumber')
    if (!form.password) return t('ct.pleaseEnterPassword')
    return form.isAgreement ? undefined : t('ct.pleaseCheckAgreement')
  }

  async function enter(token: string): Promise<void> {
    if (!signIn(token)) return
    showToast(t('ct.loginSuccess'))
    await sleep(300)
    switchTabbar({ tab: 'personal', params: { isRegister: false, code } })
  }

  const send = async () => {
    const missing = findMissing()
    if (missing) showToast(missing)
    const { phone, password: passWord } = form
    return (missing ? undefined : await phonePasswordLogin({ phonePrefix: region, phone, passWord })) ?? null
  }
  async function goOn(reply: Awaited<ReturnType<typeof send>>): Promise<void> {
    if (!reply) return
    const { status, result } = reply
    if (status.code === 0 && result) return enter(result.accessToken)
    if (status.code === 1005) {
      router.push({ name: 'register', params: { phone: form.phone, region, url: returnUrl } })
      return
    }
    showRefusal(status)
    // The other refusals name what to correct; without a password only a code helps.
    if (status.code !== 9999) return
    await sleep(300)
    router.push({ name: 'login', params: { phone: form.phone } })
  }
  const login = useSubmit(send, { done: goOn })

  return {
    form,
    login,
    goToLogin: () => router.push({ name: 'login', params: { phone: form.phone, code, url: returnUrl } }),
    goToRegister: () => router.push({ name: 'register', params: { url: returnUrl, phone: form.phone, code } }),
  }
}
