import { removeInvisible, shortenAddress } from '@/lib/texts'
import type { Milliseconds } from '@/lib/times'
import type { AddressBookChange, AddressBookEntry } from './records'

/** An entry of either book. */
export interface Saved {
  id: string
  /** What the user calls it; may be empty. */
  name: string
  /** The name, or what stands in for it. */
  title: string
}

export interface BookAddress extends Saved {
  savedAt: Milliseconds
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
  const { addressName, network = '', symbol, general = false, memo, tag = '' } = saved ?? {}
  // What was saved before may hold what nobody saw.
  const address = removeInvisible(saved?.address ?? '')
  const name = addressName || (memo === undefined ? '' : tag)
  return {
    id,
    savedAt: ctime,
    name,
    title: name || shortenAddress(address),
    address,
    network,
    symbol,
    memo: removeInvisible(memo ?? tag),
    isGeneral: general,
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
