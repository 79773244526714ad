import { computed, ref, watch } from 'vue'
import { vibrateLight } from '@/host/vibrate'
import { currentLocale } from '@/i18n'
import { useCatchUp } from '@/kit/catch-up'
import { useRepeated } from '@/kit/repeat'
import type { StockMarket } from '@/lib/market-calendar'
import { useFavourites } from '@/market/favourites/favourites'
import type { StockRow } from '@/market/lists/shares'
import { nextSorting } from '@/market/lists/sorting'
import { usePricing } from '@/store/pricing'
import { useSession } from '@/store/session'
import { useCoinNames } from './coin-names'
import { useCoinList, useShareLists } from './lists'
import { coinSorting, type Column, shareSorting, type Sorting, type View } from './sorting'

export type Market = 'crypto' | StockMarket

/** Which list the board shows, in which order, and how it is brought up to date. */
export function useBoard(first: Market) {
  const pricing = usePricing()
  const session = useSession()
  const favourites = useFavourites()
  const names = useCoinNames()
  const market = ref(first)
  const view = ref<View>('hot')
  const coinOrder = ref<Sorting>({})
  const shareOrder = ref<Sorting>({})
  const coins = useCoinList(
    () => coinOrder.value,
    () => market.value === 'crypto',
  )
  const shareLists = useShareLists(
    () => shareOrder.value,
    (...place) => market.value === place[0] && view.value === place[1],
  )

  const shares = computed(() => (market.value === 'crypto' ? undefined : shareLists[market.value][view.value]))
  const list = computed(() => shares.value ?? coins)

  function showMarket(next: Market): void {
    vibrateLight()
    if (next === market.value) return
    if (next === 'crypto' || market.value === 'crypto') {
      view.value = 'hot'
      shareOrder.value = shareSorting.hot
    }
    market.value = next
    void list.value.refresh()
  }

  function showView(next: View): void {
    vibrateLight()
    if (next === view.value) return
    view.value = next
    coinOrder.value = coinSorting[next]
    shareOrder.value = shareSorting[next]
    void list.value.refresh()
  }

  function sort(column: Column): void {
    const order = shares.value ? shareOrder : coinOrder
    order.value = nextSorting(order.value, column)
    void list.value.restart()
  }

  /** The following rows have moved up on the platform, so the next page would leave one out. */
  function forget(share: StockRow): void {
    const shown = shares.value
    if (!shown || view.value !== 'favorite') return
    shown.rows.value = shown.rows.value.filter(row => row !== share)
    if (shown.hasNext.value) void shown.renew()
  }

  const refreshAround = () => Promise.all([pricing.loadRate({ force: true }), names.load(), favourites.load()])

  async function refresh(): Promise<void> {
    await Promise.all([refreshAround(), list.value.refresh()])
  }

  watch(() => session.isLogin, refreshAround, { immediate: true })
  watch(
    () => pricing.coin,
    () => pricing.loadRate(),
  )
  watch(currentLocale, () => names.load())
  // Most of these ask for nothing; after a failure the next one is near.
  useRepeated(() => pricing.loadRate(), 5000)
  useCatchUp(refreshAround)

  return {
    market,
    view,
    coins,
    shares,
    sorting: computed(() => (shares.value ? shareOrder.value : coinOrder.value)),
    showMarket,
    showView,
    sort,
    forget,
    refresh,
  }
}
