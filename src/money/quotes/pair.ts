import { computed, shallowRef, watch } from 'vue'
import { $api } from '@/api'
import { forThisLogin } from '@/store/session'
import type { CoinPairMatch } from './records'
import { type Exchange, pairOf } from './request'

/**
 * How the platform connects the two currencies that are wished at present. It is asked as soon as both are known, and
 * again by `load` when no answer came.
 */
export function usePair(exchange: () => Exchange | undefined) {
  const key = computed(() => {
    const { pay, receive } = exchange() ?? {}
    return pay && receive ? `${pay},${receive}` : ''
  })
  const found = shallowRef<{ key: string; match?: CoinPairMatch; refusal?: string }>()
  let asked: { key: string; answer: Promise<CoinPairMatch | undefined> } | undefined

  async function ask(wanted: string): Promise<CoinPairMatch | undefined> {
    const [coin0 = '', coin1 = ''] = wanted.split(',')
    const reply = await forThisLogin($api.coinPair({ coin0, coin1 }))
    const match = reply?.code === 200 ? reply.result : undefined
    if (asked?.key !== wanted) return match
    if (!match) asked = undefined
    found.value = { key: wanted, match, refusal: reply && !match ? reply.msg : undefined }
    return match
  }

  function load(): Promise<CoinPairMatch | undefined> {
    const wanted = key.value
    if (!wanted) return Promise.resolve(undefined)
    if (asked?.key !== wanted) asked = { key: wanted, answer: ask(wanted) }
    return asked.answer
  }
  watch(key, load, { immediate: true })

  const current = computed(() => (found.value?.key === key.value ? found.value : undefined))
  const match = computed(() => current.value?.match)
  return {
    match,
    /** The pair itself, with its limits; nothing for a transfer. */
    pair: computed(() => {
      const wanted = exchange()
      return wanted && pairOf(match.value, wanted)
    }),
    /** False once the platform has said that it does not exchange the two. */
    isTradable: computed(
      () => current.value?.refusal === undefined && (match.value?.matchCoinPars ?? []).every(pair => pair.isTradable),
    ),
    load,
  }
}

export type Pairing = ReturnType<typeof usePair>
