import { $api } from '@/api'
import { onPageShow } from '@/host/page'
import { phone } from '@/host/phone'
import { goOnAfterSignIn } from '@/kit/after-sign-in'
import { usePlace } from '@/kit/place'
import type { NamedTarget } from '@/router/pages'
import { router } from '@/router/router'

/** A platform that doesn't answer keeps nobody from the app. */
const patience = 5000

interface SignIn {
  /** By a mailed code or Google: as good as a check. A password is none, and neither is a face. */
  isCheck?: boolean
}

/** An iPhone's owner without face sign-in hears about it first. */
async function firstPage({ isCheck }: SignIn): Promise<NamedTarget> {
  if (phone.platform !== 'ios') return { name: 'index' }
  const user = await $api.getUserInfo({}, { signal: AbortSignal.timeout(patience), isQuiet: true })
  const isOffered = user?.code === 200 && user.result && user.result.faceId !== '1'
  return isOffered ? { name: 'faceIdGuide', params: { type: isCheck ? 'face' : null } } : { name: 'index' }
}

/** For the page that signs in: opens the app, but never over what the user has opened since. */
export function useLoginSuccess() {
  const { isOnTop } = usePlace()
  let next: NamedTarget | undefined
  function open(): void {
    if (!next) return
    router.replaceAll(next)
    goOnAfterSignIn()
  }
  onPageShow(open)

  return async function handleLoginSuccess(signIn: SignIn = {}): Promise<void> {
    next = await firstPage(signIn)
    if (isOnTop()) open()
  }
}
