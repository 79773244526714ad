import { onScopeDispose, readonly, ref } from 'vue'

interface Options<Result> {
  /**
   * Without an answer nobody knows whether the request was carried out: tells the user, and loads what may have changed.
   * A `send` that found out that there was nothing to send answers null.
   */
  onUnknown?: void extends Result ? never : () => void
}

/**
 * Sends one request at a time, from the first tap to a definite answer, and nothing again by itself.
 * `run` gives the answer while the page is open, so what stands after it surprises nobody who has left.
 */
export function useSubmit<Details extends unknown[], Result>(
  send: (...details: Details) => Promise<Result>,
  { onUnknown }: Options<Result> = {},
) {
  const busy = ref(false)
  let isOpen = true
  onScopeDispose(() => (isOpen = false))

  async function run(...details: Details): Promise<Result | undefined> {
    if (busy.value) return undefined
    busy.value = true
    let answer: Result | undefined
    try {
      answer = await send(...details)
    } finally {
      busy.value = false
      // Also when an answer came that could not be read.
      if (answer === undefined && isOpen) onUnknown?.()
    }
    return isOpen ? answer : undefined
  }

  return { busy: readonly(busy), run }
}
