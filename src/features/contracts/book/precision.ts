import { currentLocale, t } from '@/i18n'
import { dec } from '@/lib/decimal'

/** What merging prices by these steps does, in two sentences. */
export function precisionTips(steps: string[]): string[] {
  const last = steps.at(-1)
  if (!last) return []
  const others = steps.slice(0, -1)
  const values = currentLocale() === 'en' && others.length ? `${others.join(', ')}, or ${last}` : steps.join('、')
  return [t('ct.precisionTip1', { values }), t('ct.precisionTip2', { precision: last, range: dec.div(last, 2) })]
}
