import type { Sends } from '@/api/operations'
import { dec, type Figure } from '@/lib/decimal'
import type { ContractPosition } from '@/market/contracts/records'

export interface ProtectionForm {
  takeProfit: string
  stopLoss: string
}

/** What is set on a position. The platform writes nothing or 0 where there is none. */
export const protectionOf = ({ otoProfitPrice, otoLossPrice }: ContractPosition): ProtectionForm => ({
  takeProfit: dec.isPositive(otoProfitPrice) ? (dec.plain(otoProfitPrice) ?? '') : '',
  stopLoss: dec.isPositive(otoLossPrice) ? (dec.plain(otoLossPrice) ?? '') : '',
})

export const isProtected = (position: ContractPosition): boolean =>
  Object.values(protectionOf(position)).some(price => price !== '')

type Problems = Partial<Record<keyof ProtectionForm, string>>

/**
 * The keys of what is wrong with the prices: profits are taken beyond the last price, losses are stopped before the
 * position is closed by force.
 */
export function findProblems(position: ContractPosition, form: ProtectionForm, last: Figure): Problems {
  const isLong = position.side === 'BUY'
  /** Above 0 where the position gains, seen from another price; of an unknown price nothing holds. */
  const way = (price: string, from: Figure) => (dec.compare(price, from) ?? Number.NaN) * (isLong ? 1 : -1)

  const problems: Problems = {}
  if (way(form.takeProfit, last) <= 0) {
    problems.takeProfit = isLong ? 'ct.longTakeProfitHigher' : 'ct.shortTakeProfitLower'
  }
  if (way(form.stopLoss, last) >= 0) {
    problems.stopLoss = isLong ? 'ct.longStopLossLower' : 'ct.shortStopLossHigher'
  } else if (dec.isPositive(position.reducePrice) && way(form.stopLoss, position.reducePrice) < 0) {
    problems.stopLoss = isLong ? 'nt.longStopLossBelowLiquidation' : 'nt.shortStopLossAboveLiquidation'
  }
  return problems
}

/** For the whole position. Nothing while both prices are empty, one is wrong, or the last price is unknown. */
export function createProtection(
  position: ContractPosition,
  form: ProtectionForm,
  last: Figure,
): Sends<'otoPosition'> | undefined {
  const given = [form.takeProfit, form.stopLoss].filter(price => price !== '')
  if (!given.length || !given.every(dec.isPositive) || !dec.isPositive(last)) return undefined
  if (Object.keys(findProblems(position, form, last)).length) return undefined
  const { positionId, price, volume } = position
  return { positionId, takeProfitPrice: form.takeProfit, stopLossPrice: form.stopLoss, price, volume: String(volume) }
}
