import type { PagedResult } from '@/api'

/** An address on a blockchain, as the platform keeps it in the user's address book. Empty texts may come as null. */
export interface SavedAddress {
  address: string
  addressName?: string | null
  /** As the platform names it. */
  network: string
  symbol?: string | null
  /** Usable for every coin; it comes under either name. */
  general?: boolean
  isGeneral?: boolean
  /** Either one tells the receiver's platform whose the coins are. */
  memo?: string | null
  tag?: string | null
}

/** Another user of the app: saved by e-mail, by user id, or both. */
export interface SavedPayee {
  token?: string | null
  frontUid?: string | null
  addressName?: string | null
  userAvatar?: string | null
}

export interface AddressBookEntry {
  id: string | number
  /** 2 an address, 3 a payee; each has its own record. */
  type: number
  ctime: number
  withdrawCryptoDTO?: SavedAddress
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
    deleteUserWithdrawAccount: { sends: { id: string | number }; gives: null }
  }
}
