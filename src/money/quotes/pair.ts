import { computed, shallowRef, watch } from 'vue'
import { $api, type RequestOptions } from '@/api'
import { causeOf, type Refusal } from '@/kit/refusal'
import { useRepeated } from '@/kit/repeat'
import { forThisLogin } from '@/store/session'
import type { CoinPairMatch } from './records'
import { type Exchange, pairOf } from './request'

/** What is unknown is asked for again after so many milliseconds. */
export const retryEvery = 5000

/** A price is one of the moment: who hears nothing for so many milliseconds asks again. */
const patience = 10_000
export const inTime = (): RequestOptions => ({ isQuiet: true, signal: AbortSignal.timeout(patience) })

interface Found {
  key: string
  match?: CoinPairMatch
  /** What the platform said instead. */
  refusal?: Refusal
  /** The platform has said that it doesn't exchange them. */
  isUntraded: boolean
}

function readMatch(match: CoinPairMatch): CoinPairMatch {
  const { baseCoin, targetCoin, matchCoinPars } = match
  const isPair = !matchCoinPars.length && baseCoin && targetCoin
  return isPair ? { ...match, matchCoinPars: [{ ...match, baseCoin, targetCoin }] } : match
}

/**
 * How the platform connects the two currencies that are wished at present. It is asked as soon as both are known, and
 * again until it has said so: a lost answer or any other refusal means nothing.
 */
export function usePair(exchange: () => Exchange | undefined) {
  const key = computed(() => {
    const { pay, receive } = exchange() ?? {}
    return pay && receive ? `${pay},${receive}` : ''
  })
  const found = shallowRef<Found>()
  let asked: { key: string; answer: Promise<CoinPairMatch | undefined> } | undefined

  async function ask(wanted: string): Promise<CoinPairMatch | undefined> {
    const [coin0 = '', coin1 = ''] = wanted.split(',')
    const reply = await forThisLogin($api.coinPair({ coin0, coin1 }, inTime()))
    const match = reply?.code === 200 ? readMatch(reply.result) : undefined
    if (asked?.key !== wanted) return match
    const isUntraded = Boolean(reply && !match && causeOf(reply, 'quote') === 'pair')
    if (!match && !isUntraded) asked = undefined
    found.value = { key: wanted, match, refusal: match ? undefined : reply, isUntraded }
    return match
  }

  function load(): Promise<CoinPairMatch | undefined> {
    const wanted = key.value
    if (!wanted) return Promise.resolve(undefined)
    if (asked?.key !== wanted) asked = { key: wanted, answer: ask(wanted) }
    return asked.answer
  }
  watch(key, load, { immediate: true })
  useRepeated(() => asked?.key === key.value || load(), retryEvery)

  const current = computed(() => (found.value?.key === key.value ? found.value : undefined))
  const match = computed(() => current.value?.match)
  return {
    match,
    refusal: computed(() => current.value?.refusal),
    /** The pair itself, with its limits; nothing for a transfer. */
    pair: computed(() => {
      const wanted = exchange()
      return wanted && pairOf(match.value, wanted)
    }),
    /** False once the platform has said that it does not exchange the two. */
    isTradable: computed(
      () => !current.value?.isUntraded && (match.value?.matchCoinPars ?? []).every(pair => pair.isTradable !== false),
    ),
    load,
  }
}

export type Pairing = ReturnType<typeof usePair>
