import { watch } from 'vue'
import { $api } from '@/api'
import { useCatchUp } from '@/kit/catch-up'
import { readPage, usePagedList } from '@/kit/paged-list'
import { forThisLogin, useSession } from '@/store/session'
import { useContract } from '../contract'

/** The user's open positions, told anew when one of them changes. The page holds the channels that say so. */
export function usePositions() {
  const session = useSession()
  const contract = useContract()
  const list = usePagedList(
    async pageNum => readPage(await forThisLogin($api.currentPosition({ pageNum, pageSize: 20 }))),
    ({ positionId }) => positionId,
  )
  const renew = () => session.isLogin && list.renew()
  watch(() => session.isLogin, renew, { immediate: true })
  watch(() => contract.positions, renew)
  useCatchUp(renew)
  return list
}
