import { computed, onScopeDispose, ref, shallowRef, watch } from 'vue'
import { $api } from '@/api'
import { useLatest } from '@/kit/latest'
import { dec, type Figure } from '@/lib/decimal'
import { useStock } from '@/market/stocks/stock'
import { type Entry, priceOf } from './checks'

const delay = 500

/** What the platform says that the entered order would be charged. */
export function useFees(entry: Entry, last: () => Figure) {
  const stock = useStock()
  const isKnown = ref(false)
  const told = shallowRef<{ order: string; total?: string }>()
  const latest = useLatest()
  let timer: ReturnType<typeof setTimeout> | undefined
  onScopeDispose(() => clearTimeout(timer))

  /** Market orders of one size are charged about the same while the price moves. */
  const order = computed(() =>
    dec.isPositive(entry.amount) ? [stock.market, stock.code, entry.byAmount, entry.amount, entry.price].join() : '',
  )

  async function ask(): Promise<void> {
    const price = priceOf(entry, { last: last() })
    const { code: symbol, market } = stock
    if (!price || (market !== 'US' && market !== 'HK')) return
    const asked = order.value
    const size = entry.byAmount ? {} : { quantity: dec.plain(entry.amount) }
    const reply = await latest($api.orderHandFee({ market, symbol, price, ...size }, { isQuiet: true }))
    if (!reply) return
    const result = reply.answer?.code === 200 ? reply.answer.result : undefined
    const { stockAmount, ...fees } = (market === 'US' ? result?.stockUsFeeDTO : result?.stockHkFeeDTO) ?? {}
    const charged = Object.values(fees).filter(dec.isPositive)
    isKnown.value = charged.length > 0 || dec.isPositive(stockAmount)
    told.value = { order: asked, total: charged.length ? dec.sum(charged) : undefined }
  }

  watch(
    () => [stock.market, stock.code, entry.side, entry.byAmount],
    () => (isKnown.value = false),
  )
  watch(order, content => {
    clearTimeout(timer)
    if (content) timer = setTimeout(ask, delay)
  })

  return {
    /** An amount that doesn't reach for one trading unit and its fees is refused then. */
    isKnown,
    /** All fees of buying exactly this number of shares. */
    total: computed(() => {
      const isTold = entry.side === 'BUY' && !entry.byAmount && told.value?.order === order.value
      return isTold ? told.value?.total : undefined
    }),
  }
}
