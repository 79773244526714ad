import { computed, reactive, ref } from 'vue'
import { $api } from '@/api'
import { storage } from '@/host/storage'
import { vibrateLight } from '@/host/vibrate'
import { firstMissing } from '@/kit/missing'
import { useSubmit } from '@/kit/submit'
import { useSignIn } from '../complete-sign-in'
import { findCampaign } from '../parts/campaign'
import { useEmailEntry } from '../parts/email-entry'
import { codeRefusals } from '../refusals'

export function useRegisterForm(code = '') {
  findCampaign()
  const entry = useEmailEntry({ kind: 'REGISTER' })
  const form = reactive({ inviteCode: code, isAgreement: false })
  const accountExists = ref(false)
  const isRegistered = ref(false)
  const { typed, problems } = entry
  const signIn = useSignIn()

  const missing = computed(() =>
    firstMissing(
      [typed.email, 'ct.enterEmailAddress'],
      [typed.verificationCode, 'emailVerify.input6Code'],
      [form.isAgreement, 'ct.pleaseCheckAgreement'],
    ),
  )

  /** After a refusal a new challenge is there at once, for another try. */
  async function getVerificationCode(): Promise<void> {
    const first = await entry.getVerificationCode()
    const reply = first && first.code !== 200 ? await entry.getVerificationCode() : first
    if (reply?.code === 200 && reply.result?.code === 1) accountExists.value = true
  }

  /** The account may have been created although no answer came; the next try then finds the address taken. */
  let wasUnanswered = false

  const register = useSubmit(async () => {
    problems.clear('email', 'code')
    if (!entry.checkEmail()) return
    vibrateLight()
    const { email } = typed
    const channel = storage.get<string>('ZELVO_CHANNEL_ID')
    const reply = await $api.register(
      {
        registerType: 'email',
        area: '+86',
        captcha: typed.verificationCode,
        email,
        inviteCode: form.inviteCode,
      },
      channel ? { headers: { link: channel } } : {},
    )
    // Who has gone on to another address wants an account under that one.
    if (email !== typed.email) return
    if (!reply) wasUnanswered = true
    else if (reply.code === 200) isRegistered.value = signIn(reply.result)
    else if (reply.code === 11000 && wasUnanswered) accountExists.value = true
    else problems.showRefusal(reply, codeRefusals)
  })

  return {
    entry,
    form,
    accountExists,
    isRegistered,
    missing,
    register,
    getVerificationCode,
    handleLogin: () => void (missing.value || register.run()),
  }
}
