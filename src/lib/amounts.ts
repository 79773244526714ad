import { dec, type Figure } from './decimal'
import { floorTo, groupThousands, isEmpty, plainText, readNumber } from './numbers'

// Texts for the eye. None of them goes back into a sum, a comparison or a request: that is what `dec` is for.

/** Grouped and cut to at most that many decimals: 1234.5678 gives 1,234.56. */
export function m(value: Figure, decimals = 2): string {
  const number = value === null ? Number.NaN : readNumber(value)
  if (Number.isNaN(number)) return '0.00'
  const [whole = '', fraction = ''] = number.toFixed(20).split('.')
  const kept = fraction.replace(/0+$/, '').slice(0, decimals)
  return groupThousands(kept ? `${whole}.${kept}` : whole)
}

/** Grouped and rounded to exactly that many decimals: 1234.5 gives 1,234.50. */
export function mm(value: Figure, decimals = 2): string {
  return groupThousands((readNumber(value) || 0).toFixed(decimals))
}

/** Grouped, with the more decimals the smaller the amount: 12345.678 gives 12,346 and 0.5 gives 0.500000. */
export function formatAmount(value: Figure): string {
  if (isEmpty(value)) return '--'
  const number = readNumber(typeof value === 'string' ? value.replaceAll(',', '') : value)
  if (Number.isNaN(number)) return '--'
  if (number === 0) return '0'
  return groupThousands(number.toFixed(decimalsBySize(Math.abs(number))))
}

function decimalsBySize(size: number): number {
  if (size >= 10000) return 0
  if (size >= 100) return 2
  return size >= 1 ? 4 : 6
}

/** USDT with 2, 4 or 8 decimals, rounded down. */
export function formatUsdt(value: Figure): string {
  return groupThousands(formatUsdtNum(value))
}

/** The same without commas. */
export function formatUsdtNum(value: Figure): string {
  const number = isEmpty(value) ? Number.NaN : readNumber(value)
  if (Number.isNaN(number)) return '--'
  if (number === 0) return '0'
  const decimals = usdtDecimals(Math.abs(number))
  return floorTo(number, decimals).toFixed(decimals)
}

function usdtDecimals(size: number): number {
  if (size < 0.001) return 8
  return size < 1 ? 4 : 2
}

/** Grouped with 8 decimals, or with 2. What is not a number comes back as it is. */
export function formatThousand<T extends Figure>(value: T, twoDecimals?: unknown): string | T {
  const number = readNumber(value)
  return Number.isNaN(number) ? value : groupThousands(number.toFixed(twoDecimals ? 2 : 8))
}

/** Grouped, with the decimals the number has, at most `decimals`. */
export function formatThousandnew(value: Figure, decimals?: unknown): string {
  const number = readNumber(value)
  if (isEmpty(value) || Number.isNaN(number)) return ''
  return groupThousands(String(typeof decimals === 'number' ? Number(number.toFixed(decimals)) : number))
}

/** Grouped with exactly 2 decimals. */
export function toThousandsFixed2(value: Figure): string {
  return isEmpty(value) || Number.isNaN(readNumber(value)) ? '' : mm(value)
}

export function toThousandsWithUnit(value: Figure): string {
  const number = readNumber(value)
  return Number.isNaN(number) ? '' : groupThousands(String(number))
}

/** Puts commas into a figure and leaves every one of its digits. */
export function formatNumberWithCommas(value: Figure): string {
  return groupThousands(plainText(value))
}

/** Plain notation without trailing zeros, for figures that may be tiny: 1.5e-7 gives 0.00000015. */
export function normalNumber(value: Figure, decimals = 16): string {
  const plain = dec.plain(value) ?? '0'
  const isTiny = /e-/i.test(String(readNumber(value)))
  return (isTiny ? plain : dec.round(plain, decimals)) ?? '0'
}

/** The font size at which an amount of that length fits into a balance header. */
export function maxFontSize(value: Figure): number {
  const { length } = String(value ?? '')
  if (length <= 12) return 72
  if (length <= 15) return 60
  if (length <= 18) return 52
  return length <= 20 ? 44 : 40
}

const QUOTED_PER_THOUSAND = new Set(['SHIBUSDT', 'PEPEUSDT', 'SHIB', 'PEPE'])

/** 1000 for contracts that are quoted per thousand coins. */
export const get1000 = (symbol: string | null | undefined): 1000 | '' =>
  QUOTED_PER_THOUSAND.has(symbol?.toUpperCase() ?? '') ? 1000 : ''
