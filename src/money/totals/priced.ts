import { type MaybeRefOrGetter, toValue } from 'vue'
import type { ApiResponse, RequestOptions } from '@/api'
import { useLoaded } from '@/kit/loaded'

/** Prices move all the time, so figures in a currency follow them, and say nothing once they are minutes old. */
export const freshness = { every: 10_000, holds: 5 * 60_000 }

/**
 * What the platform answers in a currency; it is asked anew for another one, and every ten seconds. It is known only while
 * that currency is on screen and the user who asked is signed in.
 */
export function usePriced<Result>(
  coin: MaybeRefOrGetter<string>,
  ask: (coin: string, options: RequestOptions) => Promise<ApiResponse<Result> | undefined>,
) {
  const { answer, ...loaded } = useLoaded(ask, { of: () => toValue(coin), ...freshness })
  return { ...loaded, value: answer }
}
