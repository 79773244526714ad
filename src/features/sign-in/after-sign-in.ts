import { $api } from '@/api'
import { onPageShow } from '@/host/page'
import { phone } from '@/host/phone'
import { goOnAfterSignIn } from '@/kit/after-sign-in'
import { usePlace } from '@/kit/place'
import type { RouteName } from '@/router/pages'
import { router } from '@/router/router'

/** A platform that doesn't answer keeps nobody from the app. */
const patience = 5000

/** An iPhone's owner without face sign-in hears about it first. */
async function firstPage(): Promise<RouteName> {
  if (phone.platform !== 'ios') return 'index'
  const user = await $api.getUserInfo({}, { signal: AbortSignal.timeout(patience), isQuiet: true })
  return user?.code === 200 && user.result && user.result.faceId !== '1' ? 'faceIdGuide' : 'index'
}

/** For the page that signs in: opens the app, but never over what the user has opened since. */
export function useLoginSuccess() {
  const { isOnTop } = usePlace()
  let next: RouteName | undefined
  function open(): void {
    if (!next) return
    router.replaceAll({ name: next })
    goOnAfterSignIn()
  }
  onPageShow(open)

  return async function handleLoginSuccess(): Promise<void> {
    next = await firstPage()
    if (isOnTop()) open()
  }
}
