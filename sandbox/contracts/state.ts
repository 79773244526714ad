import Big from 'big.js'
import type { Side } from '../../src/market/contracts/records.ts'
import {
  type ContractBillRecord,
  contractOrderStatus as is,
  type ContractOrderStatus,
  type ContractPositionHistory,
} from '../../src/trading/contracts/records.ts'
import type { UserCoupon } from '../../src/money/coupons/records.ts'
import { numberOf, perUser, textOf, type User } from '../frame/index.ts'
import type { Contract } from '../markets/contracts.ts'

export const fees = { maker: 0.0002, taker: 0.0005 }

/** Closes a position in part or whole when a price is reached. */
export interface Protection {
  takeProfit?: Big
  stopLoss?: Big
  /** All of it when absent, also of what is added later. */
  volume?: Big
  limit?: Big
  /** The price for the profit was reached, and this limit order takes it. */
  order?: Order
}

export interface Position {
  id: string
  contract: Contract
  side: Side
  leverage: number
  /** In contracts. */
  volume: Big
  price: Big
  margin: Big
  openFee: Big
  funding: Big
  openedAt: number
  /** Since when it has this size and price. */
  changedAt: number
  /** Its order carried this coupon. Such a position is merged with no other, and closes by itself at its time. */
  coupon?: UserCoupon
  closesAt?: number
  protection?: Protection
  /** The user was told that it is about to close by itself. */
  isAnnounced?: boolean
}

export interface Order {
  id: string
  contract: Contract
  side: Side
  kind: 'OPEN' | 'CLOSE'
  type: 1 | 2
  status: ContractOrderStatus
  leverage: number
  price: Big
  /** In contracts, and for a market order that opens also as it was ordered, in USDT. */
  volume: Big
  money?: Big
  filled: Big
  paid: Big
  fee: Big
  profit: Big
  margin: Big
  coupon?: UserCoupon
  positionId?: string
  createdAt: number
  updatedAt: number
  deals: { ctime: number; volume: string; price: string; fee: string; role: string }[]
}

export interface Desk {
  positions: Position[]
  /** What they were before they grew, shrank or ended. */
  earlier: (Position & { until: number })[]
  /** The newest first, like all lists here. */
  orders: Order[]
  closed: ContractPositionHistory[]
  bills: (ContractBillRecord & { contractId?: number })[]
  isMerged: boolean
}

/** Everything of a user's that has to do with contracts; the money itself lies in the ledger. */
export const deskOf = perUser((): Desk => ({
  positions: [],
  earlier: [],
  orders: [],
  closed: [],
  bills: [],
  isMerged: true,
}))

export const isPending = ({ status }: Order) => status !== is.filled && status !== is.cancelled && status !== is.expired

/** For records of one contract; of all when it isn't named. */
export const ofContract =
  (id: unknown) =>
  ({ contract }: { contract: Contract }): boolean =>
    !textOf(id) || contract.id === numberOf(id)

export const placeOf = (user: User) => ({ uid: user.uid, account: 'CONTRACT' as const, coin: 'USDT' })

/** 1 for a long position, which gains when the price rises, and -1 for a short one. */
export const directionOf = (side: Side) => (side === 'BUY' ? 1 : -1)

export const valueOf = (contract: Contract, volume: Big, price: Big.BigSource): Big =>
  volume.times(contract.multiplier).times(price)

export const profitAt = ({ contract, side, price, volume }: Position, now: Big.BigSource): Big =>
  valueOf(contract, volume, new Big(now).minus(price)).times(directionOf(side))

/** Who trades with trial funds bears no loss. */
export function ownProfit(position: Position, now: Big.BigSource): Big {
  const profit = profitAt(position, now)
  return position.coupon?.type === 'TRIAL' && profit.lt(0) ? new Big(0) : profit
}

/** The positions as they were at a time. */
export const positionsAt = ({ positions, earlier }: Desk, at: number): Position[] => [
  ...positions.filter(({ changedAt }) => changedAt <= at),
  ...earlier.filter(({ changedAt, until }) => changedAt <= at && at < until),
]

/** What may be closed that no pending order closes already. */
export function closable(desk: Desk, position: Position): Big {
  const closing = desk.orders
    .filter(order => order.kind === 'CLOSE' && order.positionId === position.id && isPending(order))
    .reduce((sum, order) => sum.plus(order.volume).minus(order.filled), new Big(0))
  return position.volume.minus(closing)
}

/** When nine tenths of the margin are lost, the position is closed by force. Nobody loses more than all of it. */
export function liquidationPrice({ contract, side, price, volume, margin }: Position, lost = 0.9): Big {
  if (volume.eq(0)) return new Big(0)
  const way = margin.times(lost).div(volume.times(contract.multiplier))
  const limit = price.minus(way.times(directionOf(side)))
  return limit.lt(0) ? new Big(0) : limit.round(contract.decimals)
}
