import { t } from '@/i18n'
import { moneyText } from '@/lib/currencies'
import type { OrderSummary } from '@/money/order/unanswered'
import { payeeText } from '@/money/payees/payee-name'
import type { SummaryLine } from '@/ui/rows/SummaryRows.vue'
import type { Payment } from './payment'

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
