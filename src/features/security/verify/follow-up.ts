import { inject, type InjectionKey, readonly, ref } from 'vue'
import { onBackPress, onPageShow } from '@/host/page'
import { hideToast } from '@/host/toast'
import { waitFor } from '@/kit/patience'
import { usePlace } from '@/kit/place'
import { switchTabbar } from '@/router/tabs'
import { type Check, checks, type Proof } from './checks'

/**
 * Does what follows a check, for the page on which it is passed. Whoever waits long for an answer, or goes back before it
 * has come, reads that the outcome is unknown.
 */
export function useFollowUp(id: string, check: Check) {
  const { isOnTop } = usePlace()
  const isSending = ref(false)
  const isUnknown = ref(false)

  async function send(proof: Proof): Promise<unknown> {
    if (!check.send) return true
    isSending.value = true
    checks.setSending(true)
    // A fault says nothing about what the platform has done.
    const answer = check.send(proof).catch((error: unknown) => void console.error(error))
    const result = await waitFor(answer, () => (isUnknown.value = true))
    isSending.value = false
    isUnknown.value = result === undefined
    // The page says more than the notice of a lost connection.
    if (isUnknown.value) hideToast()
    else checks.setSending(false)
    return result
  }

  /** Waits for a user who has opened another page meanwhile. */
  let finish: (() => void) | undefined
  onPageShow(() => finish?.())

  onBackPress(() => {
    if (isUnknown.value) switchTabbar({ tab: 'index' })
    else isUnknown.value = isSending.value
    return isUnknown.value
  })

  return {
    isUnknown: readonly(isUnknown),
    /** Resolves when all has ended. Whoever has left before the proof was checked wants nothing of it done. */
    async passed(proof: Proof): Promise<void> {
      if (!isOnTop()) return
      const result = await send(proof)
      if (result === undefined || result === false) return
      finish = () => {
        checks.end(id)
        check.done(result)
      }
      if (isOnTop()) finish()
    },
  }
}

export interface PresentCheck {
  check: Check
  passed: (proof: Proof) => Promise<void>
}

export const checkKey: InjectionKey<PresentCheck> = Symbol('check')

/** For a page that takes a proof. */
export function useCheck(): PresentCheck {
  const present = inject(checkKey)
  if (!present) throw new Error('This page belongs to no check.')
  return present
}
