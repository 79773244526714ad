import type { Sends } from '@/api/operations'
import { dec, type Figure } from '@/lib/decimal'
import { capacityOf, limitsOf, marginOf, orderable, ownMargin, type Sizing } from '@/trading/contracts/order-amounts'
import type { ContractRules, Side } from '@/market/contracts/records'
import type { OrderCoupon } from '@/money/coupons/order-coupon'

/** One side of the form, as it stands when its button is pressed. */
export interface Press {
  side: Side
  isLimit: boolean
  /** Of this side, in the chosen unit. */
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

/** A text by its key, with an amount of the chosen unit. */
export interface Problem {
  key: string
  amount?: string
}

/** What has to be done before the order: where to go, what to put right, or what to decide. */
export type Obstacle =
  | { kind: 'login' | 'transfer' | 'funds' | 'identity' | 'capacity' | 'leverage' | 'disclosure' | 'coupon' }
  | { kind: 'amount' | 'payment'; problem?: Problem }

export const trialOf = (coupon: OrderCoupon | undefined): Figure =>
  coupon?.type === 'TRIAL' ? coupon.amount : undefined

/** Whether one order may be so small or so large. An order that a coupon pays alone has no least amount. */
export function findLimitProblem(amount: string, sizing: Sizing): Problem | undefined {
  if (!dec.isPositive(amount)) return undefined
  const { least, most } = limitsOf(sizing)
  if (dec.isPositive(sizing.balance) && dec.compare(amount, least) === -1) {
    return { key: 'ct.minimumOrderAmount', amount: least }
  }
  return dec.compare(amount, most) === 1 ? { key: 'ct.maximumOrderAmount', amount: most } : undefined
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

function findMoneyProblem({ amount, sizing, coupon }: Press): Obstacle | undefined {
  const problem = findLimitProblem(amount, sizing)
  const capacity = capacityOf(sizing)
  if (!coupon && !dec.isPositive(capacity)) return { kind: 'capacity' }
  if (problem) return { kind: 'amount', problem }
  const each = { CONTRACT: 1, BASE: sizing.rules.multiplier, QUOTE: undefined }[sizing.unit]
  if (!coupon && dec.compare(amount, dec.mul(capacity, each)) === 1) return { kind: 'capacity' }
  const payment = ownMargin(marginOf(amount, sizing), sizing.trial)
  return dec.isAtLeast(sizing.balance, payment)
    ? undefined
    : { kind: 'payment', problem: { key: 'ct.ctNew.insufficientBalance' } }
}

/** The first thing that stands between a press and the confirmation; nothing when the order can be confirmed. */
export function findObstacle(press: Press, user: Standing): Obstacle | undefined {
  const { amount, sizing, coupon } = press
  if (!user.isLogin) return { kind: 'login' }
  if (!dec.isPositive(sizing.balance) && !user.coupons) {
    return { kind: dec.isPositive(user.funds) ? 'transfer' : 'funds' }
  }
  if (user.needsIdentity) return { kind: 'identity' }
  const wrong = findEntryProblem(press) ?? findMoneyProblem(press)
  if (wrong) return wrong
  if (user.isRestricted && sizing.leverage > 1) return { kind: user.hasAcknowledged ? 'leverage' : 'disclosure' }
  // What the order doesn't need of the trial funds is lost.
  return dec.compare(marginOf(amount, sizing), trialOf(coupon)) === -1 ? { kind: 'coupon' } : undefined
}

/** An order as the user reads it, and the request that it is. */
export interface WantedOrder {
  contractName: string
  pricePrecision: number
  margin: string
  coupon?: OrderCoupon
  request: Sends<'createOrder'>
}

function couponFields(coupon: OrderCoupon | undefined) {
  if (!coupon) return {}
  return coupon.type === 'TRIAL'
    ? { trialCouponId: coupon.id, trialCouponAmount: coupon.amount }
    : { couponId: coupon.id }
}

/** Nothing while a figure is unknown. */
export function createOrder({
  side,
  isLimit,
  amount: typed,
  sizing,
  slippage,
  coupon,
}: Press): WantedOrder | undefined {
  const { rules, unit, leverage } = sizing
  const volume = orderable(typed, sizing)
  const [price, margin] = [dec.plain(sizing.price), marginOf(volume, sizing)]
  if (!price || !volume || !margin) return undefined
  return {
    contractName: rules.contractName,
    pricePrecision: rules.pricePrecision,
    margin,
    coupon,
    request: {
      // The market says the price of a market order.
      price: isLimit ? price : '',
      orderVolumeType: unit,
      volume,
      leverageLevel: leverage,
      contractSymbolId: rules.id,
      orderType: isLimit ? 1 : 2,
      side,
      ...(!isLimit && { slippageRate: dec.div(slippage, 100) }),
      ...couponFields(coupon),
    },
  }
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
