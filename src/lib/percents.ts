import type { Figure } from './decimal'
import { readNumber } from './numbers'

/** A change in percent with its sign, rounded towards zero: 12.345 gives +12.34%. */
export function formatPercent(value: Figure): string {
  const number = Number.parseFloat(String(value).replace('%', ''))
  if (!Number.isFinite(number) || number === 0) return '0.00%'
  const sign = number > 0 ? '+' : '-'
  const size = Math.abs(number)
  return size < 0.01 ? `<${sign}0.01%` : `${sign}${(Math.floor(size * 100) / 100).toFixed(2)}%`
}

/** How much a price changed, in percent and rounded: 2.136 gives +2.14%. Unknown reads "--". */
export function changeText(change: number | undefined): string {
  if (change === undefined || !Number.isFinite(change)) return '--'
  const size = Math.abs(change).toFixed(2)
  if (Number(size) === 0) return '0.00%'
  return `${change > 0 ? '+' : '-'}${size}%`
}

/** The colour of such a change. */
export function changeTone(change: number | undefined): 'rise' | 'fall' | undefined {
  const text = changeText(change)
  if (text === '--') return undefined
  return text.startsWith('-') ? 'fall' : 'rise'
}

interface PartlyFilledOrder {
  tradePercent?: Figure
}

/** How much of an order is filled; an untouched order reads "--%". */
export function calculateDealPercentage({ tradePercent }: PartlyFilledOrder): string {
  const share = readNumber(tradePercent)
  return share ? wholePercent(share) : '--%'
}

/** The same, but an untouched order reads "0%". */
export function calculateDealPercentage2({ tradePercent }: PartlyFilledOrder): string {
  const share = tradePercent === null ? Number.NaN : readNumber(tradePercent)
  return Number.isNaN(share) ? '--%' : wholePercent(share)
}

const wholePercent = (share: number): string => `${(share * 100).toFixed(0)}%`
