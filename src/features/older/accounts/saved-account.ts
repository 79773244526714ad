import { computed } from 'vue'
import {
  type AddressBookChange,
  type AddressBookEntry,
  askEntry,
  type EntryKey,
  readAddress,
  readPayee,
} from '@/features/funds'
import { changesIn } from '@/kit/choice'
import { handOver } from '@/kit/hand-over'
import { useLoaded } from '@/kit/loaded'
import type { Network } from '@/money/networks/records'
import { findAddressProblem } from '@/money/payees/address'
import { nameUser } from '@/money/payees/find-user'

/** Somebody to send coins to, from the user's address book: an address on a blockchain, or another user. */
export interface SavedAccount {
  /** Nothing for a new one. */
  id?: string
  kind: 'address' | 'user'
  /** What the user calls it. */
  name: string
  /** The address, or the other user's e-mail or id. */
  account: string
  symbol: string
  network: string
  memo: string
  /** An address for every coin of its network. */
  isGeneral: boolean
}

declare module '@/kit/hand-over' {
  interface HandedRecords {
    /** The one to look at or to change; a link can't make one up. */
    savedAccount: EntryKey
  }
}

/** The one that was handed over, as it is saved now. */
export function useSavedAccount() {
  const key = handOver.peek('savedAccount')
  const loading = useLoaded(askEntry, { of: () => key })
  return { key, loading, account: computed(() => loading.answer.value && readAccount(loading.answer.value)) }
}

export const keyOf = ({ id = '', kind }: SavedAccount): EntryKey => ({ id, type: kind === 'user' ? 3 : 2 })

export const blankAccount = (kind: SavedAccount['kind']): SavedAccount => ({
  kind,
  name: '',
  account: '',
  symbol: '',
  network: '',
  memo: '',
  isGeneral: false,
})

/** Older addresses of the app name the kind by a word or a number. */
export function kindOf(type: string | undefined): SavedAccount['kind'] | undefined {
  if (type === 'coin' || type === '2') return 'address'
  return type === 'zelvora' || type === '3' ? 'user' : undefined
}

export function readAccount(entry: AddressBookEntry): SavedAccount {
  if (entry.type === 3) {
    const { id, name, account } = readPayee(entry)
    return { ...blankAccount('user'), id, name, account }
  }
  const { id, name, address: account, symbol = '', network, memo, isGeneral } = readAddress(entry)
  return { id, kind: 'address', name, account, symbol, network, memo, isGeneral }
}

/** An address saved for another coin, or on a network that this one doesn't have, would lose it. */
export const takes = (saved: SavedAccount, coin: string, networks: Pick<Network, 'network'>[] = []): boolean =>
  saved.kind === 'user' ||
  ((saved.isGeneral || saved.symbol === coin) && networks.some(({ network }) => network === saved.network))

export function findAccounts(accounts: SavedAccount[], search: string): SavedAccount[] {
  const wanted = search.toLowerCase()
  return accounts.filter(({ name, account, network }) =>
    [name, account, network].join('\n').toLowerCase().includes(wanted),
  )
}

/** Nothing while it is still empty, or right. */
export const findProblem = ({ kind, account, network }: SavedAccount): string | undefined =>
  kind === 'address' && account && network ? findAddressProblem(account, network) : undefined

export const isComplete = (saved: SavedAccount): boolean =>
  Boolean(saved.account && (saved.kind === 'user' || (saved.symbol && saved.network))) && !findProblem(saved)

/**
 * What the user has changed of the account that they saw, over what is saved by now. Coin, network, address and memo belong
 * together: none of them goes with another's.
 */
export function withChanges(form: SavedAccount, seen: SavedAccount, saved: SavedAccount): SavedAccount {
  const changes = changesIn(form, seen)
  const leadsElsewhere = (['account', 'symbol', 'network', 'memo'] as const).some(field => field in changes)
  return leadsElsewhere ? { ...form } : { ...saved, ...changes }
}

/** What saves it, with everything that stood there before. */
export function changeOf({
  id,
  kind,
  name,
  account,
  symbol,
  network,
  memo,
  isGeneral,
}: SavedAccount): AddressBookChange {
  const common = { addressName: name, idStr: id }
  if (kind === 'user') {
    const { email, frontUid } = nameUser(account)
    const user = { token: email ?? '', frontUid: frontUid ?? '' }
    return { type: 3, infoExtra: JSON.stringify([{ ...user, ...common }]) }
  }
  const address = { address: account, network, symbol, memo, general: isGeneral }
  return { symbol, type: 2, infoExtra: JSON.stringify([{ ...address, ...common }]) }
}
