/*
 * Lays out a stock order as labelled lines: `stockOrderLines` tells all of it, `totalLines` only
 * what sets its total apart from the amount moved. Both take the currency from the order itself. A
 * line that doesn't apply keeps its place with undefined as its value.
 */
import { t, type TextKey } from '@/i18n'
import { amountText } from '@/lib/amounts'
import { dec, type Figure } from '@/lib/decimal'
import { formatTimestamp } from '@/lib/times'
import type { StockOrder } from '@/trading/stocks/records'
import { feeTotal } from '@/trading/stocks/fees'
import { paymentLines, settledAmount } from '@/trading/stocks/payment'
import type { DetailLine } from '@/ui/rows/DetailRows.vue'

const line = (label: TextKey, value: DetailLine['value'], rest?: Partial<DetailLine>): DetailLine => ({
  label: t(label),
  value,
  ...rest,
})

/** How an order's total became the amount that was moved: by parts, or because trial funds were paid back. */
export function totalLines(order: StockOrder, moved: string): DetailLine[] {
  const money = (figure: Figure) => `${amountText(figure)} ${order.currency}`
  // Compared with `moved` as a text, so both need the same formatting. With '60' moved of '100'
  // the total is told; with '100' moved, or '--', it is not.
  const total = amountText(settledAmount(order))
  const { returnedAmount } = order
  return [
    line('records.orderTotal', moved === '--' || moved === total ? undefined : `${total} ${order.currency}`),
    line('records.returnedFunds', dec.isPositive(returnedAmount) ? money(returnedAmount) : undefined),
  ]
}

/** An order for shares in full. */
export function stockOrderLines(order: StockOrder, openFees: () => void): DetailLine[] {
  const { currency } = order
  const isPurchase = order.orderType === 'BUY'
  // Guards the average price and the time of the trade. `updateAt` is told as that time only once
  // shares were filled, and is multiplied by 1000 because it is in seconds.
  const isFilled = dec.isPositive(order.filledQuantity)
  const money = (figure: Figure) => `${amountText(figure)} ${currency}`
  const shares = (figure: Figure) => `${amountText(figure)} ${t('ct.us.stock')}`
  // `priceoramount` is money when `entruType` is 1 and a number of shares otherwise, so its unit
  // is chosen along with it. When `algoStrategy` is 1 the price line names the market price and
  // `wtPrice` isn't read. The line of total fees carries `openFees`, so the caller decides what
  // opening it does.
  return [
    line('market.stockMarket', order.market),
    line('ct.stockCode', order.symbol),
    line('market.table.stockName', order.symbolName),
    line('ct.ctNew.direction', t(isPurchase ? 'ct.buyIn' : 'Types.Sell')),
    line(
      'ct.ctNew.entrustedQuantity',
      order.entruType === 1 ? money(order.priceoramount) : shares(order.priceoramount),
    ),
    line('market.table.volume', `${shares(order.filledQuantity)} · ${money(order.filledCashAmount)}`),
    line('ct.ctNew.commissionPrice', order.algoStrategy === 1 ? t('ct.ctNew.marketPrice') : money(order.wtPrice)),
    line('ct.ctNew.averageTransactionPrice', isFilled ? money(order.avgFillPrice) : undefined),
    line('ct.currentPrice', money(order.closePrice)),
    line('ct.minTradingUnit', shares(order.lotSize)),
    ...paymentLines(order),
    line('ct.us.transactionTime', isFilled && order.updateAt ? formatTimestamp(order.updateAt * 1000) : undefined),
    line('ct.totalFees', money(feeTotal(order)), { open: openFees }),
    line('ct.ctNew.orderNumber', order.id, { copy: true }),
  ]
}
