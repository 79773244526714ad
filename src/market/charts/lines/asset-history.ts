import { computed } from 'vue'
import { $api } from '@/api'
import { t } from '@/i18n'
import { useLoaded } from '@/kit/loaded'
import type { Figure } from '@/lib/decimal'
import { pad } from '@/lib/times'

/** How far back a line can reach, for tabs and menus. */
export const timeRanges = (): { label: string; value: TimeNode }[] => [
  { label: t('chart.day'), value: 'day' },
  { label: t('chart.week'), value: 'week' },
  { label: t('chart.month'), value: 'month' },
  { label: t('chart.halfYear'), value: 'half_year' },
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

/** What the user's assets were worth over time. Of another currency, account or range it is unknown at first. */
export function useAssetHistory(query: () => AssetHistoryQuery, range: () => TimeNode) {
  const currency = computed(() => query().nowsymbol || query().convertCoin)
  const history = useLoaded($api.assetRecordList<AssetRecordPoint[] | null>, {
    of: () => (currency.value ? { ...query(), convertCoin: currency.value, timeType: range() } : undefined),
    lifetime: 60_000,
  })
  const points = history.answer
  const amounts = computed(() => points.value?.map(({ amount }) => Number(amount ?? 0)) ?? [])
  return { currency, points, amounts, history, load: history.load }
}
