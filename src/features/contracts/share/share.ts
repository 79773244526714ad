import { shallowRef } from 'vue'
import type { Figure } from '@/lib/decimal'
import type { ContractPosition, ContractPositionHistory } from '@/trading/contracts/records'
import { sessionEnd } from '@/store/session-life'

/** An open position with the figures that its owner sees at this moment; plain ones, not written for the eye. */
export interface OpenResult {
  info: ContractPosition
  /** In percent of the margin, as `returnOf` gives it. */
  rate: Figure
  /** In USDT. */
  profit: Figure
  latestPrice: Figure
}

/** What the pictures of a position tell: one that is open, or one that was closed. */
export type ContractResult = ({ kind: 'open' } & OpenResult) | { kind: 'closed'; info: ContractPositionHistory }

/** What the pictures over the trade screen tell; nothing while they are closed. */
export const shared = shallowRef<ContractResult>()
sessionEnd.add(() => (shared.value = undefined))

/** Offers pictures of an open position. */
export const sharePosition = (result: OpenResult) => void (shared.value = { kind: 'open', ...result })
