import { computed, ref } from 'vue'
import { $api } from '@/api'
import { useLoaded } from '@/kit/loaded'
import { usePair } from '@/money/quotes/pair'
import { pairOf } from '@/money/quotes/request'
import { readLine, unitOf } from './price-line'
import type { PriceLineType } from './records'

/** How the price of a coin went. The line on screen always belongs to the coin and the range that are chosen. */
export function usePriceLine(coin: () => string) {
  const range = ref<PriceLineType>('day')
  const exchange = () => ({ pay: coin(), receive: unitOf(coin()) })
  const pairing = usePair(exchange)
  const loading = useLoaded(
    async ({ wanted, priceLineType }, options) => {
      const match = await pairing.load()
      if (!match && pairing.isTradable.value) return undefined
      // In another dollar the line looks the same.
      const pair = pairOf(match, wanted) ?? match?.matchCoinPars[0]
      if (!pair) return { code: 200, msg: '', result: [] }
      const { baseCoin, targetCoin } = pair
      const query = { instrument: baseCoin + targetCoin, fromCoin: baseCoin, toCoin: targetCoin, priceLineType }
      const reply = await $api.getPriceLine(query, options)
      return reply && { ...reply, result: readLine(reply.result, wanted.pay) }
    },
    { of: () => ({ wanted: exchange(), priceLineType: range.value }), visitors: true },
  )
  return { range, line: computed(() => loading.answer.value ?? []), loading, isTradable: pairing.isTradable }
}
