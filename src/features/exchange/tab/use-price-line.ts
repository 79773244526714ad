import { ref, shallowRef, watch } from 'vue'
import { $api, rowsOf } from '@/api'
import { useCatchUp } from '@/kit/catch-up'
import { useLatest } from '@/kit/latest'
import { useRepeated } from '@/kit/repeat'
import { usePair } from '@/money/quotes/pair'
import { pairOf } from '@/money/quotes/request'
import { type LinePoint, readLine, unitOf } from './price-line'
import type { PriceLineType } from './records'

/** How the price of a coin went. The line on screen always belongs to the coin and the range that are chosen. */
export function usePriceLine(coin: () => string) {
  const range = ref<PriceLineType>('day')
  const line = shallowRef<LinePoint[]>([])
  const state = ref<'loading' | 'ready' | 'failed'>('loading')
  const latest = useLatest()
  const exchange = () => ({ pay: coin(), receive: unitOf(coin()) })
  const pairing = usePair(exchange)

  async function ask(): Promise<LinePoint[] | undefined> {
    const wanted = exchange()
    const pair = pairOf(await pairing.load(), wanted)
    if (!pair) return pairing.isTradable.value ? undefined : []
    const { baseCoin, targetCoin } = pair
    const query = { instrument: baseCoin + targetCoin, fromCoin: baseCoin, toCoin: targetCoin }
    const reply = await $api.getPriceLine({ ...query, priceLineType: range.value }, { isQuiet: true })
    return reply?.code === 200 ? readLine(rowsOf(reply.result), wanted.pay) : undefined
  }

  async function load(): Promise<void> {
    state.value = 'loading'
    const reply = await latest(ask())
    if (!reply) return
    line.value = reply.answer ?? []
    state.value = reply.answer ? 'ready' : 'failed'
  }

  watch(
    [coin, range],
    () => {
      line.value = []
      void load()
    },
    { immediate: true },
  )
  useCatchUp(load)
  useRepeated(load, 60_000)
  return { range, line, state, isTradable: pairing.isTradable, load }
}
