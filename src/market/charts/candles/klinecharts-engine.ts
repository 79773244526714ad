import {
  type AxisCreateTicksCallback,
  type CandleType,
  type Chart,
  type Crosshair,
  dispose,
  init,
  type KLineData,
} from 'klinecharts'
import { insideEdges, roundValues } from './axes'
import type { Bar, BarPeriod, CandleEngine, ChartView, ChartWords, DrawType, Indicator, MinuteAxis } from './engine'
import { followGestures } from './gestures'
import { computeOnlyTheEnd, inWindow, sessionLines } from './indicators'
import { chartStyles, readLook } from './look'

const priceWindow = 'candle_pane'
const lowerWindow = (place: number) => `window_${place}`
const candleTypes: Record<DrawType, CandleType> = {
  0: 'candle_solid',
  3: 'candle_up_stroke',
  4: 'area',
  6: 'candle_stroke',
}
const firstBarSpace = 6
const labelPadding = 8
const minute = 60_000
const lengths: Record<BarPeriod['unit'], number> = {
  minute,
  hour: 60 * minute,
  day: 1440 * minute,
  week: 7 * 1440 * minute,
  month: 31 * 1440 * minute,
  year: 366 * 1440 * minute,
}

const toRow = ({ time, ...bar }: Bar): KLineData => ({ timestamp: time, ...bar })

