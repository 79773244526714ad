import { computed, reactive } from 'vue'
import { $api } from '@/api'
import { wasLost } from '@/api/encrypt'
import { vibrateLight } from '@/host/vibrate'
import { t } from '@/i18n'
import { firstMissing } from '@/kit/missing'
import { useSubmit } from '@/kit/submit'
import { sleep } from '@/lib/timing'
import { useLoginSuccess } from '../after-sign-in'
import { useSignIn } from '../complete-sign-in'
import { findCampaign } from '../parts/campaign'
import { useEmailEntry } from '../parts/email-entry'
import { codeRefusals, passwordRefusals } from '../refusals'
import { loginWithFaceId } from './face'
import { createLoginRequest } from './login-request'
import { useWrongPasswords } from './wrong-passwords'

export function useLoginForm(email?: string) {
  findCampaign()
  const entry = useEmailEntry({ kind: 'LOGIN', email, keepWait: true })
  const form = reactive({ password: '', isPasswordLogin: false, isAgreement: false })
  const wrongPasswords = useWrongPasswords()
  const { typed, problems } = entry
  const signIn = useSignIn()
  const handleLoginSuccess = useLoginSuccess()

  async function enter(token: string, isCheck = false): Promise<void> {
    if (!signIn(token)) return
    await sleep(300)
    await handleLoginSuccess({ isCheck })
  }

  const missing = computed(() =>
    firstMissing(
      [typed.email, 'ct.enterEmailAddress'],
      form.isPasswordLogin
        ? [form.password, 'ct.pleaseEnterPassword']
        : [typed.verificationCode, 'emailVerify.input6Code'],
      [form.isAgreement, 'ct.pleaseCheckAgreement'],
    ),
  )

  function sayNotEncrypted(error: unknown): undefined {
    if (!wasLost(error)) problems.raise('email', t('nt.encryptionFailed'))
  }

  /** A code works once, also when the answer to it is lost. */
  let unanswered: string | undefined

  const login = useSubmit(async () => {
    problems.clear('email', 'code', 'password')
    if (!entry.checkEmail()) return
    vibrateLight()
    const request = await createLoginRequest(typed, form).catch(sayNotEncrypted)
    if (!request) return
    const reply = await $api.login(request)
    // Who has gone on to another address wants to be signed in as nobody else.
    if (request.email !== typed.email) return
    if (reply?.code === 200) return enter(reply.result, request.verifyType === 1)
    if (reply?.code === 12000) wrongPasswords.count()
    const captcha = request.verifyType === 1 ? request.captcha : undefined
    if (!reply) unanswered = captcha
    else if (reply.code === 13000 && captcha && captcha === unanswered) problems.raise('code', t('ct.codeUsedUp'))
    else problems.showRefusal(reply, form.isPasswordLogin ? passwordRefusals : codeRefusals)
  })

  const face = useSubmit(async () => {
    const token = await loginWithFaceId()
    if (token) await enter(token)
  })

  return {
    entry,
    form,
    wrongPasswords,
    missing,
    login,
    face,
    handleLoginSuccess,
    /** From the button and from the keyboard's Enter key. */
    handleLogin: () => void (missing.value || login.run()),
  }
}
