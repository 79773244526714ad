import type { Figure } from './decimal'
import { floorTo, groupThousands, plainText, readNumber } from './numbers'

/** Digits and at most one point, which is never the first character. */
function keepNumberCharacters(text: string): string {
  const [whole = '', ...rest] = text
    .replace(/[^\d.]/g, '')
    .replace(/^\./, '')
    .split('.')
  return rest.length === 0 ? whole : `${whole}.${rest.join('')}`
}

/** Cleans what stands in an amount field; runs on every keystroke. */
export function formatInputAmount(value: Figure, decimals = 2, grouped = false): string {
  if (value === 0) return ''
  const typed = plainText(value)
  const [whole = '', fraction = ''] = keepNumberCharacters(typed).split('.')
  const kept = fraction.slice(0, decimals)
  const point = kept !== '' || (whole !== '' && typed.endsWith('.')) ? '.' : ''
  const amount = whole + point + kept
  const result = /^0[^.]/.test(amount) ? '0' : amount
  return grouped ? groupThousands(result) : result
}

/** Like `formatInputAmount`, but gives the text back untouched when it has too many decimals. */
export function formatInputAmountPrevent(text: string, decimals = 2): string {
  const cleaned = keepNumberCharacters(text)
  const fraction = cleaned.split('.')[1] ?? ''
  return fraction.length > decimals ? text : cleaned
}

/** Shortens without rounding and without adding zeros. */
export function cutDecimals(value: Figure, decimals = 2): string {
  if (Number.isNaN(readNumber(value))) return ''
  const [whole = '', fraction] = plainText(value).split('.')
  return fraction === undefined || decimals === 0 ? whole : `${whole}.${fraction.slice(0, decimals)}`
}

export const toFixedNoRound = (value: Figure, decimals = 2): number => floorTo(readNumber(value), decimals)
