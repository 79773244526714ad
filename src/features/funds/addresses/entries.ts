import { toBoolean } from '@/lib/values'
import type { AddressBookChange, AddressBookEntry } from './records'

/** An entry of either book. */
export interface Saved {
  /** As the platform gave it. */
  id: string | number
  /** What the user calls it; may be empty. */
  name: string
}

export interface BookAddress extends Saved {
  savedAt: number
  address: string
  network: string
  /** The coin for which it was saved; nothing where it serves all. */
  symbol?: string
  memo: string
  isGeneral: boolean
}

export interface BookPayee extends Saved {
  email: string
  uid: string
  picture: string
}

export function readAddress({ id, ctime, withdrawCryptoDTO: saved }: AddressBookEntry): BookAddress {
  return {
    id,
    savedAt: ctime,
    name: saved?.addressName ?? '',
    address: saved?.address ?? '',
    network: saved?.network ?? '',
    symbol: saved?.symbol ?? undefined,
    memo: saved?.memo || saved?.tag || '',
    isGeneral: toBoolean(saved?.general, false) || toBoolean(saved?.isGeneral, false),
  }
}

export const readPayee = ({ id, withdrawInsideAccountDTO: saved }: AddressBookEntry): BookPayee => ({
  id,
  name: saved?.addressName ?? '',
  email: saved?.token ?? '',
  uid: saved?.frontUid ?? '',
  picture: saved?.userAvatar ?? '',
})

export function findByName<Entry extends Saved>(entries: Entry[], search: string): Entry[] {
  const wanted = search.trim().toLowerCase()
  return entries.filter(({ name }) => name.toLowerCase().includes(wanted))
}

/** What is left out of an entry stays as it is saved, such as its memo. */
export function renameAddress(entry: BookAddress, name: string): AddressBookChange {
  const { id, address, network, symbol, isGeneral } = entry
  const renamed = { address, addressName: name.trim(), network, symbol, general: isGeneral, idStr: id }
  return { symbol, type: 2, infoExtra: JSON.stringify([renamed]) }
}

export function renamePayee({ id, uid, email }: BookPayee, name: string): AddressBookChange {
  const renamed = { addressName: name.trim(), idStr: id, emailUid: uid || undefined, token: email || undefined }
  return { type: 3, infoExtra: JSON.stringify([renamed]) }
}
