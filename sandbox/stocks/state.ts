import Big from 'big.js'
import type { Side } from '../../src/market/contracts/records.ts'
import { stockOrderStatus, type StockOrderStatus } from '../../src/trading/stocks/records.ts'
import type { UserCoupon } from '../../src/money/coupons/records.ts'
import { perUser, type User } from '../frame/index.ts'
import type { Account, Place } from '../frame/ledger.ts'
import type { Share } from '../markets/shares.ts'
import { type Fees, totalOf } from './fees.ts'

/** A part of an order that was carried out at one price. */
export interface Fill {
  id: string
  time: number
  shares: Big
  price: Big
  /** What the shares cost, without fees. */
  amount: Big
  /** What this part was charged: an order pays its least fees only once. */
  platformFee: Big
  marketFee: Big
  /** What of the platform's fee the user paid, and not a coupon. */
  ownFee: Big
}

/** Shares that were bought with a coupon lie apart from the others of their kind, and are sold by themselves. */
export interface Packet {
  coupon: UserCoupon
  share: Share
  /** What trial funds have paid of them and got back, each at its time. */
  loans: { time: number; amount: Big }[]
  /** What selling them has gained so far. */
  gained: Big
  /** When the platform sells what is left of them. */
  closesAt?: number
  /** Its owner knows that this is soon. */
  isAnnounced?: boolean
}

export interface Order {
  id: string
  share: Share
  side: Side
  isMarket: boolean
  shares: Big
  /** Where it was ordered for so much money: more than that is never spent, fees included. */
  money?: Big
  /** A purchase is paid from this account. */
  payer: Account
  /** Of a market order, how far the price may go. */
  limit: Big
  isForToday: boolean
  until: number
  status: StockOrderStatus
  createdAt: number
  updatedAt: number
  fills: Fill[]
  fees: Fees
  /** What a share had cost that is being sold. */
  cost?: Big
  /** Where it buys with a coupon, or sells what was bought with one. */
  packet?: Packet
  /** What the user paid where trial funds paid the rest. */
  own?: Big
  /** Of a sale, what went back to the trial funds that had paid for the shares. */
  returned?: Big
}

export interface Desk {
  /** The newest first. */
  orders: Order[]
  /** What the shares cost that are still held, by their place in the ledger. */
  costs: Map<string, Big>
  /** Profits of what was sold, by market. */
  realized: Record<Share['market'], Big>
  packets: Packet[]
}

/** A user's orders for shares; shares and money themselves lie in the ledger. */
export const deskOf = perUser((): Desk => ({
  orders: [],
  costs: new Map(),
  realized: { US: new Big(0), HK: new Big(0) },
  packets: [],
}))

export const currencyOf = ({ market }: Pick<Share, 'market'>) => (market === 'US' ? 'USD' : 'HKD')

export const shareCode = ({ code, market }: Share, packet?: Packet) =>
  `${code}.${market}${packet ? `~${packet.coupon.id}` : ''}`

/** Where the shares lie. */
export const sharesAt = ({ uid }: User, share: Share, packet?: Packet): Place => ({
  uid,
  account: `STOCK_${share.market}`,
  coin: shareCode(share, packet),
})

/** Shares are paid from the funding account, and what they bring goes back there. */
export const cashAt = ({ uid }: User, share: Share): Place => ({ uid, account: 'FUNDS', coin: currencyOf(share) })

export const isOpen = ({ status }: Order) => status === stockOrderStatus.open

const sumOf = (order: Order, field: 'shares' | 'amount') =>
  order.fills.reduce((sum, fill) => sum.plus(fill[field]), new Big(0))

export const filledShares = (order: Order) => sumOf(order, 'shares')
export const filledAmount = (order: Order) => sumOf(order, 'amount')
export const paidFees = (order: Order) => totalOf(order.fees)
