import { computed, onScopeDispose, ref, shallowRef, watch } from 'vue'
import { $api, type ApiResponse, type RequestOptions } from '@/api'
import { useLoaded } from '@/kit/loaded'
import type { Figure } from '@/lib/decimal'
import type { TimeNode } from '@/market/charts/lines/asset-history'
import { forThisLogin, useSession } from '@/store/session'
import { sessionEnd } from '@/store/session-life'
import { accountParts, addAll, joinChanges, joinReplies } from './parts'
import { freshness } from './priced'
import type { AssetChange } from './records'

export type AssetFigures = ReturnType<typeof useAssetFigures>

/** A total and its change, which are replaced together: one beside the other, they speak of the same moment. */
interface Worth {
  period: TimeNode
  total: Figure
  change?: AssetChange
}

/** So long a total waits for its change. */
const patience = 5000
const later = () => new Promise<undefined>(resolve => setTimeout(resolve, patience))

/**
 * What the user owns and what that has earned: everything, or the `parts` that make up one account. It is told in the
 * currency in which prices are read, or in a `unit` of its own.
 */
export function useAssetFigures(parts = accountParts.all, unit?: string) {
  const session = useSession()
  const coin = computed(() => unit ?? session.coinLike)
  const period = ref<TimeNode>('day')
  /** The first total needn't wait for its change. */
  const first = shallowRef<{ coin: string; total: Figure }>()
  onScopeDispose(sessionEnd.add(() => (first.value = undefined)))

  async function ask(convertCoin: string, options: RequestOptions): Promise<ApiResponse<Worth> | undefined> {
    const wanted = period.value
    const questions = parts.map(assetType => ({ assetType, convertCoin }))
    const change = joinReplies(
      questions.map(question => $api.increaseRate({ ...question, recordType: wanted }, options)),
    )
    const reply = await forThisLogin(joinReplies(questions.map(question => $api.amount(question, options))))
    if (reply?.code !== 200) return reply && { ...reply, result: { period: wanted, total: undefined } }
    const amounts = reply.result.map(part => part?.amount)
    const total = addAll(amounts)
    first.value = { coin: convertCoin, total }
    const increase = await Promise.race([change, later()])
    const moved = increase?.code === 200 ? joinChanges(increase.result, amounts) : undefined
    return { ...reply, result: { period: wanted, total, change: moved } }
  }
  const figures = useLoaded(ask, { of: () => coin.value, ...freshness })
  watch(period, figures.load)

  const known = figures.answer
  const early = computed(() =>
    figures.state.value === 'loading' && first.value?.coin === coin.value ? first.value : undefined,
  )
  return {
    coin,
    period,
    total: computed(() => (known.value ?? early.value)?.total),
    change: computed(() => (known.value?.period === period.value ? known.value.change : undefined)),
    hasFailed: computed(() => figures.state.value === 'failed'),
    load: figures.load,
  }
}
