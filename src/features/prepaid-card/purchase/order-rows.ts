import { t } from '@/i18n'
import type { SummaryLine } from '@/ui/rows/SummaryRows.vue'
import type { OpenOrder } from '../orders'

/** By it the support finds a payment that went astray. */
export const numberRows = ({ orderNo }: OpenOrder): SummaryLine[] =>
  orderNo ? [{ label: t('prepaidCard.wfOrderNo'), value: orderNo }] : []
