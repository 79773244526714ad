import { computed, type MaybeRefOrGetter, ref, shallowRef, toValue, watch } from 'vue'
import { $api } from '@/api'
import { onPageShow } from '@/host/page'
import { useLatest } from '@/kit/latest'
import { useRepeated } from '@/kit/repeat'
import { dec, type Figure } from '@/lib/decimal'

/** How long a price stands, in milliseconds, while no newer one can be had. */
const lifetime = 60_000

/**
 * What one `coin` costs in another currency, without a quote: for showing and for turning one amount into the other, never
 * for an order. Renewed while the page is shown; nothing while it is unknown.
 */
export function useRate(coin: MaybeRefOrGetter<string>, unit: MaybeRefOrGetter<string>, every = 15_000) {
  const price = shallowRef<Figure>()
  /** It was asked for, and none came. */
  const hasFailed = ref(false)
  let toldAt = 0
  const latest = useLatest()

  async function load(): Promise<void> {
    const [fromCoin, toCoin] = [toValue(coin), toValue(unit)]
    if (!fromCoin || !toCoin || fromCoin === toCoin) return
    // At once, for after a rest of the app an answer can take long.
    if (Date.now() - toldAt > lifetime) price.value = undefined
    const reply = await latest($api.fineGrainedCoinPrice({ fromCoin, toCoin }, { isQuiet: true }))
    if (!reply) return
    const { code, result } = reply.answer ?? {}
    hasFailed.value = code !== 200 || !dec.isPositive(result?.p)
    if (hasFailed.value) return
    price.value = result?.p
    toldAt = Date.now()
  }

  watch([() => toValue(coin), () => toValue(unit)], () => {
    price.value = undefined
    hasFailed.value = false
    void load()
  })
  onPageShow(load)
  useRepeated(load, every)

  return {
    price: computed(() => (toValue(coin) === toValue(unit) ? '1' : dec.plain(price.value))),
    /** There is none at present; it is asked for again. */
    isMissing: computed(() => hasFailed.value && price.value === undefined),
    load,
  }
}
