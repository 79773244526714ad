import { formatInputAmount } from '@/lib/amount-input'
import { dec } from '@/lib/decimal'

export interface AmountFormat {
  decimals: number
  grouped: boolean
}

const withoutOthers = (text: string) => text.replace(/[^\d.]/g, '')

/** The amount on screen as plain decimal text, without commas and without a point at its end. */
export const plainAmount = (shown: string) => shown.replaceAll(',', '').replace(/\.$/, '')

/** The place behind the first `count` digits and points. */
function placeAfter(text: string, count: number): number {
  let place = 0
  for (let seen = 0; seen < count && place < text.length; place++) if (text[place] !== ',') seen++
  return place
}

/**
 * Cleans what stands in an amount field after a keystroke, and tells where the caret belongs.
 * A comma just typed is meant as the point, for some phones offer no other key. A first point begins "0.".
 */
export function readTypedAmount(text: string, caret: number, format: AmountFormat, typed?: string | null) {
  const isPoint = typed === ',' && text[caret - 1] === ','
  let head = isPoint ? `${withoutOthers(text.slice(0, caret))}.` : withoutOthers(text.slice(0, caret))
  const tail = withoutOthers(text.slice(caret))
  if ((head || tail).startsWith('.')) head = `0${head}`
  else if (/^0\d+\./.test(head + tail)) head = head.replace(/^0/, '')
  const shown = formatInputAmount(head + tail, format.decimals, format.grouped)
  return { shown, caret: placeAfter(shown, head.length) }
}

/** A pasted figure may have a comma for its point: "0,05" or "1.234,56". */
export function readPastedAmount(text: string): string {
  const plain = dec.plain(text)
  if (plain !== undefined) return plain
  const figure = text.replace(/[^\d.,]/g, '')
  const isGrouped = /^[1-9]\d{0,2}(,\d{3})+(\.\d*)?$/.test(figure)
  const hasCommaForPoint = !isGrouped && figure.lastIndexOf(',') > figure.lastIndexOf('.')
  return hasCommaForPoint ? figure.replaceAll('.', '').replace(',', '.') : figure.replaceAll(',', '')
}
