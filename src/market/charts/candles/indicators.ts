import {
  type Chart,
  type IndicatorCreate,
  type KLineData,
  type Indicator as KlineIndicator,
  registerIndicator,
} from 'klinecharts'
import type { ChartWords, Indicator } from './engine'
import type { ChartLook } from './look'

/** What indicators write and in which colours; the look changes with the page's theme. */
export interface Writing {
  words: ChartWords
  look: ChartLook
}

const periods: Partial<Record<Indicator, number[]>> = { MA: [5, 10, 20], VOL: [] }

const legend = (title: string, value: string, color: string) => ({
  name: '',
  calcParamsText: '',
  features: [],
  legends: [{ title: { text: `${title} `, color }, value: { text: value, color } }],
})

/** The library writes a volume in the faint colour of its bar. */
const readableVolume = ({ words, look }: Writing): Partial<IndicatorCreate> => ({
  createTooltipDataSource: ({ chart, crosshair }) => {
    const volume = chart.getFormatter().formatBigNumber(crosshair.kLineData?.volume ?? 0)
    return legend(words.volume, volume, look.colour('ink-2'))
  },
})

/** Takes the place of the indicator that was in the window. */
export function showIndicator(chart: Chart, name: Indicator, paneId: string, writing: Writing): void {
  const id = chart.createIndicator({
    id: `${paneId} ${name}`,
    name,
    paneId,
    ...(periods[name] && { calcParams: periods[name] }),
    ...(name === 'VOL' && readableVolume(writing)),
  })
  if (id) chart.getIndicators({ id }).forEach(computeOnlyTheEnd)
}

/** Averages of that many bars no longer show how they began. */
const memory = 300

/**
 * A live bar changes only an indicator's last values, so only the last bars are computed again.
 * The library would go through all of them for every tick.
 */
function computeOnlyTheEnd(indicator: KlineIndicator): void {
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

/** The library copies this record, so what may change is asked for. */
interface SessionExtra {
  previousClose?: number
  writing: () => Writing
}
const extraOf = (indicator: KlineIndicator<never>) => indicator.extendData as SessionExtra

/** The average price of a session, and a line across the chart at the close before it. */
registerIndicator<{ average?: number; previous?: number }, never, SessionExtra>({
  name: 'SESSION',
  series: 'price',
  figures: [
    {
      key: 'average',
      type: 'line',
      styles: ({ indicator }) => ({
        color: extraOf(indicator as never)
          .writing()
          .look.colour('warn'),
      }),
    },
    { key: 'previous' },
  ],
  calc: (bars, { extendData }) =>
    bars.map(bar => ({ average: bar.average as number | undefined, previous: extendData.previousClose })),
  createTooltipDataSource({ chart, crosshair, indicator }) {
    const { words, look } = extraOf(indicator as never).writing()
    const average = crosshair.kLineData?.average as number | undefined
    return legend(words.average, average?.toFixed(chart.getSymbol()?.pricePrecision) ?? '--', look.colour('warn'))
  },
  draw({ ctx, bounding, yAxis, indicator: { extendData } }) {
    if (!extendData.previousClose) return false
    const y = Math.round(yAxis.convertToPixel(extendData.previousClose)) + 0.5
    ctx.save()
    ctx.strokeStyle = extendData.writing().look.colour('ink-3')
    ctx.setLineDash([2, 3])
    ctx.beginPath()
    ctx.moveTo(0, y)
    ctx.lineTo(bounding.width, y)
    ctx.stroke()
    ctx.restore()
    return false
  },
})

export function showSessionLines(chart: Chart, paneId: string, extendData: SessionExtra): void {
  chart.createIndicator({ name: 'SESSION', paneId, extendData }, true)
}
