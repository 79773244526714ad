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
  /** In milliseconds. */
  time?: number
  isSale?: boolean
  /** It is paid, and what comes for it is not there yet. */
  isOnItsWay?: boolean
}

const textOf = ({ unit, amount }: Amount) => moneyText(unit, amount)

/** The rows of every receipt of the exchange, for a purchase or a sale. */
export const receiptRows = ({ orderId, paid, received, time, isSale, isOnItsWay }: Receipt): SummaryLine[] => [
  { label: t('ct.transactionId'), value: orderId || '--' },
  { label: t(isOnItsWay ? 'receipt.willReceive' : 'receipt.received'), value: textOf(received) },
  { label: t(isSale ? 'receipt.sold' : 'ct.totalCost'), value: textOf(paid) },
  { label: t('ct.transactionTime'), value: formatTimestamp(time) },
]
