import { computed, ref } from 'vue'
import { $api, rowsOf } from '@/api'
import { usePagedList } from '@/kit/paged-list'
import { findByName, type Saved } from './entries'
import type { AddressBookChange, AddressBookEntry } from './records'

/** One of the user's two address books; who comes back to it sees what was changed meanwhile. */
export function useBook<Entry extends Saved>(
  searchType: AddressBookChange['type'],
  read: (entry: AddressBookEntry) => Entry,
) {
  const search = ref('')
  const list = usePagedList<Entry>(
    async (pageNum, isQuiet) => {
      const query = { pageNum, pageSize: 100, searchType }
      const reply = await $api.searchUserWithdrawAccountPaged(query, { isQuiet })
      return reply?.code === 200 ? { rows: rowsOf(reply.result).map(read), hasNext: reply.result.hasNext } : undefined
    },
    ({ id }) => id,
  )

  return { list, search, found: computed(() => findByName(list.rows.value, search.value)) }
}
