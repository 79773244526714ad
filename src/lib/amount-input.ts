import type { Figure } from './decimal'
import { groupThousands, plainText } from './numbers'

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
