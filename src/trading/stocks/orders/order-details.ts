import { t } from '@/i18n'
import { amountText } from '@/lib/amounts'
import { dec, type Figure } from '@/lib/decimal'
import { sharePrice, sharesText, timeText } from '../figures'
import { isFilledInPart, stockStatusMeaning, stockStatusText } from './order-status'
import { currencyOf } from '../ordering'
import { type StockOrder, stockOrderStatus as is } from '../records'
import { feeTotal } from '../fees'
import { paymentLines, settledAmount } from '../payment'
import type { DetailLine } from '@/ui/rows/DetailRows.vue'

/** When an order was filled or given up, as far as its status says that it was. */
export function endLines(order: StockOrder): DetailLine[] {
  const { status, tradeTime, cancelAt } = order
  if (status === is.open) return []
  if (status === is.filled) return [{ label: t('nc.fullFilledTime'), value: timeText(tradeTime) }]
  return [
    { label: t('nc.fullFilledTime'), value: isFilledInPart(order) ? t('us.partiallyFilled') : undefined },
    { label: t('nc.cancelTime'), value: timeText(cancelAt) },
  ]
}

/** Everything about an order for shares. What was ordered in one unit is estimated in the other. */
export function orderLines(order: StockOrder, openFees: () => void): DetailLine[] {
  const isLimit = order.algoStrategy === 0
  const byAmount = order.entruType === 1
  const money = (figure: Figure) => `${amountText(figure)} ${currencyOf(order.market)}`
  const price = (figure: Figure) => `${sharePrice(figure)} ${currencyOf(order.market)}`
  const estimated = (isEstimate: boolean) => (isEstimate ? t('nc.estimatedShort') : '')
  const isPurchase = order.orderType === 'BUY'
  const isFilled = dec.isPositive(order.filledQuantity)
  // What a coupon takes back or adds isn't told with the order.
  const isSold = !isPurchase && !order.coupon && isFilled && feeTotal(order) !== undefined
  return [
    { label: t('nt.orderStatus'), value: stockStatusMeaning(order.status) ?? stockStatusText(order.status) },
    { label: t('ct.orderMethod'), value: t(isLimit ? 'ct.ctNew.limitPrice' : 'ct.ctNew.marketPrice') },
    {
      label: t('nc.entrustDirection'),
      value: t(isPurchase ? 'ct.buyIn' : 'Types.Sell'),
      tone: isPurchase ? 'rise' : 'fall',
    },
    { label: t('ct.currentPrice'), value: isLimit ? price(order.closePrice) : undefined },
    { label: t('nc.currentEntrustPrice'), value: isLimit ? price(order.wtPrice) : t('ct.ctNew.marketPrice') },
    { label: t('nc.entrustType'), value: t(byAmount ? 'nc.byAmount' : 'nc.byQuantity') },
    {
      label: t('nc.entrustQuantity') + estimated(byAmount),
      value: sharesText(byAmount ? order.estimate : order.priceoramount),
    },
    {
      label: t('ct.ctNew.entrustedAmountEst') + estimated(!byAmount),
      value: money(byAmount ? order.priceoramount : order.estimate),
    },
    {
      label: t('nc.filledQuantity'),
      value: isFilled ? `${sharesText(order.filledQuantity)} · ${money(order.filledCashAmount)}` : sharesText(0),
    },
    { label: t('ct.ctNew.averageTransactionPrice'), value: isFilled ? price(order.avgPrice) : undefined },
    { label: t('nc.filledPercent'), value: order.dealpercent },
    { label: t('nc.minTradeUnit'), value: sharesText(order.lotSize) },
    ...paymentLines(order),
    { label: t('ct.totalFees'), value: isFilled ? money(feeTotal(order)) : undefined, open: openFees },
    { label: t('stocks.received'), value: isSold ? money(settledAmount(order)) : undefined },
    { label: t('nc.entrustTime'), value: timeText(order.ct) },
    { label: t('nc.validPeriod'), value: t(order.timeInForce === 'DAY' ? 'nc.validToday' : 'nc.valid90Days') },
    ...endLines(order),
    { label: t('ct.orderNumber'), value: order.id, copy: true },
  ]
}
