import { dec } from '@/lib/decimal'
import type { ContractRules, ContractSymbol } from './records'

/** Other lists keep a contract's id beside one of their own. */
export const contractIdOf = ({ contractId, id }: ContractSymbol): number => contractId ?? id

/** Prices of a contract that doesn't say how fine they are have three decimals. */
export const priceDecimals = (of: { pricePrecision?: number } | undefined): number => of?.pricePrecision || 3

/** Lists know less of a contract than its own record. Only a whole one counts: a guessed multiplier costs a fortune. */
export function readRules(record: ContractSymbol): ContractRules | undefined {
  const { contractName, multiplier, minPiece, maxPiece } = record
  if (!contractName || ![multiplier, minPiece, maxPiece].every(dec.isPositive)) return undefined
  return {
    ...record,
    id: contractIdOf(record),
    contractName,
    base: record.base || contractName.split('-')[1] || '',
    multiplier,
    minPiece,
    maxPiece,
    pricePrecision: priceDecimals(record),
  }
}
