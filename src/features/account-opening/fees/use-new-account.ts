import { computed, onScopeDispose, ref } from 'vue'
import { $api } from '@/api'
import { handOver } from '@/kit/hand-over'
import { useLoaded } from '@/kit/loaded'
import { hasOpened, type NewAccount } from './new-account'

declare module '@/kit/hand-over' {
  interface HandedRecords {
    accountOpening: NewAccount
  }
}

/** When each stage of the set-up is shown as under way, after so many milliseconds. */
const stages = [0, 9000, 12_000]
const patience = 14_000

/** How far a new account is. That it is open is said only when the platform lists it. */
export function useNewAccount() {
  const opening = handOver.take('accountOpening')
  const begin = Date.now()
  const elapsed = ref(0)
  const timer = setInterval(() => (elapsed.value = Date.now() - begin), 500)
  onScopeDispose(() => clearInterval(timer))

  const accounts = useLoaded(() => $api.getAccountInfo({}, { isQuiet: true }), {
    of: () => opening && true,
    every: 2000,
  })
  const isOpened = computed(() => Boolean(opening && hasOpened(accounts.answer.value ?? [], opening)))

  return {
    opening,
    isOpened,
    stage: computed(() => (isOpened.value ? stages.length : stages.findLastIndex(after => elapsed.value >= after))),
    /** There is no need to wait on this page any longer. */
    canLeave: computed(() => isOpened.value || elapsed.value >= patience),
  }
}
