import { watch } from 'vue'
import { $api } from '@/api'
import { onPullDown } from '@/host/page'
import { useCatchUp } from '@/kit/catch-up'
import { readPage, usePagedList } from '@/kit/paged-list'
import { onPositionsChange } from '../positions/changes'
import type { ContractOrder } from '../records'
import { forThisLogin, useSession } from '@/store/session'

/** The user's past orders for contracts, or the open ones; of one contract or of all. */
export function useOrders(
  operation: () => 'delegatingOrder' | 'historyOrder',
  contractId: () => number | string | undefined,
) {
  const session = useSession()
  const list = usePagedList<ContractOrder>(
    async (pageNum, isQuiet) => {
      if (!session.isLogin) return { rows: [], hasNext: false }
      const query = { pageNum, pageSize: 20, contractSymbolId: contractId() }
      return readPage(await forThisLogin($api[operation()](query, { isQuiet })), isQuiet)
    },
    ({ id }) => id,
  )
  watch([() => session.isLogin, operation, contractId], list.restart, { immediate: true })
  // An order that is filled changes a position.
  onPositionsChange(list.renew)
  useCatchUp(list.renew)
  onPullDown(list.renew)
  return list
}
