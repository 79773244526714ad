import { priceDecimals } from '@/market/contracts/rules'
import type { Sends } from '@/api/operations'
import type { TextKey } from '@/i18n'
import { dec, type Figure } from '@/lib/decimal'
import type { ContractPosition } from './records'
import { closableOf } from './close-position'

export type Trigger = 'takeProfit' | 'stopLoss'

/** At which prices a position closes by itself. */
type Prices = Record<Trigger, string>

export interface ProtectionForm extends Prices {
  /** In contracts. */
  volume: string
  /** The profit is taken by a limit order at its price, or at the market. */
  isLimit: boolean
}

/** What is set on a position. The platform writes nothing or 0 where there is none. */
export const protectionOf = ({ otoProfitPrice, otoLossPrice }: ContractPosition): Prices => ({
  takeProfit: dec.isPositive(otoProfitPrice) ? (dec.plain(otoProfitPrice) ?? '') : '',
  stopLoss: dec.isPositive(otoLossPrice) ? (dec.plain(otoLossPrice) ?? '') : '',
})

export const isProtected = (position: ContractPosition): boolean =>
  Object.values(protectionOf(position)).some(price => price !== '')

/** 1 where a position gains when the price rises, else -1. */
const directionOf = ({ side }: ContractPosition) => (side === 'BUY' ? 1 : -1)

/** What closing at a price brings in percent of the margin, counted from the price at which the position was opened. */
export function returnAt(price: Figure, position: ContractPosition): string | undefined {
  const { avgPrice, leverageLevel } = position
  const way = dec.mul(dec.sub(price, avgPrice), directionOf(position) * leverageLevel * 100)
  return dec.round(dec.div(way, avgPrice), 2)
}

/** The price that brings so many percent. */
export function priceAt(percent: Figure, position: ContractPosition): string | undefined {
  const { avgPrice, leverageLevel } = position
  const way = dec.div(dec.mul(percent, directionOf(position)), leverageLevel * 100)
  const price = dec.round(dec.mul(avgPrice, dec.add(1, way)), priceDecimals(position))
  return dec.isPositive(price) ? price : undefined
}

/** Whether the position is closed by force before its stop is reached: then its whole margin is lost. */
export const isTooLate = (stopLoss: Figure, position: ContractPosition): boolean =>
  dec.isPositive(position.reducePrice) && dec.compare(stopLoss, position.reducePrice) === -directionOf(position)

type Problems = Partial<Record<Trigger | 'volume', TextKey>>

/** The keys of what is wrong: each check with the text for a long position and the one for a short. */
type Check = [fails: boolean, long: TextKey, short: TextKey]

/**
 * Profits are taken beyond the last price and the opening price, losses stopped before them and before the position is
 * closed by force. Prices far from the opening price are taken for a slip.
 */
export function findProblems(position: ContractPosition, form: ProtectionForm, last: Figure): Problems {
  const { avgPrice } = position
  const isLong = position.side === 'BUY'
  /** Above 0 where the position gains, seen from another price; of an unknown price nothing holds. */
  const way = (price: string, from: Figure) => (dec.compare(price, from) ?? Number.NaN) * directionOf(position)
  const firstOf = (checks: Check[]) => checks.find(([fails]) => fails)?.[isLong ? 1 : 2]
  const { takeProfit, stopLoss, volume } = form

  const problems: Problems = {
    takeProfit: firstOf([
      [way(takeProfit, last) <= 0, 'ct.longTakeProfitHigher', 'ct.shortTakeProfitLower'],
      [way(takeProfit, avgPrice) <= 0, 'nt.longTakeProfitTriggerAboveEntry', 'nt.shortTakeProfitTriggerBelowEntry'],
      [
        way(takeProfit, isLong ? dec.mul(avgPrice, 2.5) : dec.div(avgPrice, 2.5)) > 0,
        'nt.longTakeProfitLimit',
        'nt.shortTakeProfitLimit',
      ],
    ]),
    stopLoss: firstOf([
      [way(stopLoss, last) >= 0, 'ct.longStopLossLower', 'ct.shortStopLossHigher'],
      [way(stopLoss, avgPrice) >= 0, 'nt.longStopLossTriggerBelowEntry', 'nt.shortStopLossTriggerAboveEntry'],
      [isTooLate(stopLoss, position), 'nt.longStopLossBelowLiquidation', 'nt.shortStopLossAboveLiquidation'],
      [way(stopLoss, dec.mul(avgPrice, isLong ? 0.5 : 2)) < 0, 'nt.longStopLossLimit', 'nt.shortStopLossLimit'],
    ]),
    volume: dec.compare(volume, closableOf(position)) === 1 ? 'nt.closeAmountExceedsLimit' : undefined,
  }
  return Object.fromEntries(Object.entries(problems).filter(([, key]) => key))
}

/** Nothing while both prices are empty or something is wrong. On a silent line the opening price has to do. */
export function createProtection(
  position: ContractPosition,
  form: ProtectionForm,
  last: Figure,
): Sends<'otoPosition'> | undefined {
  const { takeProfit, stopLoss, volume, isLimit } = form
  const given = [takeProfit, stopLoss].filter(price => price !== '')
  if (!given.length || ![...given, volume].every(dec.isPositive)) return undefined
  if (Object.keys(findProblems(position, form, last)).length) return undefined
  const { positionId, price } = position
  const order = { positionId, takeProfitPrice: takeProfit, stopLossPrice: stopLoss, price, volume }
  return isLimit && takeProfit ? { ...order, closeProfitPrice: takeProfit } : order
}
