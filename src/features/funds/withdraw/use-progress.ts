import { computed, ref } from 'vue'
import { $api } from '@/api'
import { onNotice } from '@/kit/catch-up'
import { useLoaded } from '@/kit/loaded'
import { useRepeated } from '@/kit/repeat'
import { isDone, isRefused } from './progress'

const pause = 3000
const mostAsks = 100

/** Follows a withdrawal while the page is on screen, until it has ended or has taken unusually long. */
export function useProgress(transactionId: string) {
  const asks = ref(0)
  const found = useLoaded(
    (transactionId, options) => {
      asks.value++
      return $api.getFundsTransactionDetail({ transactionId }, options)
    },
    { of: () => transactionId || undefined },
  )
  const detail = found.answer
  const status = computed(() => (detail.value ? Number(detail.value.status) : undefined))
  const hasEnded = () => isDone(status.value) || isRefused(status.value)

  async function look(): Promise<void> {
    // What has failed is asked again by itself.
    if (!found.hasFailed.value && !hasEnded() && asks.value < mostAsks) await found.load()
  }
  useRepeated(look, pause)
  // The notice that it has left must not stand above a page that is still sending.
  onNotice(look)

  return {
    detail,
    status,
    loading: found,
    takesLong: computed(() => asks.value >= mostAsks && !hasEnded()),
  }
}
