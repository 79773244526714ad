import { $api } from '@/api'
import { useLoaded } from '@/kit/loaded'
import type { C2CUserInfo } from '../records'

/** An application is being looked at. */
const isUnderReview = (info: C2CUserInfo): number | false => info.shopStatus === 0 && 3000

/** How the user stands on the market, asked anew whenever the page shows. What is unknown bars nothing and allows nothing. */
export function useTrader(every = isUnderReview) {
  const record = useLoaded(() => $api.c2cuserInfo({}, { isQuiet: true }), { every })
  return { ...record, info: record.answer }
}
