import { t } from '@/i18n'
import { amountText } from '@/lib/amounts'
import { dec } from '@/lib/decimal'
import { type StockOrder, stockOrderStatus } from './records'
import type { DetailLine } from '@/ui/rows/DetailRows.vue'
import { compensationText, readWorth } from '@/money/coupons/effects'
import { feeTotal } from './fees'
import { sharesText } from './figures'
import { currencyOf, fromDollars } from './ordering'

/** What an order moved, fees included, as the statement tells it. */
export function settledAmount(order: StockOrder): string | undefined {
  const fees = feeTotal(order) ?? 0
  return order.orderType === 'BUY' ? dec.add(order.filledCashAmount, fees) : dec.sub(order.filledCashAmount, fees)
}

/** What the user paid for a purchase with its fees, and what trial funds added. Given shares cost nothing. */
function paymentOf(order: StockOrder): string | undefined {
  const { coupon, actualAmount } = order
  const currency = currencyOf(order.market)
  if (coupon?.type === 'STOCK') return undefined
  // Coupons are told in US dollars.
  const funds = coupon?.type === 'TRIAL' ? fromDollars(order.market, readWorth(coupon)?.amount) : undefined
  const trial = dec.min(funds, settledAmount(order))
  if (!dec.isPositive(trial)) return `${amountText(coupon ? actualAmount : settledAmount(order))} ${currency}`
  const own = dec.isPositive(actualAmount) ? `${amountText(actualAmount)} + ` : ''
  return `${own}${t('us.trialFunds')} ${amountText(trial)} ${currency}`
}

/** What an order was paid with, and what its coupon did. */
export function paymentLines(order: StockOrder): DetailLine[] {
  const { coupon, status } = order
  const isPurchase = order.orderType === 'BUY'
  const isPaid = isPurchase && dec.isPositive(order.filledQuantity)
  const given = coupon?.type === 'STOCK' ? readWorth(coupon)?.count : undefined
  const wasCancelled = status === stockOrderStatus.cancelled
  return [
    { label: t('us.actualPayment'), value: isPaid ? paymentOf(order) : undefined },
    {
      label: t('us.stockCoupon'),
      value: given ? t('us.stockCouponGiftText', { count: sharesText(given) }) : undefined,
    },
    {
      label: t('coupon.compensateCoupon'),
      value: compensationText(coupon, {
        currency: currencyOf(order.market),
        rate: fromDollars(order.market, 1),
        wasCancelled,
        isOver: !isPurchase,
      }),
    },
  ]
}
