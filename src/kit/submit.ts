import { onScopeDispose, readonly, ref } from 'vue'
import { storage } from '@/host/storage'
import { useReturn } from './place'

interface Options<Details extends unknown[], Result> {
  /**
   * What follows from the answer: another page, a notice, a new list. It is called for whoever asked, while they look at
   * the page, or as soon as they are back on it. Who has left it or signed out is led nowhere.
   */
  done?: (answer: Result, ...details: Details) => unknown
  /**
   * Without an answer nobody knows whether the request was carried out: tells the user, and loads what may have changed.
   * A `send` that found out that there was nothing to send answers null.
   */
  onUnknown?: void extends Result ? never : () => void
}

/**
 * Sends one request at a time, from the first tap to a definite answer, and nothing again by itself. `send` only asks and
 * gives the answer; `done` acts on it, or whoever awaits `run`.
 */
export function useSubmit<Details extends unknown[], Result>(
  send: (...details: Details) => Promise<Result>,
  { done, onUnknown }: Options<Details, Result> = {},
) {
  const busy = ref(false)
  const isBack = useReturn()
  let isOpen = true
  onScopeDispose(() => (isOpen = false))

  async function run(...details: Details): Promise<Result | undefined> {
    if (busy.value) return undefined
    busy.value = true
    const login = storage.get('token')
    let answer: Result | undefined
    try {
      answer = await send(...details)
    } finally {
      busy.value = false
      // Also when an answer came that could not be read.
      if (answer === undefined && isOpen && storage.get('token') === login) onUnknown?.()
    }
    const isForUs = storage.get('token') === login
    if (answer === undefined || !isForUs || !(await isBack()) || storage.get('token') !== login) return undefined
    await done?.(answer, ...details)
    return answer
  }

  return { busy: readonly(busy), run }
}
