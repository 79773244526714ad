import type { ApiResponse } from '@/api'
import { usePage } from '@/host/page'
import { usePlace } from '@/kit/place'
import { type CheckType, checks } from './checks'

/** The platform's answer to a request that takes a check first. */
export const uncheckedCode = 16000

/**
 * For a page that binds something new by which its owner can prove themselves: that takes a check. Whoever was led here by
 * one has passed it. The page's `type` says so, which no link can.
 */
export function useCheckBefore(type: CheckType) {
  let isPassed = usePage().options.type === type
  function pass(goOn: () => unknown): void {
    isPassed = true
    goOn()
  }
  return (goOn: () => unknown) => (isPassed ? goOn() : checks.ask({ type, done: () => pass(goOn) }))
}

/**
 * For a page whose change takes a check. When the platform asks for one, the user is led to it and back, where all that
 * was typed still stands, and `goOn` sends it again.
 */
export function useCheckFirst(type: CheckType, by?: 'email') {
  const { isOnTop } = usePlace()
  return function needsCheck(reply: ApiResponse | undefined, goOn: () => unknown): boolean {
    if (reply?.code !== uncheckedCode) return false
    if (isOnTop()) checks.ask({ type, by, done: () => void goOn() })
    return true
  }
}
