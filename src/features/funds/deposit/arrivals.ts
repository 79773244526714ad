import { computed, shallowRef, watch } from 'vue'
import { $api, rowsOf, serverNow } from '@/api'
import { onPageShow } from '@/host/page'
import { vibrateSuccess } from '@/host/vibrate'
import { onNotice } from '@/kit/catch-up'
import { useLatest } from '@/kit/latest'
import { useRepeated } from '@/kit/repeat'
import { dec } from '@/lib/decimal'
import type { FundsTransaction } from '@/money/records/records'
import { forThisLogin } from '@/store/session'

const lookEvery = 8000
/** The platform's time is known to a second or so, and a deposit may arrive while the page opens. */
const slack = 5

export const hasArrived = ({ status }: FundsTransaction): boolean => Number(status) === 3
const hasFailed = ({ status }: FundsTransaction): boolean => Number(status) === 4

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
    return !hasArrived(deposit) && !hasFailed(deposit)
  })
}

/** Deposits of a coin that show up by themselves: with the platform's notice, else with the next look at the records. */
export function useArrivals(coinSymbol: string) {
  const arrivals = shallowRef<FundsTransaction[]>([])
  const openedAt = Date.now()
  const latest = useLatest()
  const query = { pageNum: 1, pageSize: 20, coinSymbol, showType: 'DEPOSIT' } as const

  async function look(): Promise<void> {
    if (!coinSymbol) return
    const reply = await latest(forThisLogin($api.searchFundsTransactionList(query, { isQuiet: true })))
    if (reply?.answer?.code !== 200) return
    // The answer has told how wrong the phone's clock is.
    const since = (openedAt + serverNow() - Date.now()) / 1000 - slack
    arrivals.value = arrivalsAmong(rowsOf(reply.answer.result), since, arrivals.value)
  }
  onPageShow(look)
  useRepeated(look, lookEvery)
  onNotice(look)

  const arrived = computed(() => arrivals.value.filter(hasArrived).length)
  watch(arrived, (count, before) => count > before && vibrateSuccess())
  return arrivals
}
