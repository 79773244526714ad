import { computed } from 'vue'
import { getStockTab } from '@/lib/stock-tabs'
import type { StockSession, TradeSession } from './records'
import { useStock } from './stock'

/** Before a session of today has begun there is only the one of the day before. */
const sessionsOfTheDayBefore: Partial<Record<StockSession, TradeSession[]>> = {
  NOT_YET_OPEN: ['PreMarket', 'Regular', 'AfterHours'],
  PRE_HOUR_TRADING: ['Regular', 'AfterHours'],
  TRADING: ['AfterHours'],
}

export const isOfTheDayBefore = (market: string, status: StockSession, session: TradeSession): boolean =>
  market === 'US' ? sessionsOfTheDayBefore[status]?.includes(session) === true : status !== 'TRADING'

/** The session of which the market's status speaks. */
export function sessionOf(market: string, status: StockSession | undefined): TradeSession {
  if (market !== 'US' || status === 'TRADING') return 'Regular'
  return status === 'POST_HOUR_TRADING' ? 'AfterHours' : 'PreMarket'
}

const tabsOfSessions: Record<TradeSession, number> = { PreMarket: 6, Regular: 7, AfterHours: 8 }
const hongKongTab = 9

/** What the chart of the chosen stock shows. All its charts share the choice; another stock begins with days. */
export function useChartTab() {
  const stock = useStock()
  const shown = computed(() => getStockTab(stock.chartTab).tradeSession)
  return {
    /** The session on the chart; nothing while it shows bars. */
    shown,
    /** The one on the chart, or that of the market now. The chart doesn't follow the market by itself. */
    offered: computed(() => shown.value ?? sessionOf(stock.market, stock.marketStatus?.status)),
    showSession(session: TradeSession) {
      stock.chartTab = stock.market === 'US' ? tabsOfSessions[session] : hongKongTab
    },
  }
}
