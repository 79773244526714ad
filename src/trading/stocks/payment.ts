import { t } from '@/i18n'
import { amountText } from '@/lib/amounts'
import { dec } from '@/lib/decimal'
import { type StockOrder, stockOrderStatus } from './records'
import type { DetailLine } from '@/ui/rows/DetailRows.vue'
import { compensationText, readWorth } from '@/money/coupons/effects'
import { feeTotal } from './fees'
import { sharesText } from './figures'
import { currencyOf, fromDollars } from './ordering'

/** What an order moved, fees included, as the statement tells it. Of a trade whose fees aren't told, nobody knows. */
export function settledAmount(order: StockOrder): string | undefined {
  const fees = dec.isZero(order.filledCashAmount) ? 0 : feeTotal(order)
  return order.orderType === 'BUY' ? dec.add(order.filledCashAmount, fees) : dec.sub(order.filledCashAmount, fees)
}

/**
 * What the user paid for a purchase with its fees, and what trial funds added; nothing while that is unknown. Given
 * shares cost nothing.
 */
function paymentOf(order: StockOrder): string | undefined {
  const { coupon, actualAmount } = order
  if (coupon?.type === 'STOCK') return undefined
  const currency = currencyOf(order.market)
  const total = settledAmount(order)
  // Coupons are told in US dollars. Their trial funds are used up before the user pays anything.
  const funds = coupon?.type === 'TRIAL' ? fromDollars(order.market, readWorth(coupon)?.amount) : '0'
  const own = coupon && dec.isPositive(actualAmount) ? dec.plain(actualAmount) : dec.max(dec.sub(total, funds), 0)
  const trial = dec.isPositive(own) ? funds : dec.min(funds, total)
  if (!dec.isPositive(trial)) return own && `${amountText(own)} ${currency}`
  return `${dec.isPositive(own) ? `${amountText(own)} + ` : ''}${t('us.trialFunds')} ${amountText(trial)} ${currency}`
}

/** What an order was paid with, and what its coupon did. */
export function paymentLines(order: StockOrder): DetailLine[] {
  const { coupon, status } = order
  const isPurchase = order.orderType === 'BUY'
  const isPaid = isPurchase && dec.isPositive(order.filledQuantity)
  const gift = coupon?.type === 'STOCK' ? readWorth(coupon) : undefined
  const given = gift?.count ?? gift?.amount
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
