/*
 * Asks for a withdrawal's details again and again, and derives from the latest answer its status
 * and whether it takes long.
 */
import { computed, ref } from 'vue'
import { $api } from '@/api'
import { useLoaded } from '@/kit/loaded'
import { isDone, isRefused } from './progress'

const pause = 3000
const mostAsks = 100

/** Follows a withdrawal while the page is on screen, until it has ended or has taken unusually long. */
export function useProgress(transactionId: string) {
  const asks = ref(0)
  const found = useLoaded(
    (transactionId, options) => {
      // Counted before the call, so an ask that fails uses up one of the 100 too.
      asks.value++
      return $api.getFundsTransactionDetail({ transactionId }, options)
    },
    {
      of: () => transactionId || undefined,
      // Gives the pause until the next ask, or false to stop; 99 pauses of 3 seconds make about
      // five minutes.
      every: ({ status }) => !isDone(Number(status)) && !isRefused(Number(status)) && asks.value < mostAsks && pause,
    },
  )
  const detail = found.answer
  const status = computed(() => (detail.value ? Number(detail.value.status) : undefined))
  const hasEnded = () => isDone(status.value) || isRefused(status.value)

  return {
    detail,
    status,
    loading: found,
    takesLong: computed(() => asks.value >= mostAsks && !hasEnded()),
  }
}
