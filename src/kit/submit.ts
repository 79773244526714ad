import { onScopeDispose, readonly, ref } from 'vue'
import { askWithLogin } from '@/api'
import { signedIn } from '@/host/signed-in'
import { waitFor } from './patience'
import { useReturn } from './place'
import { tellSignedOut } from './refusal'

interface Options<Details extends unknown[], Result> {
  /**
   * What follows from the answer: another page, a notice, a new list. It is called for whoever asked, while they look at
   * the page, or as soon as they are back on it. Who has left it or signed out is led nowhere. Where it gives a promise,
   * no other tap counts until that has ended.
   */
  done?: (answer: Result & ({} | null), ...details: Details) => unknown
  /**
   * Without an answer nobody knows whether the request was carried out: tells the user, and loads what may have changed.
   * A `send` that found out that there was nothing to send answers null.
   */
  onUnknown?: void extends Result ? never : (...details: Details) => void
}

/**
 * Sends one request at a time, from the first tap to a definite answer, and nothing again by itself. Who has waited for
 * too long hears that nobody knows, and can tap again: the newest request is then the one that counts. `send` only asks
 * and gives the answer; `done` acts on it, or whoever awaits `run`.
 */
export function useSubmit<Details extends unknown[], Result>(
  send: (...details: Details) => Promise<Result>,
  { done, onUnknown }: Options<Details, Result> = {},
) {
  const busy = ref(false)
  const isBack = useReturn()
  let isOpen = true
  onScopeDispose(() => (isOpen = false))
  let newest = 0

  async function run(...details: Details): Promise<Result | undefined> {
    if (busy.value) return undefined
    busy.value = true
    const mine = ++newest
    const login = signedIn.token
    const counts = () => isOpen && mine === newest && signedIn.token === login
    const free = () => mine === newest && (busy.value = false)
    let isTold = false
    function tellUnknown(): void {
      free()
      if (!isTold && counts()) onUnknown?.(...details)
      isTold = true
    }
    let answer: Result | undefined
    try {
      const sent = askWithLogin(
        () => send(...details),
        () => login && tellSignedOut(),
      )
      answer = await waitFor(sent, tellUnknown)
    } finally {
      free()
      // Also when an answer came that could not be read.
      if (answer === undefined) tellUnknown()
    }
    if (answer === undefined || !counts() || !(await isBack()) || !counts()) return undefined
    const following = done?.(answer, ...details)
    // The same button stands there until that has ended, and takes no second tap. Only `done` itself may have sent anew.
    if (following instanceof Promise) {
      if (mine === newest) busy.value = true
      await waitFor(following, free).finally(free)
    }
    return answer
  }

  return { busy: readonly(busy), run }
}
