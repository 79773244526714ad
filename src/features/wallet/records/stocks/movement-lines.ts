/*
 * Builds the lines that a movement of money shows about the stock order behind it. There are three
 * each time, and one that doesn't apply has undefined as its value.
 */
import { t, type TextKey } from '@/i18n'
import { amountText } from '@/lib/amounts'
import { dec, type Figure } from '@/lib/decimal'
import { currencyOf } from '@/trading/stocks/ordering'
import type { StockOrder } from '@/trading/stocks/records'
import { settledAmount } from '@/trading/stocks/payment'
import type { DetailLine } from '@/ui/rows/DetailRows.vue'

const line = (label: TextKey, value: DetailLine['value']): DetailLine => ({ label: t(label), value })

/** Whose shares were traded, and what of the order's total wasn't moved: another part of it, or trial funds that went back. */
export function movementLines(order: StockOrder, moved: string): DetailLine[] {
  const currency = currencyOf(order.market)
  const money = (figure: Figure) => `${amountText(figure)} ${currency}`
  const total = amountText(settledAmount(order))
  // The two are compared as texts, so `moved` has to come from `amountText` as `total` does: '40'
  // and '40.00' would count as different. When either is '--' there is nothing to compare, and no
  // total is told.
  const isOther = moved !== total && ![moved, total].includes('--')
  const { returnedAmount } = order
  return [
    line('market.table.stockName', `${order.symbolName || ''} (${order.symbol})`),
    line('records.orderTotal', isOther ? `${total} ${currency}` : undefined),
    line('records.returnedFunds', dec.isPositive(returnedAmount) ? money(returnedAmount) : undefined),
  ]
}
