import type { ApiResponse } from '@/api'
import { t } from '@/i18n'

/** What a sheet tells in the place of its form. */
export interface Notice {
  title: string
  text: string
  tone?: 'plain' | 'warn' | 'rise' | 'unknown'
  /** The orders among which the user finds what became of it. */
  leadsTo?: 'open' | 'past'
}

export const unknownSale = (): Notice => ({
  title: t('order.unknown'),
  text: t('stocks.saleUnknown'),
  tone: 'unknown',
  leadsTo: 'open',
})

export const splitNotice = (): Notice => ({
  title: t('ct.autoSplitOrderTitle'),
  text: t('ct.autoSplitOrderDesc1'),
  leadsTo: 'open',
})

const belowFees = 5299
const missingShares = 7777

/** Nothing was sold, and the user reads why. */
export function noticeOfRefusal({ code, msg }: Pick<ApiResponse, 'code' | 'msg'>): Notice {
  const refusal = { title: t('stocks.nothingSold'), tone: 'warn' } as const
  if (code === belowFees) return { ...refusal, text: t('nc.cta2.partialCloseFailedSMALL') }
  return { ...refusal, text: msg || t('order.refused'), leadsTo: code === missingShares ? 'open' : undefined }
}
