import { amountText } from '@/lib/amounts'
import { dec, type Figure } from '@/lib/decimal'
import type { ContractUnit } from '@/trading/contracts/amounts'

/** The units in which a limit can be read, in the order in which taps lead through them. */
const units: ContractUnit[] = ['CONTRACT', 'BASE', 'QUOTE']
export const unitAfter = (unit: ContractUnit): ContractUnit => units[(units.indexOf(unit) + 1) % units.length]!

/** A fraction of 1 in percent: 0.0005 gives 0.05%. */
export function shareText(fraction: Figure): string {
  const percent = dec.mul(fraction, 100)
  return percent === undefined ? '--' : `${amountText(percent)}%`
}
