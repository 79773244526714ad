import { computed, type MaybeRefOrGetter, toValue } from 'vue'
import { $api } from '@/api'
import { useLoaded } from '@/kit/loaded'
import { loadProblem } from '@/kit/refusal'

/**
 * Where a coin comes in on a network. Address, memo and smallest amount belong together: what was found for another coin
 * or network is gone at once, and a late answer for it counts for nothing.
 */
export function useDepositAddress(
  coin: MaybeRefOrGetter<string>,
  network: MaybeRefOrGetter<string>,
  /** The user who asked for the money; the one who is signed in when absent. */
  receiver?: string,
) {
  const owner = receiver ? ({ uid: receiver, cuid: receiver, isReceive: 1 } as const) : {}
  const found = useLoaded(
    async (place, options) => {
      const reply = await $api.getWalletAddress({ ...place, ...owner }, options)
      return reply?.code === 200 && !reply.result?.address ? undefined : reply
    },
    {
      of: () => {
        const [symbol, wanted] = [toValue(coin), toValue(network)]
        return symbol && wanted ? { symbol, network: wanted } : undefined
      },
      visitors: Boolean(receiver),
    },
  )
  return { address: found.answer, problem: computed(() => loadProblem(found)), load: found.load }
}
