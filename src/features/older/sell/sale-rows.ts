import { t } from '@/i18n'
import { moneyText } from '@/lib/currencies'
import { dec } from '@/lib/decimal'
import type { SummaryLine } from '@/ui/rows/SummaryRows.vue'
import type { Sale } from './sale'

/** What is sold, what the network takes of what it brings, and who gets the rest. */
export const rowsOf = ({
  pay,
  paid,
  receive,
  received,
  fee,
  payee: { name, account, network, memo },
}: Sale): SummaryLine[] => [
  { label: t('Sell.youSell'), value: moneyText(pay, paid) },
  ...(dec.isPositive(fee)
    ? [
        { label: t('Sell.brings'), value: moneyText(receive, received) },
        { label: t('Sell.networkFee'), value: moneyText(receive, fee) },
      ]
    : []),
  { label: t('Sell.ReceiveFundsIn'), value: [name, account].filter(Boolean).join(', ') },
  ...(network ? [{ label: t('Deposit.Network'), value: network }] : []),
  ...(memo ? [{ label: t('Send.Memo'), value: memo }] : []),
]
