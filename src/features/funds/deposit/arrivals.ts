import { computed, shallowRef, watch } from 'vue'
import { $api, rowsOf, serverNow } from '@/api'
import { vibrateSuccess } from '@/host/vibrate'
import { useLoaded } from '@/kit/loaded'
import { dec } from '@/lib/decimal'
import { movementOutcome } from '@/money/records/movement'
import type { FundsTransaction } from '@/money/records/records'

const lookEvery = 8000
/** The platform's time is known to a second or so, and a deposit may arrive while the page opens. */
const slack = 5

export const hasArrived = (deposit: FundsTransaction): boolean => movementOutcome(deposit) === 'done'

/**
 * What is coming in, or has come since the user began to wait. What was once on its way stays until the user leaves, so
 * that nobody has to ask where it went.
 */
export function arrivalsAmong(
  deposits: FundsTransaction[],
  since: number,
  followed: FundsTransaction[] = [],
): FundsTransaction[] {
  const known = new Set(followed.map(({ transactionId }) => transactionId))
  return deposits.filter(deposit => {
    if (!dec.isPositive(deposit.amount)) return false
    if (known.has(deposit.transactionId) || deposit.timeAt >= since) return true
    return movementOutcome(deposit) === 'waiting'
  })
}

/** Deposits of a coin that show up by themselves: with the platform's notice, else with the next look at the records. */
export function useArrivals(coinSymbol: string) {
  const arrivals = shallowRef<FundsTransaction[]>([])
  const openedAt = Date.now()
  const query = { pageNum: 1, pageSize: 20, coinSymbol, showType: 'DEPOSIT' } as const
  const newest = useLoaded((_, options) => $api.searchFundsTransactionList(query, options), {
    of: () => coinSymbol || undefined,
    every: lookEvery,
  })
  watch(newest.answer, page => {
    // The answer has told how wrong the phone's clock is.
    const since = (openedAt + serverNow() - Date.now()) / 1000 - slack
    arrivals.value = page ? arrivalsAmong(rowsOf(page), since, arrivals.value) : []
  })

  const arrived = computed(() => arrivals.value.filter(hasArrived).length)
  watch(arrived, (count, before) => count > before && vibrateSuccess())
  return arrivals
}
