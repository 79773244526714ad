import { dec } from '@/lib/decimal'
import type { ContractRules, ContractSymbol } from './records'

/** Lists know less of a contract than its own record. Only a whole one counts: a guessed multiplier costs a fortune. */
export function readRules(record: ContractSymbol): ContractRules | undefined {
  const { contractName = '', multiplier, minPiece, maxPiece, pricePrecision } = record as Partial<ContractRules>
  const id = (record.contractId as number | undefined) ?? record.id
  const isWhole = id !== undefined && pricePrecision !== undefined && contractName
  if (!isWhole || ![multiplier, minPiece, maxPiece].every(dec.isPositive)) return undefined
  const base = record.base || contractName.split('-')[1] || ''
  return {
    ...(record as Partial<ContractRules>),
    id,
    contractName,
    base,
    multiplier,
    minPiece,
    maxPiece,
    pricePrecision,
  }
}
