import { removeInvisible, shortenAddress } from '@/lib/texts'
import type { AddressBookChange, AddressBookEntry } from './records'

/** An entry of either book. */
export interface Saved {
  /** As the platform gave it. */
  id: string | number
  /** What the user calls it; may be empty. */
  name: string
  /** The name, or what stands in for it. */
  title: string
}

export interface BookAddress extends Saved {
  /** In milliseconds; some of the platform's servers write seconds. */
  savedAt: number
  address: string
  network: string
  /** The coin for which it was saved; nothing where it serves all. */
  symbol?: string
  memo: string
  isGeneral: boolean
}

export interface BookPayee extends Saved {
  /** By which the payee is found. */
  account: string
  email: string
  uid: string
  picture: string
}

export function readAddress({ id, ctime, withdrawCryptoDTO: saved }: AddressBookEntry): BookAddress {
  // What was saved before may hold what nobody saw.
  const [name, address] = [saved?.addressName ?? '', removeInvisible(saved?.address ?? '')]
  return {
    id,
    savedAt: ctime < 1e12 ? ctime * 1000 : ctime,
    name,
    title: name || shortenAddress(address),
    address,
    network: saved?.network ?? '',
    symbol: saved?.symbol ?? undefined,
    memo: removeInvisible(saved?.memo || saved?.tag || ''),
    isGeneral: Boolean(saved?.general || saved?.isGeneral),
  }
}

export function readPayee({ id, withdrawInsideAccountDTO: saved }: AddressBookEntry): BookPayee {
  const [name, email, uid] = [saved?.addressName ?? '', saved?.token ?? '', saved?.frontUid ?? '']
  const account = email || uid
  return { id, name, title: name || account, account, email, uid, picture: saved?.userAvatar ?? '' }
}

export function findByName<Entry extends Saved>(entries: Entry[], search: string): Entry[] {
  const wanted = search.toLowerCase()
  return entries.filter(({ name }) => name.toLowerCase().includes(wanted))
}

/** What is left out of an entry stays as it is saved, such as its memo. */
export function renameAddress(entry: BookAddress, name: string): AddressBookChange {
  const { id, address, network, symbol, isGeneral } = entry
  const renamed = { address, addressName: name, network, symbol, general: isGeneral, idStr: id }
  return { symbol, type: 2, infoExtra: JSON.stringify([renamed]) }
}

export function renamePayee({ id, uid, email }: BookPayee, name: string): AddressBookChange {
  const renamed = { addressName: name, idStr: id, emailUid: uid || undefined, token: email || undefined }
  return { type: 3, infoExtra: JSON.stringify([renamed]) }
}
