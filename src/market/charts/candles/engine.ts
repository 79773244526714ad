/** One bar of a chart; its time is the bar's beginning in milliseconds. */
export interface Bar {
  time: number
  open: number
  high: number
  low: number
  close: number
  volume: number
  /** Average price of the session so far; only on time-sharing lines. */
  average?: number
}

export interface BarPeriod {
  unit: 'minute' | 'hour' | 'day' | 'week' | 'month' | 'year'
  count: number
}

/** Where the bars of one symbol and one period come from. */
export interface BarSource {
  /** The newest bars, or those before a time: oldest first, none when there are no older ones. */
  history(before?: number): Promise<Bar[]>
  /** Tells every change of the newest bar until the returned function is called. */
  live?(listener: (bar: Bar) => void): () => void
}

export type Indicator = 'MA' | 'BOLL' | 'VOL' | 'MACD' | 'KDJ' | 'RSI'

/** How prices are drawn: 0 filled candles, 6 hollow ones, 3 hollow where the price rose, 4 a line. */
export type DrawType = 0 | 3 | 4 | 6

/** A trading session drawn from its first to its last minute, however few of them have passed. */
export interface MinuteAxis {
  minutes: number
  minuteOf(time: number): number
  ticks: { minute: number; label: string }[]
  previousClose?: number
}

export interface ChartView {
  source: BarSource
  period: BarPeriod
  decimals: number
  drawType: DrawType
  /** Drawn over the prices. */
  main?: Indicator
  /** Windows under the prices with their heights. */
  below: { indicator: Indicator; height: number }[]
  /** Width of a price on the axis, given the highest one in sight. */
  axisWidth(highest: string): number
  axisSide: 'left' | 'right'
  /** The zone of the times under the chart; the phone's own when absent. */
  timezone?: string
  minuteAxis?: MinuteAxis
}

export type ChartWords = Record<'open' | 'high' | 'low' | 'close' | 'average' | 'volume', string>

/** A chart of bars in one element. It draws once a picture, however fast live bars come. */
export interface CandleEngine {
  /** Builds the chart anew. Resolves with false when another view came first. */
  show(view: ChartView): Promise<boolean>
  /** Takes over what can change without new bars: how prices are drawn, and the indicators. */
  adapt(view: ChartView): void
  clear(): void
  /** Reads the colours and sizes of the page again. */
  restyle(): void
  destroy(): void
}

/** The drawing library is loaded with the first chart. */
export async function createCandleEngine(element: HTMLElement, words: ChartWords): Promise<CandleEngine> {
  const { createEngine } = await import('./klinecharts-engine')
  return createEngine(element, words)
}
