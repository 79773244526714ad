import { dec, type Figure } from '@/lib/decimal'
import type { C2CPublishRequest, C2CSupportedCoin, PayType } from '../records'

export interface OfferForm {
  isSale: boolean
  /** The total and the limits are in coins, or in the currency. */
  inCoins: boolean
  fiat: string
  coin: string
  price: string
  total: string
  range: [low: string, high: string]
  payTypes: PayType[]
}

interface Bounds {
  /** Of the whole offer. */
  least: string
  most?: string
  /** Of one customer's order. */
  lowest: string
  highest?: string
  decimals: number
}

/** What the platform allows for the coin, told in the form's unit. What it doesn't tell limits nothing here. */
export function boundsOf({ inCoins, price }: OfferForm, rule?: C2CSupportedCoin): Bounds {
  const decimals = inCoins ? rule?.coinDecimalCount || 2 : 2
  const write = (limit: Figure) => (inCoins ? limit : dec.mul(limit, dec.isPositive(price) ? price : undefined))
  const smallest = dec.raise('1e-40', decimals) ?? '0'
  // Rounded the other way, the least that is told would be refused.
  const atLeast = (limit: Figure) => dec.raise(write(limit), decimals) ?? smallest
  const atMost = (limit: Figure) => dec.cut(write(limit), decimals)
  return {
    least: atLeast(rule?.allCoinCountMin),
    most: atMost(rule?.allCoinCountMax),
    lowest: atLeast(rule?.singleStrokeCoinCountLimitMin),
    highest: atMost(rule?.singleStrokeCoinCountLimitMax),
    decimals,
  }
}

/** The most that one customer can take of a total. */
export const mostOf = (total: string, { highest = total }: Bounds): string | undefined => dec.min(highest, total)

/** What customers may take of a total at first: the middle between the smallest offer and all of it. */
export function startRange(total: string, bounds: Bounds): [string, string] | undefined {
  const { least, lowest, decimals } = bounds
  if (!dec.isPositive(total)) return undefined
  const most = mostOf(total, bounds)
  const part = dec.mul(dec.sub(total, least), 0.2)
  const low = dec.max(lowest, dec.cut(dec.add(least, part), decimals))
  const high = dec.min(most, dec.cut(dec.sub(total, part), decimals))
  const isRange = dec.compare(low, high) !== 1
  const ends = isRange ? [low, high] : [dec.min(lowest, most), most]
  return ends.map(end => dec.plain(end) ?? '0') as [string, string]
}

/** Whether one customer's order can be as small and as large as the merchant wants it. */
const isWithin = ([low, high]: OfferForm['range'], total: string, bounds: Bounds): boolean =>
  dec.isAtLeast(low, bounds.lowest) && dec.isAtLeast(mostOf(total, bounds), high)

export type OfferProblem = 'total' | 'least' | 'most' | 'balance' | 'unknownBalance' | 'price' | 'range' | 'methods'

/** The first thing that keeps an offer from being published. A merchant sells only what the own price is paid for. */
export function findProblem(form: OfferForm, bounds: Bounds, balance: Figure): OfferProblem | undefined {
  const { isSale, inCoins, total, price, range, payTypes } = form
  if (!dec.isPositive(price)) return 'price'
  if (!dec.isPositive(total)) return 'total'
  if (dec.compare(total, bounds.least) === -1) return 'least'
  if (dec.compare(total, bounds.most) === 1) return 'most'
  if (isSale && dec.plain(balance) === undefined) return 'unknownBalance'
  if (isSale && !dec.isAtLeast(inCoins ? balance : dec.mul(balance, price), total)) return 'balance'
  if (!isWithin(range, total, bounds)) return 'range'
  return payTypes.length ? undefined : 'methods'
}

export function createOffer({
  isSale,
  inCoins,
  fiat,
  coin,
  price,
  total,
  range,
  payTypes,
}: OfferForm): C2CPublishRequest {
  const [low, high] = range
  const common = {
    orderType: isSale ? 1 : 0,
    fiatType: fiat,
    coin,
    price: Number(price),
    amount: total,
    payTypeList: payTypes,
  } as const
  return inCoins
    ? { ...common, type: 0, sellCount: total, limitMinCount: low, limitMaxCount: high }
    : { ...common, type: 1, sellAmount: total, limitMinAmount: low, limitMaxAmount: high }
}
