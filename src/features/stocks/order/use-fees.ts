import { computed, ref, watch } from 'vue'
import { $api } from '@/api'
import { useLoaded } from '@/kit/loaded'
import { dec, type Figure } from '@/lib/decimal'
import { debounce } from '@/lib/timing'
import { useStock } from '@/market/stocks/stock'
import { type Entry, priceOf } from './checks'

/** The user is still typing. */
const delay = 500

/** What the platform says that buying exactly the entered number of shares would be charged. */
export function useFees(entry: Entry, last: () => Figure) {
  const stock = useStock()
  /** Market orders of one size are charged about the same while the price moves. */
  const order = computed(() => {
    const { market, code: symbol } = stock
    const isCharged = entry.side === 'BUY' && !entry.byAmount && dec.isPositive(entry.amount)
    if (!isCharged || (market !== 'US' && market !== 'HK')) return undefined
    return { market, symbol, quantity: entry.amount, limit: entry.isLimit ? entry.price : '' } as const
  })
  const asked = ref(order.value)
  watch(
    order,
    debounce(() => (asked.value = order.value), delay),
  )
  const price = () => priceOf(entry, { last: last() })
  const fees = useLoaded(
    ({ market, symbol, quantity }, options) => $api.orderHandFee({ market, symbol, quantity, price: price() }, options),
    { of: () => (price() ? asked.value : undefined) },
  )

  return computed(() => {
    if (JSON.stringify(asked.value) !== JSON.stringify(order.value)) return undefined
    const { stockUsFeeDTO, stockHkFeeDTO } = fees.answer.value ?? {}
    const { stockAmount: _, ...told } = (order.value?.market === 'US' ? stockUsFeeDTO : stockHkFeeDTO) ?? {}
    const charged = Object.values(told).filter(dec.isPositive)
    return charged.length ? dec.sum(charged) : undefined
  })
}
