import { t } from '@/i18n'
import type { StatementAddress } from '../records'

type Address = Partial<StatementAddress> | undefined

/** As it stands on a letter, line by line; nothing when there is none. */
export function addressLines(address: Address): string {
  const { detailAddress1, detailAddress2, city, postCode, state } = address ?? {}
  return [detailAddress1, detailAddress2, [postCode, city].filter(Boolean).join(' '), state].filter(Boolean).join('\n')
}

/** What a statement can't be sent without. */
export const isComplete = (address: Address): boolean =>
  Boolean(address?.country && address.city && address.state && (address.detailAddress1 || address.detailAddress2))

/** What is missing before the address can be saved. */
export function findMissing(address: StatementAddress): { field: keyof StatementAddress; text: string } | undefined {
  const needed = {
    country: t('bankAddress.countryMissing'),
    city: t('bankAddress.cityMissing'),
    state: t('bankAddress.stateMissing'),
    postCode: t('bankAddress.postCodeMissing'),
  }
  for (const [field, text] of Object.entries(needed) as [keyof typeof needed, string][]) {
    if (!address[field]) return { field, text }
  }
  const hasLine = address.detailAddress1 || address.detailAddress2
  return hasLine ? undefined : { field: 'detailAddress1', text: t('bankAddress.lineMissing') }
}
