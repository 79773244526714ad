import { dec, type Figure } from './decimal'
import { groupThousands } from './numbers'

// Texts for the eye, exact to the last digit that they show; what is unknown reads "--".
// None of them goes back into a sum, a comparison or a request: that is what `dec` is for.

/**
 * An amount with at most so many decimals. It is cut and never rounded up, so nobody reads more than there is:
 * 1234.5678 with 2 gives 1,234.56, and 0.5 gives 0.5.
 */
export function amountText(value: Figure, decimals = 8): string {
  const plain = dec.cut(value, decimals)
  return plain === undefined ? '--' : groupThousands(plain)
}

/** The same with exactly so many decimals, for figures that stand in a column: 1234.5 with 2 gives 1,234.50. */
export function fixedText(value: Figure, decimals = 2): string {
  const plain = dec.pad(dec.cut(value, decimals), decimals)
  return plain === undefined ? '--' : groupThousands(plain)
}

const sizes: [size: number, letter: string][] = [
  [1e9, 'B'],
  [1e6, 'M'],
  [1e3, 'K'],
]

const chineseSizes: [size: number, letter: string][] = [
  [1e8, '亿'],
  [1e4, '万'],
]

/** The same as `shortText` for readers of Chinese: 123456 with 2 gives 12.34万. */
export function chineseText(value: Figure, decimals: number): string {
  const [size, letter] = chineseSizes.find(([size]) => dec.isAtLeast(value, size)) ?? []
  return size ? `${amountText(dec.div(value, size), decimals)}${letter}` : amountText(value, 2)
}

/** In short, where only the size of it matters: 1234 gives 1.23K. Figures in a column name the decimals of small ones. */
export function shortText(value: Figure, decimals?: number): string {
  const [size, letter] = sizes.find(([size]) => dec.isAtLeast(value, size)) ?? []
  if (size) return `${fixedText(dec.div(value, size))}${letter}`
  return decimals === undefined ? amountText(value, 2) : fixedText(value, decimals)
}
