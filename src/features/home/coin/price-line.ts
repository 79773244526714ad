/*
 * Loads the dollar price line of one coin for a chosen period and labels its moments. A change of
 * period starts `load`, which sets the state, ignores a call without a reply, and stores the
 * points from which `prices` is computed.
 */
import { computed, ref, shallowRef, watch } from 'vue'
import { $api } from '@/api'
import { useCatchUp } from '@/kit/catch-up'
import { useLatest } from '@/kit/latest'
import { pad } from '@/lib/times'
import type { PricePoint } from './records'

export const periods = [
  { value: 'minute_div5_part', label: '5min' },
  { value: 'minute_div10_part', label: '10min' },
  { value: 'minute_div30_part', label: '30min' },
  { value: 'hour', label: '1H' },
  { value: 'day', label: '1D' },
  { value: 'month', label: '1M' },
  { value: 'year', label: '1Y' },
] as const

/**
 * Derived from the list above, so a new entry there widens this type too.
 */
export type Period = (typeof periods)[number]['value']

/** When a price was, as precisely as its period tells it. */
export function timeLabel(seconds: number, period: string): string {
  const moment = new Date(seconds * 1000)
  const [year, month] = [String(moment.getFullYear()), pad(moment.getMonth() + 1)]
  // 'minute_div10_part' gives 10. Other periods don't match, and Number(undefined) is NaN, which
  // is falsy, so they fall through to the checks below.
  const minutes = Number(/^minute_div(\d+)_part$/.exec(period)?.[1])
  // Rounds down to the start of the step: 14:37 in steps of 10 becomes 14.30.
  if (minutes) return `${pad(moment.getHours())}.${pad(Math.floor(moment.getMinutes() / minutes) * minutes)}`
  if (period === 'hour') return `${pad(moment.getHours())}:00`
  if (period === 'day') return `${month}/${pad(moment.getDate())}`
  if (period === 'month') return `${year}/${month}`
  return period === 'year' ? year : '--'
}

/** How the coin's price in dollars went; the line on screen belongs to the period under which it stands. */
export function usePriceLine(code: string) {
  const period = ref<Period>('minute_div5_part')
  const points = shallowRef<PricePoint[]>([])
  const state = ref<'loading' | 'ready' | 'failed'>('loading')
  const latest = useLatest()

  async function load(): Promise<void> {
    state.value = 'loading'
    const wanted = { pageNum: 1, fromCoin: code, toCoin: 'USD', priceLineType: period.value }
    const reply = await latest($api.priceLine(wanted))
    // Without a reply not even the state is touched; a reply whose answer is missing counts as
    // failed.
    if (!reply) return
    const isThere = reply.answer?.code === 200
    // Turned round to run from oldest to newest. A failure clears the line, so old points don't
    // stay under a new period.
    points.value = isThere ? (reply.answer?.result ?? []).toReversed() : []
    state.value = isThere ? 'ready' : 'failed'
  }
  watch(period, load, { immediate: true })
  useCatchUp(load)

  const prices = computed(() => points.value.map(({ price }) => Number(price)))
  return { period, points, prices, state, load }
}
