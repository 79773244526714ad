/*
 * Turns holdings and trades of a stock account into labelled lines and a profit text. Currencies
 * follow from the market, and `line` translates the labels. Figures go through the shared
 * formatters, so a missing one is worded there and not here.
 */
import { t, type TextKey } from '@/i18n'
import { amountText, fixedText } from '@/lib/amounts'
import { dec, type Figure } from '@/lib/decimal'
import type { StockMarket } from '@/lib/market-calendar'
import { changeText } from '@/lib/percents'
import { profitText, timeText } from '@/trading/stocks/figures'
import { currencyOf } from '@/trading/stocks/ordering'
import type { StockHolding, StockTrade } from '@/trading/stocks/records'
import type { DetailLine } from '@/ui/rows/DetailRows.vue'

const pair = (...figures: Figure[]): string => figures.map(figure => amountText(figure)).join(' / ')

const line = (label: TextKey, value: DetailLine['value'], tone?: DetailLine['tone']): DetailLine => ({
  label: t(label),
  value,
  tone,
})

export function holdingFigures(holding: StockHolding): DetailLine[] {
  const currency = currencyOf(holding.market)
  // Worked out even when the day's profit is unknown, but then its text is dropped below and the
  // line gets undefined. A profit of 0 is still told.
  const today = profitText(holding.todayPL, currency)
  return [
    line('nt.positionAvailable', pair(holding.holdTotal, holding.canUseTotal)),
    line('nt.costCurrentPrice', pair(holding.avgPrice, holding.lastPrice)),
    line('nt.individualStockPosition', `${fixedText(holding.marketValue)} ${currency}`),
    line('nt.dailyProfitLoss', holding.todayPL === undefined ? undefined : today.value, today.tone),
  ]
}

/** Its open profit, as an amount and as a share of what was paid, cut as on the stock screen. */
export function holdingProfit({ ykAmount, ykRate, market }: StockHolding) {
  // The rate is a share of one: 0.1234 times 100, cut to two decimals, reads '+12.34%'. The tone
  // comes from the amount and not from the rate, so without an amount there is no tone.
  const { value, tone } = profitText(ykAmount, currencyOf(market))
  return { amount: value, rate: changeText(dec.cut(dec.mul(ykRate, 100), 2)), tone }
}

export function tradeFigures(trade: StockTrade, market: StockMarket): DetailLine[] {
  // The currency belongs to the market that the caller passes, not to a field of the trade.
  const money = (figure: Figure) => `${amountText(figure)} ${currencyOf(market)}`
  return [
    line('ct.soldPrice', money(trade.filledPrice)),
    line('ct.volume', amountText(trade.filledQuantity)),
    line('market.table.volume', money(trade.filledAmount)),
    line('ct.us.transactionTime', timeText(trade.transactedAt)),
    line('nt.entrustTime', timeText(trade.transactionTime)),
  ]
}
