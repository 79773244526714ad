import type { Sends } from '@/api/operations'
import type { TextKey } from '@/i18n'
import { dec, type Figure } from '@/lib/decimal'
import { type ContractSize, type ContractUnit, worthOf } from '@/trading/contracts/amounts'
import type { ContractRules, Side } from '@/market/contracts/records'
import { capacityOf, contractsIn, limitsOf, marginOf, ownMargin, type Sizing } from '@/trading/contracts/order-amounts'
import type { OrderCoupon } from '@/money/coupons/order-coupon'

/** One side of the form, as it stands when its button is pressed. */
export interface Press {
  side: Side
  isLimit: boolean
  /** Of this side, in the unit of its sizing: as it was typed, or so many contracts that the slider stands for. */
  amount: string
  sizing: Sizing & { rules: ContractRules }
  /** How far from the mark price a market order may be filled, in percent. */
  slippage: string
  coupon?: OrderCoupon
}

/** What the platform knows of the user. */
export interface Standing {
  isLogin: boolean
  /** In the funding account, from where money can be moved here. */
  funds: Figure
  /** How many coupons an order could carry. */
  coupons: number
  /** Where the user is, nobody trades before the advanced verification. */
  needsIdentity: boolean
  /** Where the user is, contracts are restricted. */
  isRestricted: boolean
  /** Disclosure and questionnaire are done. */
  hasAcknowledged: boolean
}

/** A text by its key, with an amount in its unit. */
export interface Problem {
  key: TextKey
  amount?: string
  unit?: ContractUnit
}

/** What has to be done before the order: where to go, what to put right, or what to decide. */
export type Obstacle =
  | { kind: 'login' | 'transfer' | 'funds' | 'identity' | 'capacity' | 'leverage' | 'disclosure' | 'coupon' }
  | { kind: 'amount' | 'payment'; problem?: Problem }

export const trialOf = (coupon: OrderCoupon | undefined): Figure =>
  coupon?.type === 'TRIAL' ? coupon.amount : undefined

/** Whether one order may be so small or so large. What a coupon pays alone needs only the contract's own least. */
export function findLimitProblem(amount: string, sizing: Sizing): Problem | undefined {
  if (!dec.isPositive(amount)) return undefined
  const { balance, rules, unit } = sizing
  const { least, most } = limitsOf(sizing)
  const isTooSmall =
    (dec.isPositive(balance) && dec.compare(amount, least) === -1) ||
    dec.compare(contractsIn(amount, sizing), rules.minPiece) === -1
  if (isTooSmall) return { key: 'ct.minimumOrderAmount', amount: least, unit }
  return dec.compare(amount, most) === 1 ? { key: 'ct.maximumOrderAmount', amount: most, unit } : undefined
}

function findEntryProblem({ isLimit, amount, sizing, coupon }: Press): Obstacle | undefined {
  const isEmpty = !dec.isPositive(amount)
  if (isLimit && !dec.isPositive(sizing.price) && !isEmpty) {
    return { kind: 'amount', problem: { key: 'ct.ctNew.enterValidQtyAndPrice' } }
  }
  if (!isEmpty) return undefined
  // An empty field speaks for itself; with a coupon it looks as if the coupon were the amount.
  return { kind: 'amount', problem: coupon && { key: 'ct.validQuantity' } }
}

const contractsOf = ({ amount, sizing }: Press) => contractsIn(amount, sizing)

function findMoneyProblem(press: Press): Obstacle | undefined {
  const { amount, sizing, coupon } = press
  const problem = findLimitProblem(amount, sizing)
  const capacity = capacityOf(sizing)
  if (!coupon && !dec.isPositive(capacity)) return { kind: 'capacity' }
  if (problem) return { kind: 'amount', problem }
  const contracts = contractsOf(press)
  if (!coupon && dec.compare(contracts, capacity) === 1) return { kind: 'capacity' }
  const payment = ownMargin(marginOf(contracts, sizing), sizing.trial)
  return dec.isAtLeast(sizing.balance, payment)
    ? undefined
    : { kind: 'payment', problem: { key: 'ct.ctNew.insufficientBalance' } }
}

