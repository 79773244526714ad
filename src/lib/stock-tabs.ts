export interface StockKTab {
  /** The label in Chinese; screens show their own texts. */
  name: string
  /** The period in a request for bars; tabs of a trading session have none. */
  value?: string
  /** The chart's number for the period, or "day" for a trading session. */
  period: number | 'day'
  tradeSession?: 'PreMarket' | 'Regular' | 'AfterHours'
}

const PERIOD_TABS: StockKTab[] = [
  { name: '时K', value: 'min60', period: 8 },
  { name: '4h', value: 'min240', period: 12 },
  { name: '日K', value: 'day', period: 0 },
  { name: '周K', value: 'week', period: 1 },
  { name: '月K', value: 'month', period: 2 },
  { name: '年K', value: 'year', period: 3 },
]

const SESSION_TABS: StockKTab[] = [
  { name: '盘前', period: 'day', tradeSession: 'PreMarket' },
  { name: '盘中', period: 'day', tradeSession: 'Regular' },
  { name: '盘后', period: 'day', tradeSession: 'AfterHours' },
  { name: '分时', period: 'day', tradeSession: 'Regular' },
]

const TABS = [...PERIOD_TABS, ...SESSION_TABS]
const DAY = 2

/** The chart tab with that number: bars from 0 to 5, trading sessions from 6 to 9, else the daily bars. */
export const getStockTab = (index?: number): StockKTab => ({ ...(TABS[index ?? DAY] ?? TABS[DAY]!) })

export const stockTabAll = (): (StockKTab & { id: number })[] => PERIOD_TABS.map((tab, id) => ({ id, ...tab }))

const SESSION_SUFFIXES: Record<string, string | undefined> = {
  PreMarket: 'MGPreMarket',
  Regular: 'MGRegular',
  AfterHours: 'MGAfterHours',
}

export const getUSCurrencySymbol = (tradeSession?: string): string => SESSION_SUFFIXES[tradeSession ?? ''] ?? 'USA'
