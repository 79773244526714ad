import { t } from '@/i18n'
import type { StatementAddress } from '../records'

type Address = Partial<StatementAddress> | undefined

/** As it stands on a letter, line by line; nothing when there is none. */
export function addressLines(address: Address): string {
  const { detailAddress1, detailAddress2, city, postCode, state } = address ?? {}
  return [detailAddress1, detailAddress2, [postCode, city].filter(Boolean).join(' '), state].filter(Boolean).join('\n')
}

/** What is missing of it. Statements are sent without a post code; a new address is saved only with one. */
export function findMissing(
  address: Address,
  { takesAnyPostCode = false } = {},
): { field: keyof StatementAddress; text: string } | undefined {
  const needed = {
    country: t('bankAddress.countryMissing'),
    city: t('bankAddress.cityMissing'),
    state: t('bankAddress.stateMissing'),
    ...(!takesAnyPostCode && { postCode: t('bankAddress.postCodeMissing') }),
  }
  for (const [field, text] of Object.entries(needed) as [keyof typeof needed, string][]) {
    if (!address?.[field]) return { field, text }
  }
  const hasLine = address?.detailAddress1 || address?.detailAddress2
  return hasLine ? undefined : { field: 'detailAddress1', text: t('bankAddress.lineMissing') }
}