/** The first thing that stands between a press and the confirmation; nothing when the order can be confirmed. */
export function findObstacle(press: Press, user: Standing): Obstacle | undefined {
  const { sizing, coupon } = press
  if (!user.isLogin) return { kind: 'login' }
  if (!dec.isPositive(sizing.balance) && !user.coupons) {
    return { kind: dec.isPositive(user.funds) ? 'transfer' : 'funds' }
  }
  if (user.needsIdentity) return { kind: 'identity' }
  const wrong = findEntryProblem(press) ?? findMoneyProblem(press)
  if (wrong) return wrong
  if (user.isRestricted && sizing.leverage > 1) return { kind: user.hasAcknowledged ? 'leverage' : 'disclosure' }
  // What the order doesn't need of the trial funds is lost.
  return dec.compare(marginOf(contractsOf(press), sizing), trialOf(coupon)) === -1 ? { kind: 'coupon' } : undefined
}

/** An order as the user reads it, and the request that it is. */
export interface WantedOrder {
  contractName: string
  pricePrecision: number
  size: ContractSize
  margin: string
  /** Unknown where the contract doesn't tell its fees. */
  fee?: string
  coupon?: OrderCoupon
  request: Sends<'createOrder'>
}

function couponFields(coupon: OrderCoupon | undefined) {
  if (!coupon) return {}
  return coupon.type === 'TRIAL'
    ? { trialCouponId: coupon.id, trialCouponAmount: coupon.amount }
    : { couponId: coupon.id }
}

/** Contracts are ordered, whatever was typed: the user gets exactly what they read. Nothing while a figure is unknown. */
export function createOrder(press: Press): WantedOrder | undefined {
  const { side, isLimit, sizing, slippage, coupon } = press
  const { rules, leverage } = sizing
  const contracts = contractsOf(press)
  const [price, margin] = [dec.plain(sizing.price), marginOf(contracts, sizing)]
  if (!price || !contracts || !margin) return undefined
  return {
    contractName: rules.contractName,
    pricePrecision: rules.pricePrecision,
    size: { contracts, multiplier: rules.multiplier, price },
    margin,
    fee: dec.mul(worthOf(contracts, rules.multiplier, price), isLimit ? rules.makerFee : rules.takerFee),
    coupon,
    request: {
      // The market says the price of a market order.
      price: isLimit ? price : '',
      orderVolumeType: 'CONTRACT',
      volume: contracts,
      leverageLevel: leverage,
      contractSymbolId: rules.id,
      orderType: isLimit ? 1 : 2,
      side,
      ...(!isLimit && { slippageRate: dec.div(slippage, 100) }),
      ...couponFields(coupon),
    },
  }
}

/** The figures of a confirmation hold while the price has moved by less than this fraction of 1. */
const stillHolds = 0.01

/** Whether the market has left the price by which a market order was made: further than that, or than the user tolerates. */
export function isOutdated({ request, size }: WantedOrder, latest: Figure): boolean {
  const tolerated = dec.min(request.slippageRate, stillHolds)
  const ratio = dec.div(latest, size.price)
  return dec.compare(ratio, dec.add(1, tolerated)) === 1 || dec.compare(ratio, dec.sub(1, tolerated)) === -1
}

/** A limit so far from the market that it may wait for long, or so far beyond it that the order doesn't wait at all. */
export function judgeLimit(
  { side, orderType, price }: WantedOrder['request'],
  latest: Figure,
): 'waits' | 'atOnce' | undefined {
  const ratio = orderType === 1 ? dec.div(price, latest) : undefined
  const [low, high] = side === 'BUY' ? [0.85, 1.01] : [0.99, 1.15]
  const isLow = dec.compare(ratio, low) === -1
  const isHigh = dec.compare(ratio, high) === 1
  if (side === 'BUY' ? isLow : isHigh) return 'waits'
  return isLow || isHigh ? 'atOnce' : undefined
}
