import { $api } from '@/api'
import { useLoaded } from '@/kit/loaded'

/** How the user stands on the market, asked anew whenever the page shows. What is unknown bars nothing and allows nothing. */
export function useTrader() {
  const record = useLoaded(() => $api.c2cuserInfo({}))
  return { ...record, info: record.answer }
}
