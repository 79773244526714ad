import type { Figure } from '@/lib/decimal'
import type { ContractPosition, ContractPositionHistory } from '@/market/contracts/records'

/** An open position with the figures that its owner sees at this moment; plain ones, not written for the eye. */
export interface OpenResult {
  info: ContractPosition
  /** In percent of the margin, as `returnOf` gives it. */
  rate: Figure
  /** In USDT. */
  profit: Figure
  latestPrice: Figure
}

/** What the pictures of a position tell, open or closed. */
export interface SharedPosition {
  info: ContractPosition | ContractPositionHistory
  isClosed: boolean
  /** In percent. */
  rate: Figure
  profit: Figure
  openPrice: Figure
  /** The latest one while it is open, else the one at which it was closed. */
  price: Figure
}

/**
 * To share a position, put the answer into a ref and show it with
 * `<ContractSharePoster v-if="shared" :shared="shared" @close="shared = undefined" />`.
 */
export const shareOpen = ({ info, rate, profit, latestPrice }: OpenResult): SharedPosition => ({
  info,
  isClosed: false,
  rate,
  profit,
  openPrice: info.avgPrice,
  price: latestPrice,
})
