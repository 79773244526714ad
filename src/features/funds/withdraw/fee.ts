import { computed, onScopeDispose, shallowRef, watch } from 'vue'
import { $api, type Sends } from '@/api'
import { onPageShow } from '@/host/page'
import { useLatest } from '@/kit/latest'
import { showRefusal } from '@/kit/refusal'
import { dec, type Figure } from '@/lib/decimal'
import { forThisLogin } from '@/store/session'
import type { WithdrawLimit } from './records'

type FeeRequest = Sends<'getWithdrawFee'>

const pause = 500

/**
 * What a withdrawal costs. The fee belongs to exactly what is wished: with any change it is gone at once, and an answer
 * to an earlier question counts for nothing. `wish` gives nothing while the form is incomplete.
 */
export function useFee(wish: () => FeeRequest | undefined) {
  const answered = shallowRef<{ about: string; fee: Figure }>()
  const latest = useLatest()
  const textOf = () => JSON.stringify(wish() ?? '')
  let timer: ReturnType<typeof setTimeout> | undefined
  onScopeDispose(() => clearTimeout(timer))

  /** Asks at once. True when the fee is known for what is still wished. */
  async function ask(): Promise<boolean> {
    clearTimeout(timer)
    const [wanted, about] = [wish(), textOf()]
    if (!wanted) return false
    const reply = (await latest(forThisLogin($api.getWithdrawFee(wanted))))?.answer
    if (!reply || about !== textOf()) return false
    if (reply.code === 200) answered.value = { about, fee: reply.result }
    else showRefusal(reply)
    return reply.code === 200
  }

  watch(textOf, () => {
    clearTimeout(timer)
    if (wish()) timer = setTimeout(ask, pause)
  })

  return {
    fee: computed(() => (answered.value?.about === textOf() ? dec.plain(answered.value.fee) : undefined)),
    ask,
  }
}

interface Terms extends Partial<WithdrawLimit> {
  network: string
  decimals?: number
  /** What most withdrawals cost, to be seen before there is an address and an amount. */
  usualFee?: Figure
}

/** The platform's conditions for a coin on a network, whatever the address and the amount. */
export function useTerms(symbol: string, network: () => string) {
  const terms = shallowRef<Terms>()
  const latest = useLatest()

  async function load(): Promise<void> {
    const wanted = network()
    if (!symbol || !wanted) return
    const any = { withdrawType: 2, symbol, network: wanted, address: 1, amount: 1 } as const
    const asked = Promise.all([
      $api.getWithdrawLimit({ symbol, withdrawType: 2 }),
      $api.getWithdrawFee(any),
      $api.getWithDrawPrecision(any),
    ])
    const [limit, fee, decimals] = (await latest(forThisLogin(asked)))?.answer ?? []
    terms.value = {
      ...(terms.value?.network === wanted && terms.value),
      network: wanted,
      ...(limit?.code === 200 && limit.result),
      ...(fee?.code === 200 && { usualFee: fee.result }),
      ...(decimals?.code === 200 && { decimals: Number(decimals.result) }),
    }
  }
  watch(network, load)
  onPageShow(load)

  return computed(() => (terms.value?.network === network() ? terms.value : undefined))
}
