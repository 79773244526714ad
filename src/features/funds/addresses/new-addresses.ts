import { t } from '@/i18n'
import { findAddressProblem } from '@/money/payees/address'
import type { Keyed } from './entry-list'
import type { AddressBookChange } from './records'

export interface NewAddress {
  address: string
  memo: string
  name: string
}

export const blankAddress: NewAddress = { address: '', memo: '', name: '' }

/** Exchanges give many users one address, and each a memo of their own. */
const destinationOf = ({ address, memo }: NewAddress): string => JSON.stringify([address.toLowerCase(), memo])

/** What is wrong with each address, in their order. */
export function findAddressProblems(network: string, entries: NewAddress[]): (string | undefined)[] {
  const destinations = entries.map(destinationOf)
  return entries.map((entry, index) => {
    const isRepeated = destinations.indexOf(destinationOf(entry)) < index
    return (
      findAddressProblem(entry.address, network) ??
      (isRepeated ? t('nt.blockchainAddressCannotBeDuplicate') : undefined)
    )
  })
}

/** What saves them. */
export function addAddresses(symbol: string, network: string, entries: Keyed<NewAddress>[]): AddressBookChange {
  const saved = entries.map(({ address, name, memo }) => ({
    address,
    addressName: name,
    network,
    symbol,
    general: false,
    memo: memo || undefined,
  }))
  return { symbol, type: 2, infoExtra: JSON.stringify(saved) }
}
