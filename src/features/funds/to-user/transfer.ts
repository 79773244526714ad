import { t, type TextKey } from '@/i18n'
import { dec, type Figure } from '@/lib/decimal'
import { nameUser } from '@/money/payees/find-user'
import { payeeText } from '@/money/payees/payee-name'
import type { Payee } from '@/money/payees/records'
import type { SummaryLine } from '@/ui/rows/SummaryRows.vue'
import type { InternalTransferRequest } from './records'

export interface TransferForm {
  amount: string
  remark: string
}

interface Means {
  available: Figure
  most: Figure
}

/** The key of what is wrong with the amount; nothing while it can be sent, or is still empty. */
export function findProblem({ amount }: TransferForm, { available, most }: Means): TextKey | undefined {
  if (!amount) return undefined
  if (!dec.isPositive(amount)) return 'nt.pleaseEnterCorrectWithdrawAmount'
  if (dec.compare(amount, available) === 1) return 'order.notEnough'
  if (dec.compare(amount, most) === 1) return 'order.aboveLimit'
  return undefined
}

/** Nothing while a balance or the amount is unknown or wrong. */
export function createTransfer(
  payee: Payee,
  symbol: string,
  form: TransferForm,
  means: Means,
): InternalTransferRequest | undefined {
  const amount = dec.plain(form.amount)
  if (!amount || !dec.isPositive(amount) || !dec.isAtLeast(means.most, amount)) return undefined
  const { email, frontUid } = nameUser(payee.entry)
  return {
    token: email ?? '',
    destinationFrontUid: frontUid ?? '',
    amount,
    memo: form.remark,
    symbol,
    withdrawType: 3,
    network: null,
    address: null,
    fee: 0,
  }
}

/** Who gets it and from where, beside the amount. */
export const rowsOf = ({ memo }: InternalTransferRequest, payee: Payee | undefined): SummaryLine[] => [
  { label: t('ct.payee'), value: payee && payeeText(payee) },
  { label: t('ct.fromAccount'), value: t('bDetails.FUNDS') },
  ...(memo ? [{ label: t('nt.transferMessage'), value: memo }] : []),
]
