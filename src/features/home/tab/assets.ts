import { computed, ref, shallowRef, watch } from 'vue'
import { $api } from '@/api'
import { showToast } from '@/host/toast'
import { useLatest } from '@/kit/latest'
import type { Figure } from '@/lib/decimal'
import type { TimeNode } from '@/market/charts/lines/asset-history'
import { useSession } from '@/store/session'
import type { AssetChange } from './asset-texts'

export type AssetFigures = ReturnType<typeof useAssetFigures>

/** All of the user's accounts together. */
export const allAccounts = 0

/** What the user owns, in the currency in which it is asked for. A figure in another currency counts as unknown. */
export function useAssetFigures() {
  const session = useSession()
  const coin = computed(() => session.coinLike)
  const period = ref<TimeNode>('day')
  const total = shallowRef<{ coin: string; amount: Figure }>()
  const change = shallowRef<AssetChange & { question: string }>()
  const latestTotal = useLatest()
  const latestChange = useLatest()
  const changeQuestion = computed(() => `${coin.value} ${period.value}`)

  async function loadTotal(): Promise<void> {
    const asked = { assetType: allAccounts, convertCoin: coin.value }
    const reply = (await latestTotal($api.amount<{ amount: Figure }>(asked)))?.answer
    if (reply?.code === 200) total.value = { coin: asked.convertCoin, amount: reply.result.amount }
    else if (reply) showToast(reply.msg, { duration: 3000 })
  }

  async function loadChange(): Promise<void> {
    const question = changeQuestion.value
    const asked = { assetType: allAccounts, recordType: period.value, convertCoin: coin.value }
    const reply = (await latestChange($api.increaseRate<AssetChange | null>(asked)))?.answer
    if (reply?.code !== 200) return
    change.value = { ...(reply.result ?? { incrementAmount: 0, increaseRate: 0 }), question }
  }

  const load = () => Promise.all([loadTotal(), loadChange()])

  watch(period, loadChange)
  watch(coin, () => session.isLogin && load())

  return {
    coin,
    period,
    total: computed(() => (total.value?.coin === coin.value ? total.value.amount : undefined)),
    change: computed(() => (change.value?.question === changeQuestion.value ? change.value : undefined)),
    load,
  }
}
