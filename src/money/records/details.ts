import { saysAnything } from '@/lib/values'
import type { FundsTransactionDetail, MovementDetails } from './records'

/** The types of movement that each part tells about. Trades between users have no type of their own. */
const types: Record<keyof MovementDetails, number[]> = {
  depositOffSideVO: [1],
  withdrawOffSideVO: [2],
  depositInSideVO: [3],
  withdrawInSideVO: [4, 10004],
  transferVO: [30, 32],
  rebateRailOpenAccountVO: [41],
  quickBuyDetailVO: [400],
  faitDepositVO: [10003],
  fiatWithdrawVO: [10009],
  c2cSellDetailVO: [],
  c2cBuyDetailVO: [],
}
const parts = Object.keys(types) as (keyof MovementDetails)[]

/**
 * A record with the part that tells of its own kind of movement. Some platforms send those of all other kinds along,
 * empty. Where the type names none that is there, every part counts that says anything.
 */
export function withOwnDetails(record: FundsTransactionDetail): FundsTransactionDetail {
  const told = parts.filter(part => saysAnything(record[part]))
  const own = told.filter(part => types[part].includes(Number(record.type)))
  const kept = own.length ? own : told
  const others = parts.filter(part => !kept.includes(part))
  return { ...record, ...Object.fromEntries(others.map(part => [part, undefined])) }
}
