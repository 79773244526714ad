import { currencySign } from '@/lib/currencies'
import { dec } from '@/lib/decimal'
import { inOurSigns } from '@/lib/entries'

/** The ways to write a figure, with the sign of its fraction. A comma before three digits parts thousands, as in the app. */
const manners: [RegExp, ',' | '.'][] = [
  [/^\d*\.?\d*$/, '.'],
  [/^[1-9]\d{0,2}([,'’\u00a0\u2009\u202f])\d{3}(\1\d{3})*(\.\d*)?$/, '.'],
  [/^[1-9]\d?(,\d\d)+,\d{3}(\.\d*)?$/, '.'],
  [/^[1-9]\d{0,2}([.\u00a0\u2009\u202f])\d{3}(\1\d{3})*(,\d*)?$/, ','],
  [/^\d*,\d*$/, ','],
]

/**
 * The figure in a pasted text, digit by digit: "1.234,56", "5e-7" or, in a field for dollars, "$12.50".
 * There is none when the text could mean something else: two figures, another coin, "1.5k".
 */
export function readFigure(pasted: string, unit = ''): string | undefined {
  const [, before, figure = '', behind] = /^([^\d.,]*)(.*?)([^\d.,]*)$/s.exec(inOurSigns(pasted).trim()) ?? []
  const own = ['', '+', unit, currencySign(unit)].map(mark => mark.trim().toUpperCase())
  if (![before, behind].every(mark => own.includes(mark?.trim().toUpperCase() ?? ''))) return undefined
  if (/^[\d.]+e/i.test(figure)) return dec.plain(figure)
  const [, point] = manners.find(([manner]) => manner.test(figure)) ?? []
  if (!point || !/\d/.test(figure)) return undefined
  const [whole = '', ...fraction] = figure.split(point)
  return [whole.replace(/\D/g, ''), ...fraction].join('.')
}
