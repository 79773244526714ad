/*
 * Runs the real engine against a fake chart that records the rows it receives, so the order of
 * asynchronous answers and the rhythm of live bars can be checked without drawing. Each test makes
 * views whose history and live listeners it controls itself.
 */
import type { DataLoader, KLineData } from 'klinecharts'
import { beforeEach, expect, test, vi } from 'vitest'
import type { Bar, ChartView } from './engine'
import { createEngine } from './klinecharts-engine'

/** What the drawing library would hold: the rows it was given and those that came live. */
const drawn: { rows: KLineData[]; live: KLineData[] }[] = []

vi.mock('klinecharts', () => ({ dispose: vi.fn(), registerIndicator: vi.fn() }))
vi.mock('./build-chart', () => ({
  // A new record for every chart built, so the length of the list also tells how many charts there
  // were.
  buildChart: () => {
    const chart = { rows: [] as KLineData[], live: [] as KLineData[] }
    drawn.push(chart)
    return {
      setDataLoader(loader: DataLoader) {
        const place = {
          symbol: { ticker: '', pricePrecision: 1, volumePrecision: 0 },
          period: { type: 'day', span: 1 } as const,
        }
        // Asks at once, so the rows are there when the engine measures its axis right after
        // setting the loader.
        void loader.getBars({ ...place, type: 'init', timestamp: null, callback: rows => (chart.rows = rows) })
        loader.subscribeBar?.({ ...place, callback: row => chart.live.push(row) })
      },
      subscribeAction: vi.fn(),
      getVisibleRange: () => ({ from: 0, to: 9 }),
      getDataList: () => chart.rows,
      getStyles: () => ({ yAxis: { size: 0 } }),
      setStyles: vi.fn(),
    }
  },
}))

// Emptied in place, because the fake chart holds on to this very array.
beforeEach(() => void (drawn.length = 0))

const bar = (time: number, close: number): Bar => ({ time, open: 1, high: 9, low: 1, close, volume: 1 })

function viewOf(history: () => Promise<Bar[]>) {
  const listeners = new Set<(bar: Bar) => void>()
  const view: ChartView = {
    source: { history, live: listener => (listeners.add(listener), () => listeners.delete(listener)) },
    period: { unit: 'day', count: 1 },
    decimals: 1,
    drawType: 0,
    below: [],
    axisSide: 'right',
    axisWidth: () => 40,
  }
  return { view, listeners }
}

const engine = () => createEngine(document.createElement('div'), {} as never)

test('bars that arrive after another view was asked for are not drawn', async () => {
  let answerLate!: (bars: Bar[]) => void
  const late = viewOf(() => new Promise(resolve => (answerLate = resolve)))
  const next = viewOf(async () => [bar(2, 2)])
  const charts = engine()
  // Not awaited: its history must still be open when the next view is asked for.
  const first = charts.show(late.view)
  expect(await charts.show(next.view)).toBe(true)
  answerLate([bar(1, 1)])
  expect(await first).toBe(false)
  // One chart with one row: the late answer built nothing.
  expect(drawn.map(({ rows }) => rows.map(row => row.close))).toEqual([[2]])
  // The late view never got as far as listening for live bars.
  expect([late.listeners.size, next.listeners.size]).toEqual([0, 1])

  charts.clear()
  expect(next.listeners.size).toBe(0)
})

test('however many live bars come within a picture, the chart takes the first and the newest', async () => {
  const pictures: FrameRequestCallback[] = []
  // Returns the new length, which is never 0; the engine takes 0 to mean that no picture is
  // requested.
  vi.stubGlobal('requestAnimationFrame', (picture: FrameRequestCallback) => pictures.push(picture))
  const { view, listeners } = viewOf(async () => [bar(1, 1)])
  await engine().show(view)
  // The first bar is drawn at once. The other 499 have the same time and replace one another while
  // they wait.
  for (let close = 1; close <= 500; close++) for (const tell of listeners) tell(bar(1, close))
  pictures.splice(0).forEach(picture => picture(0))
  expect(drawn[0]?.live.map(row => row.close)).toEqual([1, 500])
  vi.unstubAllGlobals()
})
