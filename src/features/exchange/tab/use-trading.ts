import { type Ref, ref } from 'vue'
import { dec } from '@/lib/decimal'
import type { Frequency } from '@/money/quotes/records'
import { type NavTarget, router } from '@/router/router'
import { useSession } from '@/store/session'
import { type PriceMode, type Side, tradePage } from './trade-page'

interface Known {
  price: Ref<string | undefined>
  /** How much of the coin the user has. */
  available: Ref<string | undefined>
}

/** The ways from here to the pages on which a coin is traded. Who isn't signed in does that first. */
export function useTrading(coin: Ref<string>, { price, available }: Known) {
  const session = useSession()
  /** What the sheet that asks for the side is about. */
  const mode = ref<PriceMode>('realtime')
  const isSheetOpen = ref(false)

  const open = (page: NavTarget): void => void router.push(session.isLogin ? page : { name: 'login' })

  const trade = (side: Side, mode: PriceMode, more: { target?: string; frequency?: Frequency } = {}): void =>
    open(tradePage({ coin: coin.value, side, mode, lastPrice: price.value, ...more }))

  return {
    mode,
    isSheetOpen,
    trade,
    /** Who has nothing of the coin can only buy it. */
    begin(wanted: PriceMode): void {
      if (wanted === 'recurring' || dec.isZero(available.value)) return trade('buy', wanted)
      mode.value = wanted
      isSheetOpen.value = true
    },
    /** Alerts are always about the price in dollars. */
    openAlerts: () =>
      open({ path: '/pages/project/currencyExchange/alerts', query: { symbol: coin.value, quoteCoin: 'USD' } }),
  }
}
