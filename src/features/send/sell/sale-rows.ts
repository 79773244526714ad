import { t } from '@/i18n'
import { moneyText } from '@/lib/currencies'
import type { SummaryLine } from '@/ui/rows/SummaryRows.vue'
import type { Sale } from './sale'

/** What is sold, and who gets what it brings. */
export const rowsOf = ({ pay, paid, payee: { name, account, network } }: Sale): SummaryLine[] => [
  { label: t('Sell.youSell'), value: moneyText(pay, paid) },
  { label: t('Sell.ReceiveFundsIn'), value: [name, account, network].filter(Boolean).join(', ') },
]
