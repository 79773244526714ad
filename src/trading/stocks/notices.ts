import { t } from '@/i18n'
import { causeOf, type Refusal, refusalText } from '@/kit/refusal'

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

/** Nothing was sold, and the user reads why. A mere note leaves open whether the order was taken all the same. */
export function noticeOfRefusal(refusal: Refusal): Notice {
  const cause = causeOf(refusal, 'shares')
  const text = refusalText(refusal, t('order.refused'), 'shares')
  // Open orders keep the shares that are missing, or hold this one.
  if (cause === 'notice' || cause === 'note') return { title: t('Register.Popup.title'), text, leadsTo: 'open' }
  return {
    title: t('stocks.nothingSold'),
    tone: 'warn',
    text: cause === 'tooSmall' ? t('nc.cta2.partialCloseFailedSMALL') : text,
  }
}
