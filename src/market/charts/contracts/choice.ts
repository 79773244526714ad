import { computed, reactive } from 'vue'
import { storage } from '@/host/storage'

/** The periods of contract charts: the name by which the phone remembers one, its number, and what the user reads. */
export const periodsAtHand = [
  { value: 'area', id: 'area', label: 'ct.ctNew.timeSharing' },
  { value: '1m', id: 4, label: '1m' },
  { value: '15m', id: 6, label: '15m' },
  { value: '60min', id: 8, label: '1h' },
  { value: '4h', id: 20004, label: '4h' },
] as const
export const morePeriods = [
  { value: '5m', id: 5, label: '5m' },
  { value: '30m', id: 7, label: '30m' },
  { value: '1d', id: 0, label: '1D' },
  { value: '1w', id: 1, label: '1W' },
  { value: '30d', id: 2, label: '1M' },
] as const
export type ChartPeriod = (typeof periodsAtHand | typeof morePeriods)[number]

const firstPeriod = periodsAtHand[2]

export const upperIndicators = ['MA', 'BOLL'] as const
export const lowerIndicators = ['MACD', 'KDJ', 'RSI'] as const

const chosen = reactive({
  period: undefined as ChartPeriod | undefined,
  upper: 'MA' as (typeof upperIndicators)[number],
  lower: 'MACD' as (typeof lowerIndicators)[number],
})

function remembered(): ChartPeriod {
  const value = storage.get<string>('kline_period_setting')
  return [...periodsAtHand, ...morePeriods].find(period => period.value === value) ?? firstPeriod
}

/** What the charts of contracts show. All of them follow a new choice at once. */
export function useChartChoice() {
  const period = computed<ChartPeriod>({
    get: () => chosen.period ?? remembered(),
    set(wanted) {
      chosen.period = wanted
      storage.set('kline_period_setting', wanted.value)
      storage.set('kline_period_value', wanted.id)
    },
  })
  return { period, chosen }
}
