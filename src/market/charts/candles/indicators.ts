import { type IndicatorCreate, type KLineData, type Indicator as KlineIndicator, registerIndicator } from 'klinecharts'
import type { Indicator } from './engine'

const periods: Partial<Record<Indicator, number[]>> = { MA: [5, 10, 20], VOL: [] }

/** An indicator in its window; the names are the drawing library's own. */
export const inWindow = (
  name: Indicator,
  paneId: string,
  volume: { word: string; colour: string },
): IndicatorCreate => ({
  id: `${paneId} ${name}`,
  name,
  paneId,
  ...(periods[name] && { calcParams: periods[name] }),
  // The library writes a volume in the faint colour of its bar.
  ...(name === 'VOL' && {
    createTooltipDataSource: ({ chart, crosshair }) => {
      const amount = chart.getFormatter().formatBigNumber(crosshair.kLineData?.volume ?? 0)
      const legend = {
        title: { text: `${volume.word} `, color: volume.colour },
        value: { text: amount, color: volume.colour },
      }
      return { name: '', calcParamsText: '', features: [], legends: [legend] }
    },
  }),
})

/** Averages of that many bars no longer show how they began. */
const memory = 300

/**
 * A live bar changes only an indicator's last values, so only the last bars are computed again.
 * The library would go through all of them for every tick.
 */
export function computeOnlyTheEnd(indicator: KlineIndicator): void {
  const compute = indicator.calc
  let known: KLineData[] = []
  let results: unknown[] = []
  indicator.calc = async (bars, self) => {
    if (bars !== known || bars.length < memory) {
      known = bars
      return (results = await compute(bars, self))
    }
    const from = bars.length - memory
    const end = await compute(bars.slice(from), self)
    const changed = Math.max(from, results.length - 1)
    results.splice(changed, Infinity, ...end.slice(changed - from))
    return results
  }
}

/** The average price of a session, and a line across the chart at the close before it. */
export const sessionLines = 'SESSION'

interface SessionWords {
  previousClose?: number
  word: string
  colours: { average: string; previous: string }
}

registerIndicator<{ average?: number; previous?: number }, never, SessionWords>({
  name: sessionLines,
  series: 'price',
  figures: [
    {
      key: 'average',
      type: 'line',
      styles: ({ indicator }) => ({ color: (indicator.extendData as SessionWords).colours.average }),
    },
    { key: 'previous' },
  ],
  calc: (bars, { extendData }) =>
    bars.map(bar => ({ average: bar.average as number | undefined, previous: extendData.previousClose })),
  createTooltipDataSource({ chart, crosshair, indicator }) {
    const { word, colours } = indicator.extendData as SessionWords
    const average = crosshair.kLineData?.average as number | undefined
    const text = average?.toFixed(chart.getSymbol()?.pricePrecision) ?? '--'
    const legend = { title: { text: `${word} `, color: colours.average }, value: { text, color: colours.average } }
    return { name: '', calcParamsText: '', features: [], legends: [legend] }
  },
  draw({ ctx, bounding, yAxis, indicator: { extendData } }) {
    if (!extendData.previousClose) return false
    const y = Math.round(yAxis.convertToPixel(extendData.previousClose)) + 0.5
    ctx.save()
    ctx.strokeStyle = extendData.colours.previous
    ctx.setLineDash([2, 3])
    ctx.beginPath()
    ctx.moveTo(0, y)
    ctx.lineTo(bounding.width, y)
    ctx.stroke()
    ctx.restore()
    return false
  },
})
