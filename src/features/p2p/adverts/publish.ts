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
  least: Figure
  most: Figure
  /** Of one customer's order. */
  lowest: Figure
  highest: Figure
  decimals: number
}

/** What the platform allows for the coin, told in the form's unit. Without a price nothing is known in a currency. */
export function boundsOf({ inCoins, price }: OfferForm, rule?: C2CSupportedCoin): Bounds {
  const write = (figure: Figure) =>
    inCoins ? figure : dec.cut(dec.mul(figure, dec.isPositive(price) ? price : undefined), 2)
  return {
    least: write(rule?.allCoinCountMin),
    most: write(rule?.allCoinCountMax),
    lowest: write(rule?.singleStrokeCoinCountLimitMin),
    highest: write(rule?.singleStrokeCoinCountLimitMax),
    decimals: inCoins ? (rule?.coinDecimalCount ?? 8) : 2,
  }
}

/** What customers may take of a total at first: the middle between the smallest offer and all of it. */
export function startRange(total: string, bounds: Bounds): [string, string] | undefined {
  const { least, lowest, highest, decimals } = bounds
  if (!dec.isPositive(total) || lowest === undefined || highest === undefined) return undefined
  const most = dec.min(highest, total)
  const part = dec.mul(dec.sub(total, least), 0.2)
  const low = dec.max(lowest, dec.cut(dec.add(least, part), decimals))
  const high = dec.min(most, dec.cut(dec.sub(total, part), decimals))
  const isRange = dec.compare(low, high) !== 1
  const ends = isRange ? [low, high] : [dec.min(lowest, most), most]
  return ends.map(end => dec.plain(end) ?? '0') as [string, string]
}

/** Whether one customer's order can be as small and as large as the merchant wants it. */
const isWithin = ([low, high]: OfferForm['range'], total: string, { lowest, highest }: Bounds): boolean =>
  dec.isAtLeast(low, lowest) && dec.isAtLeast(dec.min(highest, total), high)

export type OfferProblem = 'coin' | 'total' | 'least' | 'most' | 'balance' | 'price' | 'range' | 'methods'

/** The first thing that keeps an offer from being published. A merchant sells only what the own price is paid for. */
export function findProblem(form: OfferForm, bounds: Bounds, balance: Figure): OfferProblem | undefined {
  const { isSale, inCoins, total, price, range, payTypes, coin, fiat } = form
  if (!coin || !fiat) return 'coin'
  if (!dec.isPositive(price)) return 'price'
  if (!dec.isPositive(total)) return 'total'
  if (bounds.least === undefined || bounds.most === undefined) return 'coin'
  if (dec.compare(total, bounds.least) === -1) return 'least'
  if (dec.compare(total, bounds.most) === 1) return 'most'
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
    price,
    amount: total,
    payTypeList: payTypes,
  } as const
  return inCoins
    ? { ...common, type: 0, sellCount: total, limitMinCount: low, limitMaxCount: high }
    : { ...common, type: 1, sellAmount: total, limitMinAmount: low, limitMaxAmount: high }
}
