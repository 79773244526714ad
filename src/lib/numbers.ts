import { dec, type Figure } from './decimal'

/**
 * The number behind a figure, for display only. NaN when there is none;
 * null, the empty text and blanks read as 0, so callers decide first whether those count.
 */
export function readNumber(figure: Figure): number {
  if (figure === undefined) return Number.NaN
  const number = Number(figure)
  return Number.isFinite(number) ? number : Number.NaN
}

/** The figure's own text, but never with an exponent: 5e-7 gives 0.0000005. */
export function plainText(figure: Figure): string {
  const text = String(figure ?? '').trim()
  return /e/i.test(text) ? (dec.plain(text) ?? text) : text
}

/** Puts a comma between every three digits in front of the point. */
export function groupThousands(text: string): string {
  const [whole = '', ...fraction] = text.split('.')
  return [whole.replace(/\B(?=(\d{3})+$)/g, ','), ...fraction].join('.')
}
