import { computed, shallowRef, watchEffect } from 'vue'
import { serverNow } from '@/api'
import { useDeadline } from '@/kit/deadline'

/** What is being confirmed. At a quote it runs out, on the platform's clock in milliseconds; without one it never does. */
interface Confirmed {
  expiresAt?: number
}

/** Whether the order on a confirmation still holds. */
export function useQuoteLife(order: () => Confirmed | undefined) {
  const deadline = useDeadline(() => order()?.expiresAt)
  /** It stays so when the clock is set right meanwhile: "Get New Rate" must not turn into "Confirm" under a finger. */
  const ranOut = shallowRef<Confirmed>()
  watchEffect(() => deadline.isOver.value && (ranOut.value = order()), { flush: 'sync' })
  const isOver = computed(() => order() !== undefined && ranOut.value === order())

  return {
    seconds: deadline.seconds,
    isTimed: computed(() => order()?.expiresAt !== undefined),
    isOver,
    /** Asked right before sending: timers rest while the phone does. */
    holds: (): boolean => !isOver.value && (order()?.expiresAt ?? Infinity) > serverNow(),
  }
}
