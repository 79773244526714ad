import { t } from '@/i18n'
import { moneyText } from '@/lib/currencies'
import type { Figure } from '@/lib/decimal'
import { formatTimestamp } from '@/lib/times'
import type { SummaryLine } from '@/ui/rows/SummaryRows.vue'

interface Amount {
  /** A coin or currency. */
  unit: string
  amount: Figure
}

/** An exchange that was carried out, as the platform told it. */
export interface Receipt {
  orderId: string
  paid: Amount
  received: Amount
  /** What one of the coin cost, and what the platform took for it. */
  price?: string
  fee?: string
  /** In milliseconds. */
  time?: number
  isSale?: boolean
  /** It is paid, and what comes for it is not there yet. */
  isOnItsWay?: boolean
}

const textOf = ({ unit, amount }: Amount) => moneyText(unit, amount)

/** Every receipt of the exchange opens with what the person got. */
export function receiptOf({ orderId, paid, received, price, fee, time, isSale, isOnItsWay }: Receipt) {
  const got = isSale ? 'receipt.received' : 'receipt.bought'
  const rows: SummaryLine[] = [
    { label: t(isSale ? 'receipt.sold' : 'ct.totalCost'), value: textOf(paid) },
    ...(price ? [{ label: t('ct.price'), value: price }] : []),
    ...(fee ? [{ label: t('trade.fee'), value: fee }] : []),
    { label: t('ct.transactionTime'), value: formatTimestamp(time) },
    { label: t('ct.transactionId'), value: orderId || '--' },
  ]
  return { main: { label: t(isOnItsWay ? 'receipt.willReceive' : got), amount: textOf(received) }, rows }
}
