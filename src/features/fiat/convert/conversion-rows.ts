import { t } from '@/i18n'
import { amountText } from '@/lib/amounts'
import type { SummaryLine } from '@/ui/rows/SummaryRows.vue'
import type { Conversion } from './conversion'

export const rowsOf = ({ pay, paid, accountName }: Conversion): SummaryLine[] => [
  { label: t('convert.youPay'), value: `${amountText(paid)} ${pay}` },
  { label: t('convert.account'), value: accountName },
]
