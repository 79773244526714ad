import { watch } from 'vue'
import { $api } from '@/api'
import { useCatchUp } from '@/kit/catch-up'
import { readPage, usePagedList } from '@/kit/paged-list'
import { forThisLogin, useSession } from '@/store/session'
import { useContract } from '../contract'

/**
 * The user's open positions, of one contract or of all, told anew when one of them changes. The page holds the channels
 * that say so.
 */
export function usePositions(contractId: () => number | string | undefined = () => undefined) {
  const session = useSession()
  const contract = useContract()
  const list = usePagedList(
    async pageNum => {
      const query = { pageNum, pageSize: 20, contractSymbolId: contractId() }
      return readPage(await forThisLogin($api.currentPosition(query)))
    },
    ({ positionId }) => positionId,
  )
  const renew = () => session.isLogin && list.renew()
  watch(() => session.isLogin, renew, { immediate: true })
  watch(() => contract.positions, renew)
  watch(contractId, () => session.isLogin && list.restart())
  useCatchUp(renew)
  return list
}
