import { computed, shallowRef, watch } from 'vue'
import { $api } from '@/api'
import { useLatest } from '@/kit/latest'
import type { Figure } from '@/lib/decimal'
import { pad } from '@/lib/times'

export const timeRanges: { label: string; value: TimeNode }[] = [
  { label: '1D', value: 'day' },
  { label: '1W', value: 'week' },
  { label: '1M', value: 'month' },
  { label: '6M', value: 'half_year' },
]

export type TimeNode = 'day' | 'week' | 'month' | 'half_year'

export interface AssetHistoryQuery {
  convertCoin: string
  assetType: number
  /** A currency that the user picked on the page; it comes before `convertCoin`. */
  nowsymbol?: string
  [field: string]: string | number | undefined
}

export interface AssetRecordPoint {
  recordAt: number
  amount: Figure
}

/** The time of a point in seconds, as precise as its range needs it. */
export function formatTimeByNode(seconds: number, node: string): string {
  const moment = new Date(seconds * 1000)
  const day = `${pad(moment.getMonth() + 1)}/${pad(moment.getDate())}`
  if (node === 'day' || node === 'week') return `${day} ${pad(moment.getHours())}:${pad(moment.getMinutes())}`
  if (node === 'month' || node === 'half_year') return day
  return node === 'year' ? String(moment.getFullYear()) : '--'
}

/**
 * What the user's assets were worth over time. There are points only while they answer the question on screen:
 * those of another currency, account or range are unknown, not shown.
 */
export function useAssetHistory(query: () => AssetHistoryQuery, range: () => TimeNode) {
  const currency = computed(() => query().nowsymbol || query().convertCoin)
  const question = computed(() => ({ ...query(), convertCoin: currency.value, timeType: range() }))
  const asked = computed(() => JSON.stringify(question.value))
  const answered = shallowRef<{ asked: string; points: AssetRecordPoint[] }>()
  const latest = useLatest()

  async function load(): Promise<void> {
    if (!currency.value) return
    const mine = asked.value
    const reply = (await latest($api.assetRecordList<AssetRecordPoint[]>(question.value)))?.answer
    if (reply?.code !== 200) return
    answered.value = { asked: mine, points: Array.isArray(reply.result) ? reply.result : [] }
  }
  watch(asked, load, { immediate: true })

  const points = computed(() => (answered.value?.asked === asked.value ? answered.value.points : undefined))
  const amounts = computed(() => points.value?.map(({ amount }) => Number(amount ?? 0)) ?? [])
  return { currency, points, amounts, load }
}
