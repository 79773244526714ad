import { $api } from '@/api'
import { useLoaded } from '@/kit/loaded'
import type { C2CUserInfo } from '../records'

/** An application is being looked at, or an appeal, or a deposit is on its way back. */
const isUnderReview = ({ shopStatus = -1 }: C2CUserInfo): number | false =>
  shopStatus === 0 ? 3000 : [4, 5, 6].includes(shopStatus) && 30_000

/** How the user stands on the market, asked anew whenever the page shows. What is unknown bars nothing and allows nothing. */
export function useTrader(every = isUnderReview) {
  const record = useLoaded(() => $api.c2cuserInfo({}, { isQuiet: true }), { every })
  return { ...record, info: record.answer }
}
