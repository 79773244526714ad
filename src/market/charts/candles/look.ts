/*
 * Translates the page's CSS variables and root font size into klinecharts styles. A look is read
 * from an element first, and the styles are then derived from it, with lengths multiplied by its
 * scale. Colours that need thinning are split into channels and put together again, either mixed
 * with the page's colour or with an alpha. Nothing is cached here, so a change of theme takes
 * effect when the look is read and the styles are set again.
 */
import type { DeepPartial, Styles } from 'klinecharts'

export interface ChartLook {
  scale: number
  colour(name: string): string
}

/** The colours of the page and the scale at which it draws its lengths. */
export function readLook(element: HTMLElement): ChartLook {
  // This declaration is live: a colour asked for later has the value of that moment.
  const style = getComputedStyle(element)
  // A root font of 20 pixels gives 1.25. An unreadable or zero size falls back to 1.
  return {
    scale: Number.parseFloat(getComputedStyle(document.documentElement).fontSize) / 16 || 1,
    // The fallback is a full hex colour, because the result may go through the channels below.
    colour: name => style.getPropertyValue(`--${name}`).trim() || '#888888',
  }
}

/** Red, green and blue. The build writes colours in their shortest form, such as "#fff". */
export function channels(colour: string): number[] {
  // Doubles each digit of a short form: "#2b6" becomes "#22bb66". Only hex colours can be read
  // this way.
  const digits = colour.length < 7 ? colour.replace(/[^#]/g, '$&$&') : colour
  return [1, 3, 5].map(at => Number.parseInt(digits.slice(at, at + 2), 16))
}

/** A colour thinned with the one behind it. Bars may touch each other, so it must not be translucent. */
export function mix(colour: string, behind: string, share: number): string {
  const back = channels(behind)
  // The share belongs to the colour itself: 1 leaves it unchanged, 0 gives the one behind.
  return `rgb(${channels(colour).map((value, at) => Math.round(value * share + (back[at] ?? 0) * (1 - share)))})`
}

/**
 * Truly translucent, unlike a mix; it serves the area under the line, where the grid may shine
 * through.
 */
const fade = (colour: string, alpha: number) => `rgba(${channels(colour)},${alpha})`

export function chartStyles({ scale, colour }: ChartLook): DeepPartial<Styles> {
  const [page, line, ink, ink2, ink3] = ['page', 'line', 'ink', 'ink-2', 'ink-3'].map(colour) as [
    string,
    string,
    string,
    string,
    string,
  ]
  // These follow the names for rise and fall, so the page decides which of them is red or green.
  const [rise, fall, brand] = [colour('rise'), colour('fall'), colour('brand')]
  const text = { size: 10 * scale, family: 'Manrope Variable, system-ui, sans-serif', weight: 600 }
  const legend = { ...text, color: ink2, marginLeft: 0, marginRight: 8 * scale, marginTop: 2, marginBottom: 2 }
  const padding = {
    paddingLeft: 4 * scale,
    paddingRight: 4 * scale,
    paddingTop: 4 * scale,
    paddingBottom: 4 * scale,
  }
  // Shared by the last price and the cross cursor, so their labels on the axis have the same size.
  const label = { ...text, ...padding, borderSize: 0, borderRadius: 4 * scale }
  // For the bars of indicators: 36% of the colour on the page's own, so they stay behind the
  // candles in strength.
  const faint = { upColor: mix(rise, page, 0.36), downColor: mix(fall, page, 0.36), noChangeColor: ink3 }
  const cross = {
    line: { color: ink3, style: 'dashed' as const, dashedValue: [3, 3] },
    text: { ...label, color: page, backgroundColor: ink2, borderColor: ink2 },
  }
  // A partial set: what is absent keeps the library's value. The width of the price axis is left
  // out on purpose of the engine, which fits it to the prices, so setting these styles again does
  // not reset it.
  return {
    grid: {
      horizontal: { color: line, style: 'solid' },
      vertical: { show: false },
    },
    candle: {
      bar: {
        upColor: rise,
        upBorderColor: rise,
        upWickColor: rise,
        downColor: fall,
        downBorderColor: fall,
        downWickColor: fall,
        noChangeColor: ink3,
        noChangeBorderColor: ink3,
        noChangeWickColor: ink3,
      },
      area: {
        lineSize: 1.25 * scale,
        lineColor: brand,
        backgroundColor: [
          { offset: 0, color: fade(brand, 0) },
          { offset: 1, color: fade(brand, 0.24) },
        ],
        point: { show: false },
      },
      priceMark: {
        high: { show: false },
        low: { show: false },
        last: {
          upColor: ink,
          downColor: ink,
          noChangeColor: ink,
          line: { style: 'dashed', dashedValue: [2, 3] },
          text: { ...label, color: page },
        },
      },
      tooltip: { showRule: 'follow_cross', offsetLeft: 4 * scale, offsetTop: 0, title: { show: false }, legend },
    },
    indicator: {
      bars: [faint],
      ohlc: faint,
      lines: [brand, ink3, colour('warn')].map(color => ({ size: scale, color, smooth: false })),
      tooltip: {
        showRule: 'follow_cross',
        offsetLeft: 4 * scale,
        offsetTop: 0,
        title: { ...legend, showName: false, showParams: false },
        legend,
      },
    },
    xAxis: {
      size: 20 * scale,
      axisLine: { show: false },
      tickLine: { show: false },
      tickText: { ...text, weight: 500, color: ink2 },
    },
    yAxis: {
      axisLine: { show: false },
      tickLine: { show: false },
      tickText: { ...text, weight: 500, color: ink2, marginStart: 4 * scale, marginEnd: 2 * scale },
    },
    separator: { size: 0 },
    crosshair: { horizontal: cross, vertical: cross },
  }
}
