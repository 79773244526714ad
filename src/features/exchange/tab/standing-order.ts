import { isCurrency } from '@/lib/currencies'
import { dec, type Figure } from '@/lib/decimal'
import type { Frequency } from '@/money/quotes/records'
import { targetDecimals } from '../choices/target-price'
import type { OldRepeatTask, RepeatTask } from './records'

/** An order that goes on without the user: it repeats, or waits for its price. */
export interface StandingOrder {
  /** Empty when the platform gave none; nothing can be done with such an order. */
  id: string
  type: string
  isSale: boolean
  coin: string
  /** The coin that pays for the other one, where neither of them is money. */
  payment?: string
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
  const paysBase = String(task.side).toLowerCase() === 'sell'
  const unit = paysBase ? baseCoin : targetCoin
  // Of two coins either can be the pair's base, but only one is bought.
  const isForCoin = !isCurrency(baseCoin) && !isCurrency(targetCoin)
  const isTurned = isForCoin && paysBase
  const frequency = task.rept || task.frequency || task.freq || 'no'
  const spent = task.executedAmount ?? task.filledAmount
  return {
    id: String(task.taskId || task.id || task.orderId || task.taskNo || ''),
    type: task.type ?? '',
    isSale: paysBase && !isForCoin,
    coin: isTurned ? targetCoin : baseCoin,
    payment: isForCoin ? unit : undefined,
    amount: task.amount,
    unit,
    frequency,
    price: isTurned ? dec.round(dec.div(1, task.price), targetDecimals) : task.price,
    priceUnit: isTurned ? baseCoin : targetCoin,
    waitsForPrice: task.type === 'fixprice',
    isPaused: String(task.enabled) !== '0',
    spent,
    isUnderWay: frequency === 'no' && dec.isPositive(spent),
  }
}
