/*
 * Offers the periods of a price chart, labels a moment to suit a period, and loads a coin's price
 * line for the chosen one. Changing `period` changes what the loader's `of` returns; the answer
 * then flows through `points` into `prices`, so both keep the same order and length.
 */
import { computed, ref } from 'vue'
import { $api } from '@/api'
import type { TextKey } from '@/i18n'
import { useLoaded } from '@/kit/loaded'
import { pad } from '@/lib/times'

export const periods = [
  { value: 'minute_div5_part', name: 'coin.fiveMinutes' },
  { value: 'minute_div10_part', name: 'coin.tenMinutes' },
  { value: 'minute_div30_part', name: 'coin.halfHour' },
  { value: 'hour', name: 'coin.hour' },
  { value: 'day', name: 'coin.day' },
  { value: 'month', name: 'coin.month' },
  { value: 'year', name: 'coin.year' },
] as const satisfies { value: string; name: TextKey }[]

export type Period = (typeof periods)[number]['value']

/** When a price was, as precisely as its period tells it. */
export function timeLabel(seconds: number, period: string): string {
  // The parts are read in the device's time zone, so the same second can get different labels on
  // two phones.
  const moment = new Date(seconds * 1000)
  const [year, month] = [String(moment.getFullYear()), pad(moment.getMonth() + 1)]
  // Other periods don't match, which gives NaN and falls through to the checks below.
  const minutes = Number(/^minute_div(\d+)_part$/.exec(period)?.[1])
  // Minutes are rounded down to the period: with 5, 10:07 gives floor(7 / 5) * 5 = 5, so "10.05".
  if (minutes) return `${pad(moment.getHours())}.${pad(Math.floor(moment.getMinutes() / minutes) * minutes)}`
  if (period === 'hour') return `${pad(moment.getHours())}:00`
  if (period === 'day') return `${month}/${pad(moment.getDate())}`
  if (period === 'month') return `${year}/${month}`
  return period === 'year' ? year : '--'
}

/** How the coin's price in dollars went; the line on screen belongs to the period under which it stands. */
export function usePriceLine(code: string) {
  const period = ref<Period>('minute_div5_part')
  const line = useLoaded(
    (priceLineType, options) => $api.priceLine({ pageNum: 1, fromCoin: code, toCoin: 'USD', priceLineType }, options),
    { of: () => period.value, visitors: true, lifetime: 60_000 },
  )
  // The answer has the newest point first, and a chart runs from old to new. `toReversed` copies,
  // so the loaded answer keeps its order.
  const points = computed(() => (line.answer.value ?? []).toReversed())
  return { period, line, points, prices: computed(() => points.value.map(({ price }) => Number(price))) }
}
