import { computed, ref, shallowRef } from 'vue'
import { $api } from '@/api'
import { onPageShow } from '@/host/page'
import { onNotice } from '@/kit/catch-up'
import { useLatest } from '@/kit/latest'
import { refusalText } from '@/kit/refusal'
import { useRepeated } from '@/kit/repeat'
import type { FundsTransactionDetail } from '@/money/records/records'
import { forThisLogin } from '@/store/session'
import { isDone, isRefused } from './progress'

const pause = 3000
const mostAsks = 100

/** Follows a withdrawal while the page is on screen, until it has ended or has taken unusually long. */
export function useProgress(transactionId: string) {
  const detail = shallowRef<FundsTransactionDetail>()
  /** Why the last question got no answer. */
  const problem = ref<string>()
  const asks = ref(0)
  const latest = useLatest()
  const status = computed(() => (detail.value ? Number(detail.value.status) : undefined))
  const hasEnded = () => isDone(status.value) || isRefused(status.value)

  async function load(): Promise<void> {
    if (!transactionId || hasEnded() || asks.value >= mostAsks) return
    asks.value++
    const reply = await latest(forThisLogin($api.getFundsTransactionDetail({ transactionId }, { isQuiet: true })))
    if (!reply) return
    const { answer } = reply
    if (answer?.code === 200) detail.value = answer.result
    problem.value = answer?.code === 200 ? undefined : answer ? refusalText(answer) : ''
  }
  onPageShow(load)
  useRepeated(load, pause)
  // The notice that it has left must not stand above a page that is still sending.
  onNotice(load)

  return {
    detail: computed(() => detail.value),
    status,
    problem: computed(() => problem.value),
    takesLong: computed(() => asks.value >= mostAsks && !hasEnded()),
    load,
  }
}
