import type { PagedResult } from '@/api'
import type { Milliseconds } from '@/lib/times'

/**
 * An address on a blockchain, as the platform keeps it in the user's address book.
 * @told
 */
export interface SavedAddress {
  address: string
  addressName?: string
  /** As the platform names it. */
  network: string
  symbol?: string
  /** Usable for every coin. @also isGeneral */
  general?: boolean
  /** Tells the receiver's platform whose the coins are. */
  memo?: string
  /** The same where an entry has no memo; beside one, what the user calls the address. */
  tag?: string
}

/**
 * Another user of the app: saved by e-mail, by user id, or both.
 * @told
 */
export interface SavedPayee {
  token?: string
  frontUid?: string
  addressName?: string
  userAvatar?: string
}

export interface AddressBookEntry {
  id: string
  /** 2 an address, 3 a payee; each has its own record. */
  type: number
  ctime: Milliseconds
  /** @told */
  withdrawCryptoDTO?: SavedAddress
  /** @told */
  withdrawInsideAccountDTO?: SavedPayee
}

/** New entries, or one with `idStr` that gets another name: what is left out of it stays. */
export interface AddressBookChange {
  /** The coin of the addresses. */
  symbol?: string
  type: 2 | 3
  /** The entries, as JSON. */
  infoExtra: string
}

interface AddressBookSearch {
  pageNum: number
  pageSize: number
  /** 2 addresses, 3 payees or, with a network, the addresses of that; 1 whatever was saved last. */
  searchType: 1 | 2 | 3
  symbol?: string
  network?: string
}

declare module '@/api/operations' {
  interface Operations {
    searchUserWithdrawAccountPaged: { sends: AddressBookSearch; gives: PagedResult<AddressBookEntry> }
    /** It takes a check of who the user is. */
    addOrUpdateUserWithdrawAccount: { sends: AddressBookChange; gives: null }
    deleteUserWithdrawAccount: { sends: { id: string }; gives: null }
  }
}
