import { $api } from '@/api'
import { useLoaded } from '@/kit/loaded'

/** The coins that users trade with each other, and what one offer and one order may be. Visitors may look too. */
export const useSupportedCoins = () =>
  useLoaded((_, options) => $api.c2csupportCoin({}, options), { visitors: true, lifetime: Number.POSITIVE_INFINITY })
