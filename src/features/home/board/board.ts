import { computed, ref } from 'vue'
import { vibrateLight } from '@/host/vibrate'
import type { StockMarket } from '@/lib/market-calendar'
import { usePricing } from '@/store/pricing'
import { useCoinList, useShareLists } from './lists'
import { coinSorting, type Column, nextSorting, shareSorting, type Sorting, type View } from './sorting'

export type Market = 'crypto' | StockMarket

/** Which list the board shows, in which order, and how it is brought up to date. */
export function useBoard(first: Market = 'crypto') {
  const pricing = usePricing()
  const market = ref<Market>(first)
  const view = ref<View>('hot')
  const coinOrder = ref<Sorting>({})
  const shareOrder = ref<Sorting>({})
  const coins = useCoinList(() => coinOrder.value)
  const shareLists = useShareLists(() => shareOrder.value)

  const shares = computed(() => (market.value === 'crypto' ? undefined : shareLists[market.value][view.value]))
  const list = computed(() => shares.value ?? coins)

  function showMarket(next: Market): void {
    vibrateLight()
    if (next === market.value) return
    if (next === 'crypto' || market.value === 'crypto') view.value = 'hot'
    market.value = next
    void list.value.renew()
  }

  function showView(next: View): void {
    vibrateLight()
    if (next === view.value) return
    view.value = next
    coinOrder.value = coinSorting[next]
    shareOrder.value = shareSorting[next] ?? shareOrder.value
    void list.value.renew()
  }

  function sort(column: Column): void {
    const order = shares.value ? shareOrder : coinOrder
    order.value = nextSorting(order.value, column)
    void list.value.restart()
  }

  async function refresh(): Promise<void> {
    await Promise.all([pricing.loadRate({ force: true }), list.value.renew()])
  }

  return {
    market,
    view,
    coins,
    shares,
    list,
    sorting: computed(() => (shares.value ? shareOrder.value : coinOrder.value)),
    showMarket,
    showView,
    sort,
    refresh,
    loadMore: () => list.value.loadMore(),
  }
}
