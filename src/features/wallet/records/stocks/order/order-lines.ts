import { t } from '@/i18n'
import { amountText } from '@/lib/amounts'
import { dec, type Figure } from '@/lib/decimal'
import { formatTimestamp } from '@/lib/times'
import type { StockOrder } from '@/market/stocks/records'
import { compensationText, readWorth } from '@/money/coupons/effects'
import type { DetailLine } from '@/ui/DetailRows.vue'
import { feeTotal } from './fees'

/** What an order moved, fees included, as the statement tells it. */
export function settledAmount(order: StockOrder): string | undefined {
  const fees = feeTotal(order) ?? 0
  return order.orderType === 'BUY' ? dec.add(order.filledCashAmount, fees) : dec.sub(order.filledCashAmount, fees)
}

/** What the user paid for a purchase with its fees, and what trial funds added. Given shares cost nothing. */
function paymentOf(order: StockOrder): string | undefined {
  const { coupon, actualAmount, currency } = order
  if (coupon?.type === 'STOCK') return undefined
  const trial = coupon?.type === 'TRIAL' ? readWorth(coupon)?.amount : undefined
  if (!dec.isPositive(trial)) return `${amountText(coupon ? actualAmount : settledAmount(order))} ${currency}`
  const own = dec.isPositive(actualAmount) ? `${amountText(actualAmount)} + ` : ''
  return `${own}${t('us.trialFunds')} ${amountText(trial)} ${currency}`
}

/** An order for shares in full. */
export function stockOrderLines(order: StockOrder, openFees: () => void): DetailLine[] {
  const { coupon, currency, status } = order
  const isPurchase = order.orderType === 'BUY'
  const isFilled = dec.isPositive(order.filledQuantity)
  const money = (figure: Figure) => `${amountText(figure)} ${currency}`
  const shares = (figure: Figure) => `${amountText(figure)} ${t('ct.us.stock')}`
  const given = coupon?.type === 'STOCK' ? readWorth(coupon)?.count : undefined
  const compensation = compensationText(coupon, {
    currency,
    wasCancelled: Number(status) === 2,
    isOver: !isPurchase,
  })
  const lines: [label: string, value: DetailLine['value'], rest?: Partial<DetailLine>][] = [
    ['market.stockMarket', order.market],
    ['ct.stockCode', order.symbol],
    ['market.table.stockName', order.symbolName],
    ['ct.ctNew.direction', t(isPurchase ? 'ct.buyIn' : 'Types.Sell')],
    ['ct.ctNew.entrustedQuantity', order.entruType === 1 ? money(order.priceoramount) : shares(order.priceoramount)],
    ['market.table.volume', `${shares(order.filledQuantity)} · ${money(order.filledCashAmount)}`],
    ['ct.ctNew.commissionPrice', order.algoStrategy === 1 ? t('ct.ctNew.marketPrice') : money(order.wtPrice)],
    ['ct.ctNew.averageTransactionPrice', isFilled ? money(order.avgFillPrice) : undefined],
    ['ct.currentPrice', money(order.closePrice)],
    ['ct.minTradingUnit', shares(order.lotSize)],
    ['us.actualPayment', isPurchase && isFilled ? paymentOf(order) : undefined],
    ['us.stockCoupon', given ? t('us.stockCouponGiftText', { count: given }) : undefined],
    ['coupon.compensateCoupon', compensation],
    ['ct.us.transactionTime', isFilled && order.updateAt ? formatTimestamp(order.updateAt * 1000) : undefined],
    ['ct.totalFees', money(feeTotal(order)), { open: openFees }],
    ['ct.ctNew.orderNumber', order.id, { copy: true }],
  ]
  return lines.map(([label, value, rest]) => ({ label: t(label), value, ...rest }))
}
