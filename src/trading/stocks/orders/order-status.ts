import { t, type TextKey } from '@/i18n'
import { dec } from '@/lib/decimal'
import type { Outcome } from '@/money/outcome'
import { type StockOrder, stockOrderStatus as is } from '../records'

interface Status {
  /** Keys of its name and of what it means in full. */
  name: TextKey
  meaning?: TextKey
}

const statuses: Record<number, Status | undefined> = {
  [is.open]: { name: 'pr.orderStatusMapUS.open' },
  [is.expired]: { name: 'pr.orderStatusMapUS.expiredAutoCancel', meaning: 'pr.orderStatusTipUS.expiredAutoCancel' },
  [is.cancelled]: { name: 'pr.orderStatusMapUS.cancelled' },
  [is.filled]: { name: 'pr.orderStatusMapUS.fullyFilled' },
  [is.partlyCancelled]: {
    name: 'pr.orderStatusMapUS.partialFilledCancelled',
    meaning: 'pr.orderStatusTipUS.partialFilledCancelled',
  },
  [is.partlyExpired]: {
    name: 'pr.orderStatusMapUS.partialFilledExpired',
    meaning: 'pr.orderStatusTipUS.partialFilledExpired',
  },
  [is.unaffordable]: {
    name: 'pr.orderStatusMapUS.insufficientBalanceCancelled',
    meaning: 'pr.orderStatusTipUS.insufficientBalanceCancelled',
  },
  [is.partlyUnaffordable]: {
    name: 'pr.orderStatusMapUS.partialFilledInsufficientBalance',
    meaning: 'pr.orderStatusTipUS.partialFilledInsufficientBalance',
  },
  [is.worthless]: { name: 'pr.orderStatusMapUS.cancelled', meaning: 'pr.orderStatusTipUS.cancelled' },
}

/** How an order for shares stands; one without a name reads "--". */
export function stockStatusText(status: number): string {
  const name = statuses[status]?.name
  return name ? t(name) : '--'
}

/** The same in full, where there is more to say. */
export function stockStatusMeaning(status: number): string | undefined {
  const meaning = statuses[status]?.meaning
  return meaning && t(meaning)
}

/** Whether an order is through, as far as it was filled; one that brought nothing has failed. */
export function stockOutcome({ status, filledQuantity }: Pick<StockOrder, 'status' | 'filledQuantity'>): Outcome {
  if (status === is.open) return 'waiting'
  return status === is.filled || dec.isPositive(filledQuantity) ? 'done' : 'failed'
}

export const isCancellable = ({ canCancel }: Pick<StockOrder, 'canCancel'>): boolean => canCancel

/** Either figure may say so. */
export const isFilledInPart = ({ dealpercent, filledQuantity }: Pick<StockOrder, 'dealpercent' | 'filledQuantity'>) =>
  dec.isPositive(filledQuantity) || dec.isPositive(dealpercent?.replace('%', ''))