export function createEngine(element: HTMLElement, words: ChartWords): CandleEngine {
  let chart: Chart | undefined
  let view: ChartView | undefined
  let look = readLook(element)
  let turn = 0
  let frame = 0
  let stopLive: (() => void) | undefined
  let push: ((row: KLineData) => void) | undefined
  const waiting = new Map<number, Bar>()

  const left = () => chart?.getSize(priceWindow, 'main')?.left ?? 0
  const stopGestures = followGestures(element, {
    pan: distance => !view?.minuteAxis && chart?.scrollByDistance(distance),
    zoom: (scale, x) => !view?.minuteAxis && chart?.zoomAtCoordinate(scale, { x: x - left(), y: 0 }),
    point(place) {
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
    if (frame) return
    pushWaiting()
    frame = requestAnimationFrame(() => {
      frame = 0
      pushWaiting()
    })
  }

  function pushWaiting(): void {
    for (const bar of waiting.values()) {
      if (leavesGap(bar)) {
        void engine.show(view!)
        return
      }
      push?.(toRow(bar))
    }
    waiting.clear()
  }

  /** Bars are missing when the connection was lost for a while. */
  function leavesGap(bar: Bar): boolean {
    const last = chart?.getDataList().at(-1)
    if (!last || !view) return false
    return bar.time - last.timestamp > 1.5 * view.period.count * lengths[view.period.unit]
  }

  function styles() {
    const { candle, ...others } = chartStyles(look)
    const isLine = view?.drawType === 4
    const told = isLine ? (['close'] as const) : (['open', 'high', 'low', 'close'] as const)
    const legend = {
      ...candle?.tooltip?.legend,
      template: told.map(name => ({ title: isLine ? '' : `${words[name]} `, value: `{${name}}` })),
    }
    return {
      ...others,
      candle: { ...candle, type: candleTypes[view?.drawType ?? 0], tooltip: { ...candle?.tooltip, legend } },
    }
  }

  function fitPriceAxis(): void {
    if (!chart || !view) return
    const { from, to } = chart.getVisibleRange()
    const highest = Math.max(
      0,
      ...chart
        .getDataList()
        .slice(from, to)
        .map(bar => bar.high),
    )
    const size = Math.ceil((view.axisWidth(highest.toFixed(view.decimals)) + labelPadding) * look.scale)
    if (chart.getStyles().yAxis.size !== size) chart.setStyles({ yAxis: { size } })
  }

  /** A session fills the width, whether it has just begun or is over. */
  function fitSession(): void {
    const axis = view?.minuteAxis
    const last = chart?.getDataList().at(-1)
    if (!chart || !axis || !last) return
    const space = (element.clientWidth - Number(chart.getStyles().yAxis.size)) / axis.minutes
    chart.setBarSpace(space)
    chart.setOffsetRightDistance((axis.minutes - 1 - axis.minuteOf(last.timestamp)) * space)
  }

  function build(next: ChartView, bars: Bar[]): void {
    remove()
    view = next
    look = readLook(element)
    const session = next.minuteAxis
    const built = init(element, {
      styles: styles(),
      timezone: next.timezone,
      hotkey: { enabled: false },
      thousandsSeparator: { sign: '' },
      decimalFold: { threshold: 100 },
      layout: {
        barSpaceLimit: { min: session ? 0.1 : 1, max: 40 },
        pane: { dragEnabled: false, minHeight: 20 },
        yAxis: { position: next.axisSide, gap: { top: 18 * look.scale, bottom: 12 * look.scale } },
      },
    })
    if (!built) return
    chart = built
    built.setBarSpace(firstBarSpace * look.scale)
    built.setOffsetRightDistance(firstBarSpace * look.scale)
    built.setLeftMinVisibleBarCount(1)
    built.setRightMinVisibleBarCount(1)
    if (next.main) addIndicator(next.main, priceWindow)
    next.below.forEach(({ indicator, height }, place) => {
      addIndicator(indicator, lowerWindow(place))
      built.setPaneOptions({ id: lowerWindow(place), height: height * look.scale })
    })
    built.overrideYAxis({ createTicks: () => [] })
    built.overrideYAxis({ paneId: priceWindow, createTicks: priceTicks })
    built.overrideXAxis({
      createTicks: ({ bounding: { width }, defaultTicks }) =>
        session ? sessionTicks(session, width) : insideEdges(defaultTicks, width, 24 * look.scale),
    })
    if (session) {
      const extendData = {
        previousClose: session.previousClose,
        word: words.average,
        colours: { average: look.colour('warn'), previous: look.colour('ink-3') },
      }
      built.createIndicator({ name: sessionLines, paneId: priceWindow, extendData }, true)
    }
    built.setSymbol({ ticker: '', pricePrecision: next.decimals, volumePrecision: 0 })
    built.setPeriod({ type: next.period.unit, span: next.period.count })
    built.setDataLoader({
      getBars({ type, timestamp, callback }) {
        if (type === 'init') callback(bars.map(toRow), { forward: bars.length > 0 && !session })
        else if (type === 'forward' && timestamp) void loadOlder(timestamp, callback)
      },
      subscribeBar: ({ callback }) => (push = callback),
    })
    built.subscribeAction('onVisibleRangeChange', fitPriceAxis)
    fitPriceAxis()
    fitSession()
  }

  const priceTicks: AxisCreateTicksCallback = ({ range: { from, to }, bounding: { height } }) => {
    const edge = 8 * look.scale
    return roundValues(from, to, height / (30 * look.scale))
      .map(value => ({
        value,
        coord: (1 - (value - from) / (to - from)) * height,
        text: value.toFixed(view?.decimals),
      }))
      .filter(({ coord }) => coord > edge && coord < height - edge)
  }

  /** The first and the last label stand inside the edges. */
  function sessionTicks({ ticks, minutes }: MinuteAxis, width: number) {
    const edge = 15 * look.scale
    return ticks.map(({ minute: at, label }) => ({
      coord: Math.min(Math.max((at / minutes) * width, edge), width - edge),
      value: label,
      text: label,
    }))
  }

  async function loadOlder(before: number, answer: (rows: KLineData[], more: boolean) => void): Promise<void> {
    const mine = turn
    const bars = await view?.source.history(before).catch(() => undefined)
    if (mine === turn) answer(bars?.map(toRow) ?? [], bars?.length !== 0)
  }

  function stop(): void {
    turn++
    stopLive?.()
    stopLive = undefined
  }

  function remove(): void {
    if (chart) dispose(chart)
    chart = undefined
    push = undefined
    waiting.clear()
  }

  function addIndicator(indicator: Indicator, paneId: string): void {
    const id = chart?.createIndicator(inWindow(indicator, paneId, { word: words.volume, colour: look.colour('ink-2') }))
    if (id) chart?.getIndicators({ id }).forEach(computeOnlyTheEnd)
  }

  const engine: CandleEngine = {
    async show(next) {
      stop()
      const mine = turn
      const bars = await next.source.history()
      if (mine !== turn) return false
      build(next, bars)
      stopLive = next.source.live?.(receive)
      return true
    },
    clear() {
      stop()
      remove()
    },
    adapt(next) {
      const last = view
      if (!chart || !last) return
      view = next
      if (next.main && next.main !== last.main) addIndicator(next.main, priceWindow)
      next.below.forEach(({ indicator }, place) => {
        if (indicator !== last.below[place]?.indicator) addIndicator(indicator, lowerWindow(place))
      })
      chart.setStyles({ candle: { type: candleTypes[next.drawType] } })
    },
    restyle() {
      look = readLook(element)
      chart?.setStyles(styles())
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
