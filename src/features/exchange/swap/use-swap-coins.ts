import { computed, shallowRef, watch } from 'vue'
import { $api } from '@/api'
import { useLatest } from '@/kit/latest'
import { useRepeated } from '@/kit/repeat'
import { coinPicture } from '@/lib/flags'
import type { SwapCoin } from './records'

const retryEvery = 5000

/** The currencies that can be swapped, and those that the one paid can be swapped into. What is missing is asked again. */
export function useSwapCoins(paid: () => string) {
  const all = shallowRef<SwapCoin[]>()
  const found = shallowRef<{ paid: string; coins: SwapCoin[] }>()
  const [latestAll, latestFound] = [useLatest(), useLatest()]

  async function loadAll(): Promise<void> {
    const reply = (await latestAll($api.swapSupportCoin({}, { isQuiet: true })))?.answer
    if (reply?.code === 200) all.value = reply.result ?? []
  }

  async function loadReceivable(): Promise<void> {
    const symbol = paid()
    const reply = (await latestFound($api.swapSupportCoin({ symbol }, { isQuiet: true })))?.answer
    if (reply?.code === 200) found.value = { paid: symbol, coins: reply.result ?? [] }
  }

  const receivable = computed(() => (found.value?.paid === paid() ? found.value.coins : undefined))
  void loadAll()
  watch(paid, loadReceivable, { immediate: true })
  useRepeated(() => all.value ?? loadAll(), retryEvery)
  useRepeated(() => receivable.value ?? loadReceivable(), retryEvery)

  return {
    all,
    /** Nothing until it is known for the currency paid. */
    receivable,
    pictureOf: (symbol: string) => coinPicture(symbol, all.value?.find(coin => coin.symbol === symbol)?.image),
  }
}
