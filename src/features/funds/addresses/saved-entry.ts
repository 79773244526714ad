import { $api, type ApiResponse, type RequestOptions, rowsOf } from '@/api'
import type { AddressBookEntry } from './records'

/** By which an entry is found again. */
export type EntryKey = Pick<AddressBookEntry, 'id'> & { type: 2 | 3 }

/** An entry of the address book as it is saved now, or null when it is gone: another phone may have changed it. */
export async function askEntry(
  { id, type }: EntryKey,
  options?: RequestOptions,
): Promise<ApiResponse<AddressBookEntry | null> | undefined> {
  for (let pageNum = 1; ; pageNum++) {
    const reply = await $api.searchUserWithdrawAccountPaged({ pageNum, pageSize: 100, searchType: type }, options)
    if (reply?.code !== 200) return reply && { ...reply, result: null }
    const entry = rowsOf(reply.result).find(row => String(row.id) === String(id))
    if (entry || !reply.result.hasNext) return { ...reply, result: entry ?? null }
  }
}
