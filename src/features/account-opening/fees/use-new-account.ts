import { computed, onScopeDispose, ref } from 'vue'
import { $api } from '@/api'
import { handOver } from '@/kit/hand-over'
import { useRepeated } from '@/kit/repeat'
import { holds } from './use-account-fee'

declare module '@/kit/hand-over' {
  interface HandedRecords {
    /** An account that was just applied for. */
    accountOpening: { symbol: string; isFirst: boolean }
  }
}

/** When each stage of the set-up is shown as under way, after so many milliseconds. */
const stages = [0, 9000, 12_000]
const patience = 14_000

/** How far a new account is. That it is open is said only when the platform lists it. */
export function useNewAccount() {
  const opening = handOver.take('accountOpening')
  const isOpened = ref(false)
  const begin = Date.now()
  const elapsed = ref(0)
  const timer = setInterval(() => (elapsed.value = Date.now() - begin), 500)
  onScopeDispose(() => clearInterval(timer))

  useRepeated(async () => {
    if (!opening || isOpened.value) return
    const reply = await $api.getAccountInfo({}, { isQuiet: true })
    if (reply?.code === 200) isOpened.value = holds(reply.result, opening.symbol)
  }, 2000)

  return {
    opening,
    isOpened,
    stage: computed(() => (isOpened.value ? stages.length : stages.findLastIndex(after => elapsed.value >= after))),
    /** There is no need to wait on this page any longer. */
    canLeave: computed(() => isOpened.value || elapsed.value >= patience),
  }
}
