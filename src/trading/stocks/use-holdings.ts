import { computed } from 'vue'
import { $api } from '@/api'
import type { StockMarket } from '@/lib/market-calendar'
import { closingText, soldAt } from './closing'
import { holdingKey } from './holding-value'
import type { StockHolding } from './records'
import { useStockRows } from './rows'
import { useAutoClose } from '@/money/coupons/auto-close'

/** The user's shares, or those in one market or of one company. What a coupon has sold by itself is gone at once. */
export function useHoldings(filter: () => { symbol?: string; market?: StockMarket } = () => ({})) {
  const list = useStockRows<StockHolding>(
    (page, options) => $api.stockhold({ ...page, ...filter() }, options),
    holdingKey,
    () => JSON.stringify(filter()),
  )
  const { open, now } = useAutoClose({
    rows: () => list.rows.value,
    closesAt: soldAt,
    closed: list.renew,
  })
  return {
    ...list,
    open,
    closing: (holding: StockHolding) => closingText(holding, now.value),
    /** Also of those on pages that aren't loaded. */
    count: computed(() =>
      Math.max(open.value.length, (list.total.value ?? 0) - list.rows.value.length + open.value.length),
    ),
  }
}

export type Holdings = ReturnType<typeof useHoldings>
