import { onScopeDispose, readonly, ref } from 'vue'
import type { ApiResponse } from '@/api'

type Answer = ApiResponse | undefined

/**
 * Sends one request at a time, from the first tap to a definite answer.
 * Without an answer nobody knows whether it was carried out: `onUnknown` tells the user, and nothing is sent again.
 */
export function useSubmit<Details extends unknown[], Result extends Answer | void>(
  send: (...details: Details) => Promise<Result>,
  { onUnknown }: { onUnknown?: () => void } = {},
) {
  const busy = ref(false)
  let isOpen = true
  onScopeDispose(() => (isOpen = false))

  async function run(...details: Details): Promise<Result | undefined> {
    if (busy.value) return undefined
    busy.value = true
    try {
      const answer = await send(...details)
      if (answer === undefined && isOpen) onUnknown?.()
      return answer
    } finally {
      busy.value = false
    }
  }

  return { busy: readonly(busy), run }
}
