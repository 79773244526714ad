import { t } from '@/i18n'
import { moneyText } from '@/lib/currencies'
import type { OrderSummary } from '@/money/order/unanswered'
import type { Outcome } from '@/money/outcome'
import { payeeText } from '@/money/payees/payee-name'
import type { SummaryLine } from '@/ui/rows/SummaryRows.vue'
import { maskName, type Payment } from './payment'

/** Who gets it, where, and what the payer gives for it. */
export const rowsOf = ({ payee, isToBank, receive, pay, paid, source }: Payment): SummaryLine[] => [
  { label: t('fiatBank.bankQx.payee'), value: payeeText(payee) },
  {
    label: t('fiatBank.bankQx.arrivesAt'),
    value: isToBank ? t('fiatBank.bankQx.theirBank', { coin: receive }) : t('fiatBank.bankQx.theirBalance'),
  },
  { label: t('fiatBank.bankQx.payByMe'), value: moneyText(pay, paid) },
  { label: t('fiatBank.bankQx.payAccountLabel'), value: source.name },
]

/** Where the payment stands among the payer's records. */
export const recordsOf = ({ source }: Payment) =>
  ({ name: source.type === 'BANK' ? 'orderHistoryBank' : 'orderHistory' }) as const

export const summaryOf = (payment: Payment): OrderSummary => ({
  rows: [{ label: t('ct.amount'), value: moneyText(payment.receive, payment.received) }, ...rowsOf(payment)],
  records: recordsOf(payment),
})

/** What became of it. How long a payment takes is the matter of the payee's bank, so where none gets it nobody can tell. */
export function resultText({ payment, outcome }: { payment: Payment; outcome: Outcome }): string | undefined {
  if (outcome === 'waiting') return payment.isToBank ? t('fiatBank.bankQxResult.sub.pending') : undefined
  if (outcome === 'failed') return t('fiatBank.bankQxResult.sub.fail')
  const [receiverName, amount] = [maskName(payment.payee.userName), moneyText(payment.receive, payment.received)]
  return t('fiatBank.bankQxResult.successSentence', { receiverName, amount })
}
