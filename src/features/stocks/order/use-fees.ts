import { computed } from 'vue'
import { $api } from '@/api'
import { useLoaded } from '@/kit/loaded'
import { dec, type Figure } from '@/lib/decimal'
import { useStock } from '@/market/stocks/stock'
import { type Entry, priceOf } from './checks'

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
  const price = () => priceOf(entry, { last: last() })
  const fees = useLoaded(
    ({ market, symbol, quantity }, options) => $api.orderHandFee({ market, symbol, quantity, price: price() }, options),
    { of: () => (price() ? order.value : undefined), after: 500 },
  )

  return computed(() => {
    const { stockUsFeeDTO, stockHkFeeDTO } = fees.answer.value ?? {}
    const { stockAmount: _, ...told } = (order.value?.market === 'US' ? stockUsFeeDTO : stockHkFeeDTO) ?? {}
    const charged = Object.values(told).filter(dec.isPositive)
    return charged.length ? dec.sum(charged) : undefined
  })
}
