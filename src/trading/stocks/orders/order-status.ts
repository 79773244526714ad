import { t, type TextKey } from '@/i18n'
import type { StockOrder } from '../records'

interface Status {
  /** Keys of its name and of what it means in full. */
  name: TextKey
  meaning?: TextKey
}

const statuses: Record<number, Status | undefined> = {
  0: { name: 'pr.orderStatusMapUS.open' },
  1: { name: 'pr.orderStatusMapUS.expiredAutoCancel', meaning: 'pr.orderStatusTipUS.expiredAutoCancel' },
  2: { name: 'pr.orderStatusMapUS.cancelled' },
  3: { name: 'pr.orderStatusMapUS.fullyFilled' },
  4: { name: 'pr.orderStatusMapUS.partialFilledCancelled', meaning: 'pr.orderStatusTipUS.partialFilledCancelled' },
  5: { name: 'pr.orderStatusMapUS.partialFilledExpired', meaning: 'pr.orderStatusTipUS.partialFilledExpired' },
  6: {
    name: 'pr.orderStatusMapUS.insufficientBalanceCancelled',
    meaning: 'pr.orderStatusTipUS.insufficientBalanceCancelled',
  },
  7: {
    name: 'pr.orderStatusMapUS.partialFilledInsufficientBalance',
    meaning: 'pr.orderStatusTipUS.partialFilledInsufficientBalance',
  },
  8: { name: 'pr.orderStatusMapUS.cancelled', meaning: 'pr.orderStatusTipUS.cancelled' },
}

/** How an order for shares stands. A status that isn't a number is a text already, one without a name reads "--". */
export function stockStatusText(status: string | number | undefined): string {
  if (status !== undefined && Number.isNaN(Number(status))) return String(status)
  const name = status === '' ? undefined : statuses[Number(status)]?.name
  return name ? t(name) : '--'
}

/** The same in full, where there is more to say. */
export function stockStatusMeaning(status: string | number | undefined): string | undefined {
  const meaning = status === '' ? undefined : statuses[Number(status)]?.meaning
  return meaning && t(meaning)
}

export const isCancellable = ({ canCancel }: Pick<StockOrder, 'canCancel'>): boolean => String(canCancel) === '1'
