import { $api } from '@/api'
import { useLoaded } from '@/kit/loaded'

/** How the user stands on the market, asked anew whenever the page shows. What is unknown bars nothing and allows nothing. */
export function useTrader() {
  const record = useLoaded((_, options) => $api.c2cuserInfo({}, options), {
    // An application is being looked at.
    every: trader => trader?.shopStatus === 0 && 3000,
  })
  return { ...record, info: record.answer }
}
