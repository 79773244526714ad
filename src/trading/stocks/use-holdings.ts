import { computed } from 'vue'
import { $api } from '@/api'
import { holdingKey } from './holding-value'
import type { StockHolding } from './records'
import { useStockRows } from './rows'
import { useAutoClose } from '@/money/coupons/auto-close'

/** The user's shares in both markets, or those of one company. What a coupon has sold by itself is gone at once. */
export function useHoldings(symbol: () => string | undefined = () => undefined) {
  const list = useStockRows<StockHolding>(
    (page, options) => $api.stockhold({ ...page, symbol: symbol() }, options),
    holdingKey,
    symbol,
  )
  const { open, timeLeft } = useAutoClose({
    rows: () => list.rows.value,
    closesAt: ({ coupon }) => coupon?.autoCloseTime,
    closed: list.renew,
  })
  return {
    ...list,
    open,
    timeLeft,
    /** Also of those on pages that aren't loaded. */
    count: computed(() => Math.max(0, (list.total.value ?? 0) - list.rows.value.length + open.value.length)),
  }
}

export type Holdings = ReturnType<typeof useHoldings>
