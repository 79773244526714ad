import { onScopeDispose, ref, watch } from 'vue'
import { $api } from '@/api'
import { useLatest } from '@/kit/latest'
import { dec, type Figure } from '@/lib/decimal'
import { useStock } from '@/market/stocks/stock'
import { type Entry, priceOf } from './checks'

const delay = 500

/** Whether the platform has said what an order for so much money would be charged: a smaller one is refused then. */
export function useFeesKnown(entry: Entry, last: () => Figure) {
  const stock = useStock()
  const isKnown = ref(false)
  const latest = useLatest()
  let timer: ReturnType<typeof setTimeout> | undefined
  onScopeDispose(() => clearTimeout(timer))

  async function ask(): Promise<void> {
    const price = priceOf(entry, { last: last() })
    const { code: symbol, market } = stock
    if (!price || (market !== 'US' && market !== 'HK')) return
    const reply = await latest($api.orderHandFee({ market, symbol, price }, { isQuiet: true }))
    const fees = reply?.answer?.code === 200 ? reply.answer.result : undefined
    const record = market === 'US' ? fees?.stockUsFeeDTO : fees?.stockHkFeeDTO
    if (reply) isKnown.value = Object.values(record ?? {}).some(dec.isPositive)
  }

  watch(
    () => [stock.market, stock.code, entry.side, entry.byAmount],
    () => (isKnown.value = false),
  )
  watch(
    () => (entry.byAmount && dec.isPositive(entry.amount) ? [stock.code, entry.amount, entry.price].join() : ''),
    content => {
      clearTimeout(timer)
      if (content) timer = setTimeout(ask, delay)
    },
  )
  return isKnown
}
