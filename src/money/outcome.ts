import { t } from '@/i18n'
import type { DetailLine } from '@/ui/rows/DetailRows.vue'
import { flowStatus } from './bank/flows/records'
import { bankStatus } from './bank/transfer-records'
import { exchangeStatus } from './quotes/records'
import { olderStatus, recordStatus } from './records/records'

export type Outcome = 'waiting' | 'done' | 'failed'

const { posted, accepted, rejected } = bankStatus

/** What the platform's numbers and words say about the money. Any other, and none, leaves it on its way. */
const endings = {
  /** The funding account's statement. */
  movement: { [recordStatus.done]: 'done', [recordStatus.refused]: 'failed' },
  /** The older lists, in which what was simply booked has no status. */
  older: { [olderStatus.done]: 'done', [olderStatus.cancelled]: 'failed', [olderStatus.ended]: 'failed', '': 'done' },
  bankFlow: { [flowStatus.done]: 'done', [flowStatus.failed]: 'failed', [flowStatus.cancelled]: 'failed' },
  /** What the bank answers to a payment to another user. */
  payment: { [accepted]: 'done', [posted]: 'done', [rejected]: 'failed' },
  /** Between own accounts it may say nothing about what it has booked at once. */
  ownTransfer: { [posted]: 'done', [rejected]: 'failed', '': 'done' },
  /** Coins against money of a bank account: taken is not yet exchanged. */
  bankExchange: { [posted]: 'done', [rejected]: 'failed' },
  /** An order at a quote. */
  exchange: { [exchangeStatus.filled]: 'done' },
} satisfies Record<string, Record<string, Outcome>>

export type RecordKind = keyof typeof endings

/** Whether money has arrived, is on its way or has stayed where it was. Numbers may come as texts. */
export function outcomeOf(kind: RecordKind, status: unknown): Outcome {
  const known: Record<string, Outcome | undefined> = endings[kind]
  return known[String(status ?? '')] ?? 'waiting'
}

/** What a payment costs and brings, in words that fit how it stands. What failed costs nothing and brings nothing. */
export function arrivalLines(outcome: Outcome, fee: DetailLine, received: string | undefined): DetailLine[] {
  if (outcome === 'failed') return []
  return [fee, { label: t(outcome === 'done' ? 'ct.receivedAmount' : 'outcome.willReceive'), value: received }]
}

/** The sentence under a failure: money that was to leave is back. */
export const backText = (outcome: Outcome | undefined, came: boolean): string | undefined =>
  outcome === 'failed' && !came ? t('outcome.isBack') : undefined
