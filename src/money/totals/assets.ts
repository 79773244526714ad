import { computed, onScopeDispose, ref, shallowRef, watch } from 'vue'
import { $api } from '@/api'
import { useLatest } from '@/kit/latest'
import { showRefusal } from '@/kit/refusal'
import type { Figure } from '@/lib/decimal'
import type { TimeNode } from '@/market/charts/lines/asset-history'
import { forThisLogin, useSession } from '@/store/session'
import { sessionEnd } from '@/store/session-life'
import { accountParts, addAll, joinChanges, joinReplies } from './parts'
import type { AssetChange } from './records'

export type AssetFigures = ReturnType<typeof useAssetFigures>

const lifetime = 5 * 60_000

/** A total and its change, which are replaced together: one beside the other, they speak of the same moment. */
interface Worth {
  coin: string
  period: TimeNode
  time: number
  total: Figure
  change?: AssetChange
}

/**
 * What the user owns and how it moved: everything, or the `parts` that make up one account. It is told in the currency
 * in which prices are read, or in a `unit` of its own.
 */
export function useAssetFigures(parts = accountParts.all, unit?: string) {
  const session = useSession()
  const coin = computed(() => unit ?? session.coinLike)
  const period = ref<TimeNode>('day')
  const known = shallowRef<Worth>()
  const worth = computed(() => (known.value?.coin === coin.value ? known.value : undefined))
  const latest = useLatest()
  onScopeDispose(sessionEnd.add(() => (known.value = undefined)))

  /** Figures that are minutes old are unknown once no newer ones can be had. */
  async function load({ isQuiet = false } = {}): Promise<void> {
    const wanted = { coin: coin.value, period: period.value }
    const questions = parts.map(assetType => ({ assetType, convertCoin: wanted.coin }))
    const total = forThisLogin(joinReplies(questions.map(question => $api.amount(question, { isQuiet }))))
    const askChange = (question: (typeof questions)[number]) =>
      $api.increaseRate({ ...question, recordType: wanted.period }, { isQuiet })
    const change = forThisLogin(joinReplies(questions.map(askChange)))
    const sumOf = (amounts: ({ amount: Figure } | null)[]) => addAll(amounts.map(part => part?.amount))

    // The first total needn't wait for its change.
    void total.then(reply => {
      if (worth.value || wanted.coin !== coin.value || reply?.code !== 200) return
      known.value = { ...wanted, time: Date.now(), total: sumOf(reply.result) }
    })
    const replies = await latest(Promise.all([total, change]))
    if (!replies) return
    const [amount, increase] = replies.answer
    if (amount?.code === 200) {
      const amounts = amount.result.map(part => part?.amount)
      const moved = increase?.code === 200 ? joinChanges(increase.result, amounts) : undefined
      known.value = { ...wanted, time: Date.now(), total: addAll(amounts), change: moved }
    } else if (known.value && Date.now() - known.value.time > lifetime) known.value = undefined
    if (amount && amount.code !== 200 && !isQuiet) showRefusal(amount)
  }

  watch(period, () => load())
  watch(coin, () => session.isLogin && load())

  return {
    coin,
    period,
    total: computed(() => worth.value?.total),
    change: computed(() => (worth.value?.period === period.value ? worth.value.change : undefined)),
    load,
  }
}
