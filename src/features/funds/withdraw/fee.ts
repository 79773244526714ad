import { computed, onScopeDispose, shallowRef, watch } from 'vue'
import { $api, type Sends } from '@/api'
import { useLatest } from '@/kit/latest'
import { useLoaded } from '@/kit/loaded'
import { showRefusal } from '@/kit/refusal'
import { dec, type Figure } from '@/lib/decimal'
import { forThisLogin } from '@/store/session'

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

/** The platform's conditions for a coin on a network, whatever the address and the amount. */
export function useTerms(symbol: string, network: () => string) {
  const of = () => (symbol && network() ? { symbol, network: network(), withdrawType: 2 as const } : undefined)
  const any = { address: 1, amount: 1 } as const
  const limit = useLoaded(
    ({ symbol, withdrawType }, options) => $api.getWithdrawLimit({ symbol, withdrawType }, options),
    {
      of,
    },
  )
  const fee = useLoaded((wanted, options) => $api.getWithdrawFee({ ...wanted, ...any }, options), { of })
  const decimals = useLoaded((wanted, options) => $api.getWithDrawPrecision({ ...wanted, ...any }, options), { of })

  return computed(() => ({
    ...limit.answer.value,
    /** What most withdrawals cost, to be seen before there is an address and an amount. */
    usualFee: fee.answer.value,
    decimals: decimals.answer.value === undefined ? undefined : Number(decimals.answer.value),
  }))
}
