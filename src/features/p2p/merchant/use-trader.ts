import { $api, type RequestOptions } from '@/api'
import { useLoaded } from '@/kit/loaded'
import type { C2CUserInfo } from '../records'

/** An application is being looked at. */
const isUnderReview = ({ shopStatus = -1 }: C2CUserInfo): number | false => shopStatus === 0 && 3000

/** How the user stands on the market, asked anew whenever the page shows. What is unknown bars nothing and allows nothing. */
export function useTrader(every = isUnderReview) {
  const record = useLoaded((_: true, options: RequestOptions) => $api.c2cuserInfo({}, options), { every })
  return { ...record, info: record.answer }
}
