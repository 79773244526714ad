import type { ApiResponse } from '@/api'
import { usePlace } from '@/kit/place'
import { type CheckType, checks } from './checks'

/** The platform's answer to a request that takes a check first. */
export const uncheckedCode = 16000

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
