import { calculateRightSpacing } from '../candles/axes'
import type { ChartView, Indicator } from '../candles/engine'

type Fixed = 'below' | 'axisSide' | 'axisWidth'

/** What tells one contract chart from another. */
export interface ContractForm {
  candles: Pick<ChartView, Fixed>
  line: Pick<ChartView, Fixed>
  /** Candles are filled, whatever the user chose. */
  alwaysSolid?: boolean
}

const tradeAxis = {
  axisSide: 'right',
  axisWidth: price => calculateRightSpacing(price, { without: 43, most: 60, fourDigitsAbove: 50 }),
} satisfies Partial<ChartView>
const detailAxis = {
  axisSide: 'right',
  axisWidth: price => calculateRightSpacing(price, { without: 38, most: 60 }),
} satisfies Partial<ChartView>

export const contractForms = {
  /** Above the order form. */
  trade: {
    candles: { ...tradeAxis, below: [{ indicator: 'VOL', height: 28 }] },
    line: { ...tradeAxis, below: [] },
  },
  /** The contract's own page. */
  detail: {
    candles: { ...detailAxis, below: [{ indicator: 'MACD', height: 90 }] },
    line: { ...detailAxis, below: [{ indicator: 'VOL', height: 70 }] },
  },
  /** The same page turned to fill the screen. */
  landscape: {
    candles: { ...detailAxis, axisSide: 'left', below: [] },
    line: { ...detailAxis, axisSide: 'left', below: [] },
    alwaysSolid: true,
  },
} satisfies Record<string, ContractForm>

const indicators: Record<string, Indicator | undefined> = {
  MA: 'MA',
  BOLL: 'BOLL',
  MACD: 'MACD',
  MACD2: 'MACD',
  KDJ: 'KDJ',
  RSI: 'RSI',
  VOL: 'VOL',
}
export const indicatorNamed = (name: string | undefined) => indicators[name ?? '']
