import { usePlace } from '@/kit/place'
import { router } from '@/router/router'
import type { VerifyType } from './params'

/** The platform's answer to a request that takes a check first. */
export const uncheckedCode = 16000

/** Puts a check in the page's place, after which the page opens anew; not for somebody who has left it. */
export function useCheckFirst(targetPage: string) {
  const { isOnTop } = usePlace()
  return function checkFirst(type: VerifyType): void {
    if (isOnTop()) router.replace({ name: 'securityVerify', params: { targetPage, type } })
  }
}
