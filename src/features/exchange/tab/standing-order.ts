import { dec, type Figure } from '@/lib/decimal'
import type { Frequency } from '@/money/quotes/records'
import type { OldRepeatTask, RepeatTask } from './records'

/** An order that goes on without the user: it repeats, or waits for its price. */
export interface StandingOrder {
  /** Empty when the platform gave none; nothing can be done with such an order. */
  id: string
  type: string
  isSale: boolean
  coin: string
  /** What is paid each time. */
  amount: Figure
  unit: string
  frequency: Frequency
  /** What one coin shall cost, in `priceUnit`; for an order that waits. */
  price?: Figure
  priceUnit: string
  waitsForPrice: boolean
  isPaused: boolean
  /** What it has paid so far. */
  spent: Figure
  /** A part of what is paid once has been paid. */
  isUnderWay: boolean
}

export function readOrder(task: Partial<RepeatTask> & OldRepeatTask): StandingOrder {
  const { baseCoin = '', targetCoin = '' } = task
  const isSale = String(task.side).toLowerCase() === 'sell'
  const frequency = task.rept || task.frequency || task.freq || 'no'
  const spent = task.executedAmount ?? task.filledAmount
  return {
    id: String(task.taskId || task.id || task.orderId || task.taskNo || ''),
    type: task.type ?? '',
    isSale,
    coin: baseCoin,
    amount: task.amount,
    unit: isSale ? baseCoin : targetCoin,
    frequency,
    price: task.price,
    priceUnit: targetCoin,
    waitsForPrice: task.type === 'fixprice',
    isPaused: String(task.enabled) !== '0',
    spent,
    isUnderWay: frequency === 'no' && dec.isPositive(spent),
  }
}
