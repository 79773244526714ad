/*
 * Keeps one klinecharts chart in an element and feeds it from the source of the current view.
 * Showing a view raises the turn, waits for its history, replaces the old chart and only then
 * listens for live bars. These pass through a waiting map, so that a burst costs two updates at
 * most within a picture. Chart, view and turn are shared by all functions, and answers that come
 * back with an outdated turn are dropped.
 */
import { type Chart, type Crosshair, dispose, type KLineData } from 'klinecharts'
import { buildChart, candleTypes, lowerWindow, priceWindow, viewStyles } from './build-chart'
import type { Bar, CandleEngine, ChartView, ChartWords } from './engine'
import { followGestures } from './gestures'
import { showIndicator, type Writing } from './indicators'
import { readLook } from './look'

/** On both sides of a price, and room for its widest digits. */
const labelPadding = 12

const toRow = ({ time, ...bar }: Bar): KLineData => ({ timestamp: time, ...bar })
const toBar = ({ timestamp, ...row }: KLineData) => ({ time: timestamp, ...row }) as Bar

export function createEngine(element: HTMLElement, words: ChartWords): CandleEngine {
  const writing: Writing = { words, look: readLook(element) }
  // Keyed by the bar's time: a newer state of a bar replaces the older one, while bars of
  // different minutes are all kept.
  const waiting = new Map<number, Bar>()
  let chart: Chart | undefined
  let view: ChartView | undefined
  /** Grows with every view, so that late answers to an earlier one are known. */
  let turn = 0
  let frame = 0
  let stopLive: (() => void) | undefined
  let push: ((row: KLineData) => void) | undefined

  // Gestures count from the element's edge, the chart from its drawing area, which a price axis on
  // the left moves inwards.
  const left = () => chart?.getSize(priceWindow, 'main')?.left ?? 0
  const stopGestures = followGestures(element, {
    pan: distance => !view?.minuteAxis && chart?.scrollByDistance(distance),
    zoom: (scale, x) => !view?.minuteAxis && chart?.zoomAtCoordinate(scale, { x: x - left(), y: 0 }),
    point(place) {
      // Keeps the cross in the price window, even when the finger is over a window below.
      const bottom = (chart?.getSize(priceWindow)?.height ?? 1) - 1
      const cross = place && { x: place.x - left(), y: Math.min(place.y, bottom), paneId: priceWindow }
      // Nothing takes the cursor away, though the library's type asks for a place.
      chart?.executeAction('onCrosshairChange', cross as Crosshair)
    },
  })
  const resizing = new ResizeObserver(fitSession)
  resizing.observe(element)

  /** The first bar within a picture is drawn with it, those that follow wait for the next one. */
  function receive(bar: Bar): void {
    waiting.set(bar.time, bar)
    // A picture is already requested and will take this bar along.
    if (frame) return
    pushWaiting()
    frame = requestAnimationFrame(() => {
      frame = 0
      pushWaiting()
    })
  }

  function pushWaiting(): void {
    for (const bar of waiting.values()) push?.(toRow(bar))
    waiting.clear()
    // A further minute takes the place that was kept free for it.
    fitSession()
  }

  function fitPriceAxis(): void {
    if (!chart || !view) return
    const { from, to } = chart.getVisibleRange()
    const bars = chart.getDataList()
    // The last price stands on the axis wherever its bar is.
    const highest = Math.max(bars.at(-1)?.close ?? 0, ...bars.slice(from, to).map(bar => bar.high))
    // A price 40 wide gives 52 at scale 1, and 58 at scale 1.1.
    const size = Math.ceil((view.axisWidth(highest.toFixed(view.decimals)) + labelPadding) * writing.look.scale)
    // Runs with every change of the visible range, so styles are touched only when the width
    // differs.
    if (chart.getStyles().yAxis.size !== size) chart.setStyles({ yAxis: { size } })
  }

  /** A session fills the width, whether it has just begun or is over. */
  function fitSession(): void {
    const axis = view?.minuteAxis
    const last = chart?.getDataList().at(-1)
    if (!chart || !axis || !last) return
    // With 360 pixels, an axis of 60 and 240 minutes, each minute gets 1.25. If the last bar is at
    // minute 59, the next line keeps 180 minutes, or 225 pixels, free on the right.
    const space = (element.clientWidth - Number(chart.getStyles().yAxis.size)) / axis.minutes
    chart.setBarSpace(space)
    chart.setOffsetRightDistance((axis.minutes - 1 - axis.minuteOf(last.timestamp)) * space)
  }

  function draw(next: ChartView, bars: Bar[]): void {
    remove()
    view = next
    // Must come before building, which takes its colours and scale from here.
    writing.look = readLook(element)
    chart = buildChart(element, next, writing) ?? undefined
    chart?.setDataLoader({
      getBars({ type, timestamp, callback }) {
        // Tells the library whether to ask for older bars; a session has none.
        if (type === 'init') callback(bars.map(toRow), { forward: bars.length > 0 && !next.minuteAxis })
        else if (type === 'forward' && timestamp) void loadOlder(timestamp, callback)
      },
      subscribeBar: ({ callback }) => (push = callback),
    })
    chart?.subscribeAction('onVisibleRangeChange', fitPriceAxis)
    fitPriceAxis()
    fitSession()
  }

  async function loadOlder(before: number, answer: (rows: KLineData[], more: boolean) => void): Promise<void> {
    const mine = turn
    const bars = await view?.source.history(before).catch(() => undefined)
    // An empty answer ends the history. A failed one gives no rows either but leaves more to be
    // asked for, so it can be tried again.
    if (mine === turn) answer(bars?.map(toRow) ?? [], bars?.length !== 0)
  }

  function stop(): void {
    // Makes every answer still on its way outdated.
    turn++
    stopLive?.()
    stopLive = undefined
  }

  function remove(): void {
    if (chart) dispose(chart)
    chart = undefined
    push = undefined
    // Otherwise bars of the old view could be pushed into the next chart.
    waiting.clear()
  }

  const engine: CandleEngine = {
    async show(next) {
      // Live bars stop here, but the old chart stays in sight until the new history has come.
      stop()
      const mine = turn
      const bars = await next.source.history()
      if (mine !== turn) return false
      draw(next, bars)
      // After drawing, because drawing empties the waiting bars.
      stopLive = next.source.live?.(receive)
      return true
    },
    adapt(next) {
      const last = view
      if (!chart || !last) return
      // Precision is set while building, so the chart is built again from the bars it holds; the
      // live subscription goes on.
      if (next.decimals !== last.decimals) return draw(next, chart.getDataList().map(toBar))
      view = next
      if (next.main && next.main !== last.main) showIndicator(chart, next.main, priceWindow, writing)
      for (const [place, { indicator }] of next.below.entries()) {
        if (indicator !== last.below[place]?.indicator) showIndicator(chart, indicator, lowerWindow(place), writing)
      }
      chart.setStyles({ candle: { type: candleTypes[next.drawType] } })
    },
    clear() {
      stop()
      remove()
    },
    restyle() {
      if (!view) return
      // Replaced inside the shared record, where the session's lines look up their colours at
      // drawing time.
      writing.look = readLook(element)
      chart?.setStyles(viewStyles(view, writing))
    },
    destroy() {
      engine.clear()
      cancelAnimationFrame(frame)
      resizing.disconnect()
      stopGestures()
    },
  }
  return engine
}
