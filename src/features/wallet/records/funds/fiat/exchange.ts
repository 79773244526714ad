/*
 * Reads a fiat exchange record for display: its status text, its outcome and its detail lines.
 * Status and outcome both go through statusOf, so a record without a status counts as done in
 * either. readExchange sorts the two sides into goods and money, and exchangeLines builds its rows
 * on that.
 */
import { t, type TextKey } from '@/i18n'
import { amountText } from '@/lib/amounts'
import { type Figure } from '@/lib/decimal'
import { formatTimestamp } from '@/lib/times'
import { type Outcome, outcomeOf } from '@/money/outcome'
import { olderStatus } from '@/money/records/records'
import type { DetailLine } from '@/ui/rows/DetailRows.vue'
import type { FiatRecord } from './records'

/**
 * A status that isn't listed has no text, so callers of statusKey must expect undefined.
 */
const statuses: Record<number, TextKey | undefined> = {
  [olderStatus.cancelled]: 'nt.cancelled',
  [olderStatus.processing]: 'nt.inProgress',
  [olderStatus.done]: 'ct.completed',
  [olderStatus.ended]: 'nt.ended',
}

/** What was simply booked has none, or 0. */
const statusOf = ({ status }: FiatRecord): number => status || olderStatus.done

export const statusKey = (record: FiatRecord): TextKey | undefined => statuses[statusOf(record)]
export const fiatOutcome = (record: FiatRecord): Outcome => outcomeOf('older', statusOf(record))

/**
 * Drops a leading minus; trim removes the blank that a missing coin would leave at the end.
 */
const sum = (amount: Figure, coin = '') => `${amountText(amount).replace(/^-/, '')} ${coin}`.trim()

/** What was bought or sold, and what was paid or received for it. */
export function readExchange(record: FiatRecord) {
  const bought = { amount: record.buyCoinAmount, coin: record.buyCoin }
  const sold = { amount: record.sellCoinAmount, coin: record.sellCoin }
  // Direction 1, as number or text, makes the sold side the goods. Any other value, even a missing
  // one, reads as a purchase.
  const isSale = Number(record.direction) === 1
  const [goods, money] = isSale ? [sold, bought] : [bought, sold]
  return { isSale, goods, money, goodsText: sum(goods.amount, goods.coin), moneyText: sum(money.amount, money.coin) }
}

/**
 * The price is told in the coin of the money side, and a missing one leaves its line empty.
 */
export function exchangeLines(record: FiatRecord): DetailLine[] {
  const { isSale, goodsText, money, moneyText } = readExchange(record)
  return [
    { label: t(isSale ? 'page.sell' : 'Types.Buy'), value: goodsText },
    { label: t('ct.price'), value: record.price ? sum(record.price, money.coin) : undefined },
    { label: t('ct.totalAmountNew'), value: moneyText },
    { label: t('ct.orderNumber'), value: record.orderId, copy: true },
    { label: t('nt.createTime'), value: formatTimestamp(record.createAt * 1000) },
  ]
}
