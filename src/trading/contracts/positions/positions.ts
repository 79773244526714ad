import { watch } from 'vue'
import { $api } from '@/api'
import { onPullDown } from '@/host/page'
import { useCatchUp } from '@/kit/catch-up'
import { readPage, usePagedList } from '@/kit/paged-list'
import { useAutoClose } from '@/money/coupons/auto-close'
import { forThisLogin, useSession } from '@/store/session'
import { onPositionsChange } from './changes'

/**
 * The user's open positions, of one contract or of all, told anew when one of them changes. The page holds the channels
 * that say so.
 */
export function usePositions(contractId: () => number | string | undefined = () => undefined) {
  const session = useSession()
  const list = usePagedList(
    async (pageNum, isQuiet) => {
      if (!session.isLogin) return { rows: [], hasNext: false }
      const query = { pageNum, pageSize: 20, contractSymbolId: contractId() }
      return readPage(await forThisLogin($api.currentPosition(query, { isQuiet })), isQuiet)
    },
    ({ positionId }) => positionId,
    { isSteady: true },
  )
  watch([() => session.isLogin, contractId], list.restart, { immediate: true })
  onPositionsChange(list.renew)
  useCatchUp(list.renew)
  onPullDown(list.renew)
  // One that a coupon closes is gone when its time has come, whatever the list still says.
  const { open, timeLeft } = useAutoClose({
    rows: () => list.rows.value,
    closesAt: ({ autoCloseTime }) => autoCloseTime,
    closed: list.renew,
  })
  return { ...list, open, timeLeft }
}
