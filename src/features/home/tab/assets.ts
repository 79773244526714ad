import { computed, onScopeDispose, ref, shallowRef, watch } from 'vue'
import { $api, type ApiResponse } from '@/api'
import { showToast } from '@/host/toast'
import { useLatest } from '@/kit/latest'
import type { Figure } from '@/lib/decimal'
import type { TimeNode } from '@/market/charts/lines/asset-history'
import { forThisLogin, useSession } from '@/store/session'
import { sessionEnd } from '@/store/session-life'
import type { AssetChange } from './asset-texts'

export type AssetFigures = ReturnType<typeof useAssetFigures>

/** All of the user's accounts together. */
export const allAccounts = 0

const lifetime = 5 * 60_000

/**
 * What the platform last answered to a question. While another one is asked it is unknown, and so it is when it is
 * minutes old and no newer answer could be had.
 */
function useAnswer<Result>(question: () => string, ask: () => Promise<ApiResponse<Result> | undefined>) {
  const known = shallowRef<{ question: string; result: Result; time: number }>()
  const latest = useLatest()
  onScopeDispose(sessionEnd.add(() => (known.value = undefined)))

  async function load(): Promise<ApiResponse<Result> | undefined> {
    const asked = question()
    const reply = await latest(forThisLogin(ask()))
    if (!reply) return undefined
    const { answer } = reply
    if (answer?.code === 200) known.value = { question: asked, result: answer.result, time: Date.now() }
    else if (known.value && Date.now() - known.value.time > lifetime) known.value = undefined
    return answer
  }

  return { load, result: computed(() => (known.value?.question === question() ? known.value.result : undefined)) }
}

/** What the user owns and how it moved, in the currency in which prices are read. */
export function useAssetFigures() {
  const session = useSession()
  const coin = computed(() => session.coinLike)
  const period = ref<TimeNode>('day')
  const wanted = () => ({ assetType: allAccounts, convertCoin: coin.value })

  const total = useAnswer(
    () => coin.value,
    () => $api.amount<{ amount: Figure }>(wanted()),
  )
  const change = useAnswer(
    () => `${coin.value} ${period.value}`,
    () => $api.increaseRate<AssetChange | null>({ ...wanted(), recordType: period.value }),
  )

  async function loadTotal(): Promise<void> {
    const reply = await total.load()
    if (reply && reply.code !== 200) showToast(reply.msg, { duration: 3000 })
  }
  const load = () => Promise.all([loadTotal(), change.load()])

  watch(period, change.load)
  watch(coin, () => session.isLogin && load())

  return {
    coin,
    period,
    total: computed(() => total.result.value?.amount),
    change: computed(() =>
      change.result.value === null ? { incrementAmount: 0, increaseRate: 0 } : change.result.value,
    ),
    load,
  }
}
