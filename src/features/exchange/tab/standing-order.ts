import { dec, type Figure } from '@/lib/decimal'
import type { Frequency } from '@/money/quotes/records'
import { readDigits, turnPrice } from '../choices/target-price'
import type { RepeatTask } from './records'

/** An order that goes on without the user: it repeats, or waits for its price. */
export interface StandingOrder {
  /** Empty when the platform gave none; nothing can be done with such an order. */
  id: string
  type: string
  /** Dollars come for it; whatever else comes is bought. */
  isSale: boolean
  coin: string
  /** The other currency: what pays for the coin, or comes for it. */
  money: string
  /** What is paid each time. */
  amount: Figure
  unit: string
  frequency: Frequency
  /** What one coin shall cost in the other currency, for an order that waits. */
  price?: Figure
  waitsForPrice: boolean
  isPaused: boolean
  /** What it has paid so far. */
  spent: Figure
  /** A part of what is paid once has been paid. */
  isUnderWay: boolean
}

/** Either of the two can be the pair's base, so what is paid and what comes says whether something is bought or sold. */
export function readOrder(task: RepeatTask): StandingOrder {
  const { taskId: id, type, baseCoin, targetCoin, amount, price, executedAmount } = task
  const frequency = task.rept || 'no'
  const paysBase = task.side.toLowerCase() === 'sell'
  const [paid, received] = paysBase ? [baseCoin, targetCoin] : [targetCoin, baseCoin]
  const isSale = received === 'USD'
  const [coin, money] = isSale ? [paid, received] : [received, paid]
  return {
    id,
    type,
    isSale,
    coin,
    money,
    amount,
    unit: paid,
    frequency,
    price: coin === baseCoin ? price : turnPrice(price, readDigits),
    waitsForPrice: type === 'fixprice',
    isPaused: task.enabled !== 0,
    spent: executedAmount,
    isUnderWay: frequency === 'no' && dec.isPositive(executedAmount),
  }
}
