import { computed, type MaybeRefOrGetter, toValue } from 'vue'
import { $api, type ApiResponse, type RequestOptions } from '@/api'
import { useLoaded } from '@/kit/loaded'
import { loadProblem } from '@/kit/refusal'
import type { Network } from './records'

/** What a coin is to do: come in, or leave. */
export type Way = 'deposit' | 'withdraw'

export const isClosed = ({ status }: Network): boolean => Number(status) === 2

/** A lone network needs no choosing. */
export const onlyOne = <Row>(rows: readonly Row[]): Row | undefined => (rows.length === 1 ? rows[0] : undefined)

/** The networks of a coin; for the way out only those on which it can leave. */
export async function fetchNetworks(
  symbol: string,
  way: Way,
  options?: RequestOptions,
): Promise<ApiResponse<Network[]> | undefined> {
  const [all, leaving] = await Promise.all([
    $api.getNetwork({ symbol }, options),
    way === 'withdraw' ? $api.getNetworkF({ symbol }, options) : undefined,
  ])
  if (way === 'deposit' || all?.code !== 200) return all && { ...all, result: all.result ?? [] }
  if (leaving?.code !== 200) return leaving && { ...leaving, result: [] }
  // The way out has a smallest amount of its own.
  const ways = [leaving.result ?? []].flat()
  const result = (all.result ?? []).flatMap(network => {
    const way = ways.find(way => way.network === network.network)
    return way ? { ...network, ...way } : []
  })
  return { ...all, result }
}

/** The networks of a coin for a page, also for visitors; unknown until they have arrived. */
export function useNetworks(coin: MaybeRefOrGetter<string>, way: Way) {
  const found = useLoaded((symbol, options) => fetchNetworks(symbol, way, options), {
    of: () => toValue(coin) || undefined,
    visitors: true,
  })
  const networks = found.answer
  return {
    networks,
    open: computed(() => networks.value?.filter(network => !isClosed(network))),
    closed: computed(() => networks.value?.filter(isClosed) ?? []),
    /** Why there are none; empty when no answer came. */
    problem: computed(() => loadProblem(found)),
    load: found.load,
  }
}
