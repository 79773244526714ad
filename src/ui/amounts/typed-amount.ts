import type { Figure } from '@/lib/decimal'
import { inOurSigns } from '@/lib/entries'
import { groupThousands, plainText } from '@/lib/numbers'
import { readFigure } from './pasted-figure'

export interface AmountFormat {
  decimals: number
  /** Shows thousands with commas. */
  grouped: boolean
  /** So many digits and points at most. */
  maxlength: number
  /** The field's coin or currency, the only one that a pasted figure may carry. */
  unit: string
}

/** What stands in the field, and the place of the caret. */
export interface Entry {
  text: string
  caret: number
}

/** `inserted` takes the place of what stands from `start` to `end`. */
export interface Edit {
  start: number
  end: number
  inserted: string
}

const ungrouped = (text: string) => text.replaceAll(',', '')

/** Zeros in front go without the digits behind them; a first point gets one. */
const tidy = (amount: string) => amount.replace(/^0+(?=\d)/, '').replace(/^\./, '0.')

/** The point stays, or the next digit would land in front of it. */
const cut = (amount: string, decimals: number) => amount.replace(new RegExp(`(\\.\\d{${decimals}}).*`), '$1')

/** Zeros that a deletion has left in front wait for their new first digit. */
const group = (amount: string, { grouped }: AmountFormat) =>
  grouped && !/^0\d/.test(amount) ? groupThousands(amount) : amount

/** The amount on screen as plain decimal text. */
export const plainAmount = (shown: string) => tidy(ungrouped(shown)).replace(/\.$/, '')

/** An amount of the form as the field shows it; nothing for what is no amount. */
export function writeAmount(amount: Figure, format: AmountFormat): string {
  const plain = plainText(amount)
  return /^\d*\.?\d*$/.test(plain) ? group(cut(tidy(plain), format.decimals).replace(/\.$/, ''), format) : ''
}

/** The same entry in another format. */
export const reshape = (shown: string, format: AmountFormat) => group(cut(ungrouped(shown), format.decimals), format)

/** The entry that the user has left. */
export const tidyEntry = (shown: string, format: AmountFormat) => group(tidy(ungrouped(shown)), format)

function place(amount: string, count: number, format: AmountFormat): Entry {
  const text = group(amount, format)
  let caret = 0
  for (let passed = 0; passed < count && caret < text.length; caret++) if (text[caret] !== ',') passed++
  return { text, caret }
}

/** What a key types: a digit or the point, for which some phones offer only a comma. */
function readKey(key: string): string | undefined {
  const sign = inOurSigns(key).replace(',', '.')
  return /^[\d.]$/.test(sign) ? sign : undefined
}

/**
 * What the field shows after an edit. Only a deletion takes digits away: an edit that can't be carried out
 * without that, or can't be read for sure, is none.
 */
export function editAmount(shown: string, { start, end, inserted }: Edit, format: AmountFormat): Entry | undefined {
  const isComma = !inserted && shown.slice(start, end) === ','
  const head = ungrouped(shown.slice(0, isComma ? start - 1 : start))
  const tail = ungrouped(shown.slice(end))
  if (!inserted) return place(head + tail, head.length, format)

  const figure = inserted.length === 1 ? readKey(inserted) : readFigure(inserted, format.unit)
  if (figure === undefined) return undefined
  if (figure === '.' && tail.startsWith('.')) return place(head + tail, head.length + 1, format)

  const whole = head + figure + tail
  const amount = tidy(whole)
  const kept = cut(amount, format.decimals)
  const isLost = tail !== '' && kept !== amount
  if (isLost || whole.split('.').length > 2 || kept.length > format.maxlength) return undefined
  return place(kept, head.length + figure.length + amount.length - whole.length, format)
}

/** The edit that a keyboard has carried out by itself. What stands behind the caret was there before. */
export function findEdit(before: string, after: string, caret: number): Edit {
  const behind = after.slice(caret)
  if (!before.endsWith(behind)) return { start: 0, end: before.length, inserted: after }
  const end = before.length - behind.length
  let start = 0
  while (start < Math.min(end, caret) && before[start] === after[start]) start++
  return { start, end, inserted: after.slice(start, caret) }
}

/** The edit that a key is about to make; nothing for keys that make none, such as Enter. Words and lines are the whole figure. */
export function foreseeEdit({ inputType, data }: InputEvent, shown: string, [start, end]: [number, number]) {
  if (inputType === 'insertText' || inputType === 'insertFromPaste')
    return data ? { start, end, inserted: data } : undefined
  if (!inputType.startsWith('delete')) return undefined
  const inserted = ''
  if (start < end) return { start, end, inserted }
  const isFar = /Word|Line/.test(inputType)
  if (inputType.endsWith('Forward')) {
    return { start, end: isFar ? shown.length : end + (shown[end] === ',' ? 2 : 1), inserted }
  }
  return { start: isFar ? 0 : Math.max(0, start - 1), end, inserted }
}
