import { $api } from '@/api'
import { readPage, usePagedList } from '@/kit/paged-list'
import { onPositionsChange } from '../positions/changes'
import type { ContractOrder } from '../records'

/** The user's past orders for contracts, or the open ones; of one contract or of all. */
export function useOrders(
  operation: () => 'delegatingOrder' | 'historyOrder',
  contractId: () => number | string | undefined,
) {
  const list = usePagedList<ContractOrder>(
    async (pageNum, isQuiet) => {
      const query = { pageNum, pageSize: 20, contractSymbolId: contractId() }
      return readPage(await $api[operation()](query, { isQuiet }), isQuiet)
    },
    ({ id }) => id,
    { of: () => [operation(), contractId()] },
  )
  // An order that is filled changes a position.
  onPositionsChange(list.renew)
  return list
}
