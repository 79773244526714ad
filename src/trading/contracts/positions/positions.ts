import { $api } from '@/api'
import { readPage, usePagedList } from '@/kit/paged-list'
import { useAutoClose } from '@/money/coupons/auto-close'
import { onPositionsChange } from './changes'

/**
 * The user's open positions, of one contract or of all, told anew when one of them changes. The page holds the channels
 * that say so.
 */
export function usePositions(contractId: () => number | string | undefined = () => undefined) {
  const list = usePagedList(
    async (pageNum, isQuiet) => {
      const query = { pageNum, pageSize: 20, contractSymbolId: contractId() }
      return readPage(await $api.currentPosition(query, { isQuiet }), isQuiet)
    },
    ({ positionId }) => positionId,
    { of: () => [contractId()], isSteady: true },
  )
  onPositionsChange(list.renew)
  // One that a coupon closes is gone when its time has come, whatever the list still says.
  const { open, timeLeft } = useAutoClose({
    rows: () => list.rows.value,
    closesAt: ({ autoCloseTime }) => autoCloseTime,
    closed: list.renew,
  })
  return { ...list, open, timeLeft }
}
