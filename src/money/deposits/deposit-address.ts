import { computed, type MaybeRefOrGetter, shallowRef, toValue, watch } from 'vue'
import { $api } from '@/api'
import { onNetworkBack } from '@/kit/catch-up'
import { useLatest } from '@/kit/latest'
import { refusalText } from '@/kit/refusal'
import { forThisLogin } from '@/store/session'
import type { DepositAddress } from './records'

interface Found {
  symbol: string
  network: string
  address?: DepositAddress
  /** Why there is none; empty when no answer came. */
  problem?: string
}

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
  const found = shallowRef<Found>()
  const owner = receiver ? ({ uid: receiver, cuid: receiver, isReceive: 1 } as const) : {}
  const latest = useLatest()
  const wanted = () => ({ symbol: toValue(coin), network: toValue(network) })
  const current = computed(() => {
    const { symbol, network } = wanted()
    return found.value?.symbol === symbol && found.value.network === network ? found.value : undefined
  })

  async function load(): Promise<void> {
    const place = wanted()
    found.value = undefined
    if (!place.symbol || !place.network) return
    const reply = await latest(forThisLogin($api.getWalletAddress({ ...place, ...owner }, { isQuiet: true })))
    if (!reply) return
    const { answer } = reply
    const address = answer?.code === 200 && answer.result?.address ? answer.result : undefined
    const problem = address ? undefined : answer && answer.code !== 200 ? refusalText(answer) : ''
    found.value = { ...place, address, problem }
  }
  watch([() => toValue(coin), () => toValue(network)], load, { immediate: true })
  onNetworkBack(() => current.value?.problem !== undefined && load())

  return {
    address: computed(() => current.value?.address),
    problem: computed(() => current.value?.problem),
    load,
  }
}
