import { computed, type MaybeRefOrGetter, ref, shallowRef, toValue, watch } from 'vue'
import { $api } from '@/api'
import { useLatest } from '@/kit/latest'
import { refusalText } from '@/kit/refusal'
import type { Network } from './records'

/** What a coin is to do: come in, or leave. */
export type Way = 'deposit' | 'withdraw'

export const isClosed = ({ status }: Network): boolean => Number(status) === 2

/** The networks of a coin; for the way out only those on which it can leave. Nothing when the platform didn't say. */
export async function fetchNetworks(symbol: string, way: Way): Promise<Network[] | { problem: string } | undefined> {
  const [all, leaving] = await Promise.all([
    $api.getNetwork({ symbol }),
    way === 'withdraw' ? $api.getNetworkF({ symbol }) : undefined,
  ])
  if (!all || (way === 'withdraw' && !leaving)) return undefined
  const refusal = [all, leaving].find(reply => reply && reply.code !== 200)
  if (refusal) return { problem: refusalText(refusal) }
  const networks = all.result ?? []
  if (way === 'deposit') return networks
  // The way out has a smallest amount of its own.
  const ways = [leaving?.result ?? []].flat()
  return networks.flatMap(network => {
    const way = ways.find(way => way.network === network.network)
    return way ? { ...network, ...way } : []
  })
}

/** The networks of a coin for a page; unknown until they have arrived. */
export function useNetworks(coin: MaybeRefOrGetter<string>, way: Way) {
  const networks = shallowRef<Network[]>()
  /** Why there are none; empty when no answer came. */
  const problem = ref<string>()
  const latest = useLatest()

  async function load(): Promise<void> {
    const symbol = toValue(coin)
    problem.value = undefined
    if (!symbol) return
    const reply = await latest(fetchNetworks(symbol, way))
    if (!reply) return
    if (Array.isArray(reply.answer)) networks.value = reply.answer
    else problem.value = reply.answer?.problem ?? ''
  }

  watch(
    () => toValue(coin),
    () => {
      networks.value = undefined
      void load()
    },
    { immediate: true },
  )

  return {
    networks: computed(() => networks.value),
    open: computed(() => networks.value?.filter(network => !isClosed(network))),
    closed: computed(() => networks.value?.filter(isClosed) ?? []),
    problem: computed(() => problem.value),
    load,
  }
}
