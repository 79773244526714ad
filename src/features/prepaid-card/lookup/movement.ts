import { t, type TextKey } from '@/i18n'
import { fixedText } from '@/lib/amounts'
import { dec } from '@/lib/decimal'
import { formatTimestamp } from '@/lib/times'
import type { CardMovement } from '../service'

const known: Record<string, TextKey | undefined> = {
  success: 'prepaidCard.txStatusSuccess',
  fail: 'prepaidCard.txStatusFail',
  monthly_fee: 'prepaidCard.txStatusMonthlyFee',
  pending: 'prepaidCard.txStatusPending',
}

export const statusText = (status = ''): TextKey | undefined => known[status.toLowerCase()]

/** What is above zero was spent, and so is the monthly fee. */
const isSpent = ({ amount, status }: CardMovement) =>
  status === 'fail' || status === 'monthly_fee' || dec.isPositive(amount)

const size = (amount: CardMovement['amount']) => fixedText(dec.compare(amount, 0) === -1 ? dec.sub(0, amount) : amount)

/** "-$12.30" for what left the card; what failed has no sign, for nothing moved. */
export function movementAmount(movement: CardMovement): string {
  if (movement.status === 'fail') return `$${size(movement.amount)}`
  return `${isSpent(movement) ? '-' : '+'}$${size(movement.amount)}`
}

/** The fee, where there was one, and what was left on the card. */
export const movementSums = ({ feeAmount, balanceAfter }: CardMovement): string[] => [
  ...(dec.isPositive(feeAmount) ? [`${t('prepaidCard.fee')} -$${size(feeAmount)}`] : []),
  ...(dec.plain(balanceAfter) === undefined ? [] : [`${t('prepaidCard.balanceAfter')} $${size(balanceAfter)}`]),
]

export const cameIn = (movement: CardMovement): boolean => !isSpent(movement)

/** Milliseconds, or a date as a text; nothing for one that can't be read. */
export function timeText(time: number | string | undefined): string | undefined {
  const date = new Date(typeof time === 'string' && /^\d+$/.test(time) ? Number(time) : (time ?? Number.NaN))
  return Number.isNaN(date.getTime()) ? undefined : formatTimestamp(date.getTime())
}
