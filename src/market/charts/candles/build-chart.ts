/*
 * Turns a view and the page's look into a klinecharts chart that is ready for bars. Indicators go
 * in first, since they create the lower windows, then the axes of those windows are adjusted, and
 * symbol and period are set last. The engine attaches its data loader to the returned chart, and
 * uses the window names, candle types and styles again when it changes a chart in place.
 */
import { type CandleType, type Chart, init } from 'klinecharts'
import { insideEdges, labelPlace, priceTicks, sessionTicks } from './axes'
import type { ChartView, DrawType } from './engine'
import { showIndicator, showSessionLines, type Writing } from './indicators'
import { chartStyles } from './look'

export const priceWindow = 'candle_pane'
/**
 * Named by position, so that a later change of indicator finds the same window.
 */
export const lowerWindow = (place: number) => `window_${place}`

export const candleTypes: Record<DrawType, CandleType> = {
  0: 'candle_solid',
  3: 'candle_up_stroke',
  4: 'area',
  6: 'candle_stroke',
}
const firstBarSpace = 6

/** The look of a view, with the prices that the cross cursor tells. */
export function viewStyles({ drawType }: ChartView, { look, words }: Writing) {
  const { candle, ...others } = chartStyles(look)
  // The library fills the braces from the bar under the cursor. A line tells its close without a
  // title.
  const template =
    drawType === 4
      ? [{ title: '', value: '{close}' }]
      : (['open', 'high', 'low', 'close'] as const).map(name => ({ title: `${words[name]} `, value: `{${name}}` }))
  const tooltip = { ...candle?.tooltip, legend: { ...candle?.tooltip?.legend, template } }
  return { ...others, candle: { ...candle, type: candleTypes[drawType], tooltip } }
}

/** Windows, axes and indicators of a view; the bars come after. */
export function buildChart(element: HTMLElement, view: ChartView, writing: Writing): Chart | null {
  const { scale } = writing.look
  // With a session, bars may become narrower than a pixel: 1440 minutes on 360 pixels leave 0.25
  // for each.
  const session = view.minuteAxis
  const chart = init(element, {
    styles: viewStyles(view, writing),
    timezone: view.timezone,
    hotkey: { enabled: false },
    thousandsSeparator: { sign: '' },
    decimalFold: { threshold: 100 },
    layout: {
      barSpaceLimit: { min: session ? 0.1 : 1, max: 40 },
      pane: { dragEnabled: false, minHeight: 20 },
      yAxis: { position: view.axisSide, gap: { top: 18 * scale, bottom: 12 * scale } },
    },
  })
  if (!chart) return null
  // It has no keys of its own, and must not go before all other controls.
  chart.getDom()?.removeAttribute('tabindex')
  // A starting width; for a session the engine replaces it and the right distance once there are
  // bars.
  chart.setBarSpace(firstBarSpace * scale)
  chart.setOffsetRightDistance(firstBarSpace * scale)
  chart.setLeftMinVisibleBarCount(1)
  chart.setRightMinVisibleBarCount(1)

  if (view.main) showIndicator(chart, view.main, priceWindow, writing)
  if (session) showSessionLines(chart, priceWindow, { previousClose: session.previousClose, writing: () => writing })
  view.below.forEach(({ indicator, height }, place) => {
    showIndicator(chart, indicator, lowerWindow(place), writing)
    chart.setPaneOptions({ id: lowerWindow(place), height: height * scale })
  })

  // Without a window's id this empties the price axis too, so the price ticks must be set after
  // it.
  chart.overrideYAxis({ createTicks: () => [] })
  // Asked for at every call, because the chart has no bars yet.
  const lastPrice = () => chart.getDataList().at(-1)?.close
  chart.overrideYAxis({ paneId: priceWindow, createTicks: priceTicks(view.decimals, scale, lastPrice) })
  for (const axis of chart.getYAxes({ paneId: priceWindow })) {
    const height = () => chart.getSize(priceWindow, 'main')?.height ?? 0
    axis.convertToNicePixel = price => labelPlace(axis.convertToPixel(price), height(), scale)
  }
  chart.overrideXAxis({
    createTicks: ({ bounding: { width }, defaultTicks }) =>
      session ? sessionTicks(session, width, 15 * scale) : insideEdges(defaultTicks, width, 24 * scale),
  })
  chart.setSymbol({ ticker: '', pricePrecision: view.decimals, volumePrecision: 0 })
  chart.setPeriod({ type: view.period.unit, span: view.period.count })
  return chart
}
