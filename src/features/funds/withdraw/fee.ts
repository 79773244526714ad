import { computed } from 'vue'
import { $api, type Sends } from '@/api'
import { useLoaded } from '@/kit/loaded'
import { showRefusal } from '@/kit/refusal'
import { dec } from '@/lib/decimal'

type FeeRequest = Sends<'getWithdrawFee'>

/**
 * What a withdrawal costs. The fee belongs to exactly what is wished, and is gone with any change. `wish` gives nothing
 * while the form is incomplete.
 */
export function useFee(wish: () => FeeRequest | undefined) {
  const found = useLoaded((wanted: FeeRequest, options) => $api.getWithdrawFee(wanted, options), {
    of: wish,
    after: 500,
  })
  return {
    fee: computed(() => dec.plain(found.answer.value)),
    load: found.load,
    /** Asks at once. True when the fee is known for what is still wished. */
    async ask(): Promise<boolean> {
      const isKnown = (await found.load()) !== undefined && found.answer.value !== undefined
      if (!isKnown && found.refusal.value) showRefusal(found.refusal.value)
      return isKnown
    },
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
