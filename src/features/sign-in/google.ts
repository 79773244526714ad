import { computed, ref } from 'vue'
import { $api } from '@/api'
import { globalData } from '@/config'
import { canAskGoogle, signInWithGoogle } from '@/host/google'
import { phone } from '@/host/phone'
import type { Problems } from '@/kit/problems'
import { useSubmit } from '@/kit/submit'
import { useSignIn } from './complete-sign-in'
import { signInRefusals } from './refusals'

/** Google's screen may never answer; after so long the button works again. */
const longestWait = 5000

const clientId = phone.platform === 'ios' ? globalData.google_ios : globalData.google_android

interface GoogleSignIn {
  userBehavior: 'login' | 'register'
  inviteCode?: () => string
  problems: Problems<'email'>
  onSignedIn: () => unknown
}

export function useGoogleSignIn({ userBehavior, inviteCode, problems, onSignedIn }: GoogleSignIn) {
  const isAsking = ref(false)
  const signIn = useSignIn()

  const googleSignIn = useSubmit(async (token: string) => {
    problems.clear('form')
    const reply = await $api.signUpAndSignIn({
      signType: 'oauth_google',
      token,
      userBehavior,
      inviteCode: inviteCode?.() || undefined,
    })
    if (reply && reply.code !== 200) problems.showRefusal(reply, signInRefusals)
    else if (reply && signIn(reply.result)) await onSignedIn()
  })

  async function run(): Promise<void> {
    isAsking.value = true
    const timer = setTimeout(() => (isAsking.value = false), longestWait)
    const token = await signInWithGoogle(clientId)
    clearTimeout(timer)
    isAsking.value = false
    if (token) await googleSignIn.run(token)
  }

  return { isOffered: canAskGoogle(clientId), busy: computed(() => isAsking.value || googleSignIn.busy.value), run }
}
