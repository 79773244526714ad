import type { TextKey } from '@/i18n'
import { dec, type Figure } from '@/lib/decimal'
import type { Side } from '@/market/contracts/records'
import type { StockTradeRule } from '@/market/stocks/records'
import { feesOf } from './fee-rules'

/** Hong Kong dollars for one of the United States, in which the platform tells limits and coupons. */
const hongKongDollars = '7.75'

/** What an order may take of the money, or of the platform's limit: the rest is for fees and for a price that moves. */
const usable = '0.95'

/** How a stock is traded. */
export interface Units {
  market: string
  /** Shares of one trading unit. */
  lot: string
}

export const readUnits = (market: string, rule: Pick<StockTradeRule, 'lotSize'> | undefined): Units => ({
  market,
  lot: (dec.isPositive(rule?.lotSize) && dec.plain(rule?.lotSize)) || '1',
})

export const currencyOf = (market: string): 'USD' | 'HKD' => (market === 'HK' ? 'HKD' : 'USD')

/** A limit of the platform, or the worth of a coupon, in the currency of a market; nothing while there is none. */
export const fromDollars = (market: string, dollars: Figure): string | undefined =>
  dec.isPositive(dollars) ? dec.mul(dollars, market === 'HK' ? hongKongDollars : 1) : undefined

const wholeLots = (shares: Figure, lot: string) => dec.mul(dec.cut(dec.div(shares, lot), 0), lot)

/** Shares in the United States come in parts, in Hong Kong only in whole trading units. Never more than there are. */
export const cutShares = (shares: Figure, { market, lot }: Units): string | undefined =>
  market === 'HK' ? wholeLots(shares, lot) : dec.cut(shares, 5)

/** Shares in the United States come in parts. What is held can always be sold to its last digit. */
export function sharesDecimals(market: string, held?: Figure): number {
  const digits = dec.plain(held)?.split('.')[1]?.length ?? 0
  return Math.max(digits, market === 'HK' ? 0 : 5)
}

export const isWholeLots = (shares: Figure, { lot }: Pick<Units, 'lot'>): boolean =>
  dec.compare(shares, wholeLots(shares, lot)) === 0

const orLess = (amount: string | undefined, most: Figure) =>
  dec.plain(most) === undefined ? amount : dec.min(amount, most)

/**
 * What can be bought with so much money, and with no more than `most`; a limit that is unknown holds nobody back. Less
 * than a trading unit is nothing.
 */
export function buyableShares(units: Units, money: Figure, price: Figure, most?: Figure): string | undefined {
  if (!dec.isPositive(price)) return undefined
  const shares = cutShares(dec.div(dec.mul(orLess(dec.plain(money), most), usable), price), units)
  return dec.compare(shares, units.lot) === -1 ? '0' : shares
}

/** What can be sold of the shares that are free in one order worth no more than `most`: all to the last digit, or whole lots. */
export function sellableShares({ market, lot }: Units, held: Figure, price: Figure, most?: Figure): string | undefined {
  if (!dec.isPositive(price)) return undefined
  const shares = orLess(dec.plain(held), dec.cut(dec.div(dec.mul(most, usable), price), 0))
  return market === 'HK' ? wholeLots(shares, lot) : shares
}

/** An order's shares, what they are worth at a price, and what trading them is charged. Both are whole cents. */
export interface Costs {
  shares: string
  worth: string
  fees: string
}

/** Nothing while the price is unknown. */
export function costsOf(
  { market }: Pick<Units, 'market'>,
  side: Side,
  shares: Figure,
  price: Figure,
): Costs | undefined {
  const [count, worth] = [dec.plain(shares), dec.round(dec.mul(shares, price), 2)]
  if (!count || !worth) return undefined
  const fees = dec.sum(feesOf(market === 'HK' ? 'HK' : 'US', side, count, worth).map(([, fee]) => fee))
  return fees === undefined ? undefined : { shares: count, worth, fees }
}

/** Selling so few shares would cost more than they bring, so the platform takes no such order. */
export function isUnsellable(of: Pick<Units, 'market'>, shares: Figure, price: Figure): boolean {
  const { worth, fees } = (dec.isPositive(shares) && costsOf(of, 'SELL', shares, price)) || {}
  return worth !== undefined && dec.isAtLeast(fees, worth)
}

/** The least money that buys one trading unit with its fees, or that selling one brings, with a little room for the price. */
export function leastMoney(units: Units, side: Side, price: Figure): string | undefined {
  const { worth, fees } = costsOf(units, side, units.lot, price) ?? {}
  return dec.raise(dec.mul(side === 'BUY' ? dec.add(worth, fees) : worth, '1.01'), 2)
}

/** Shares that so much money buys, their fees included. */
export function sharesBoughtFor(units: Units, money: Figure, price: Figure): string | undefined {
  const { fees } = costsOf(units, 'BUY', cutShares(dec.div(money, price), units), price) ?? {}
  return dec.max(cutShares(dec.div(dec.sub(money, fees), price), units), 0)
}

/** Prices move after an amount was chosen: what lacks no more of a trading unit still counts as a whole one. */
const lacking = '0.02'

/** Shares that bring so much money before their fees, as far as they are held. */
export function sharesSoldFor(units: Units, money: Figure, price: Figure, held: Figure): string | undefined {
  const shares = dec.div(money, price)
  const room = units.market === 'HK' ? dec.mul(units.lot, lacking) : 0
  return cutShares(dec.min(dec.add(shares, room), held), units)
}

/** Where a limit lies usually; nothing without a latest price. */
function priceBand(last: Figure): { low: string; high: string } | undefined {
  const [low, high] = [dec.mul(last, '0.85'), dec.mul(last, '1.15')]
  return low && high && dec.isPositive(last) ? { low, high } : undefined
}

/** The key of what is unusual about a limit. Such an order is taken all the same. */
export function judgePrice({ side, price }: { side: Side; price: string }, last: Figure): TextKey | undefined {
  const band = priceBand(last)
  if (!band || !dec.isPositive(price)) return undefined
  if (dec.compare(price, band.high) === 1) {
    return side === 'BUY' ? 'ct.buyPriceExceeds115Percent' : 'ct.sellPriceExceeds115Percent'
  }
  if (dec.compare(price, band.low) === -1)
    return side === 'BUY' ? 'ct.buyPriceBelow85Percent' : 'ct.sellPriceBelow85Percent'
  return undefined
}
