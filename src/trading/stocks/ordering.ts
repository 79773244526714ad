import { dec, type Figure } from '@/lib/decimal'
import type { StockTradeRule } from '@/market/stocks/records'

/** Hong Kong dollars for one of the United States, in which the platform tells limits and coupons. */
const hongKongDollars = '7.75'

/** What a purchase may take of the money: the rest is for fees, and for a price that moves meanwhile. */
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

export const isWholeLots = (shares: Figure, { lot }: Units): boolean =>
  dec.compare(shares, wholeLots(shares, lot)) === 0

const orLess = (amount: string | undefined, most: Figure) =>
  dec.plain(most) === undefined ? amount : dec.min(amount, most)

/** What can be bought with so much money, and with no more than `most`; a limit that is unknown holds nobody back. */
export const buyableShares = (units: Units, money: Figure, price: Figure, most?: Figure): string | undefined =>
  dec.isPositive(price) ? cutShares(dec.div(dec.mul(orLess(dec.plain(money), most), usable), price), units) : undefined

/** What can be sold of the shares that are free in one order worth no more than `most`. */
export const sellableShares = (units: Units, held: Figure, price: Figure, most?: Figure): string | undefined =>
  dec.isPositive(price) ? cutShares(orLess(dec.plain(held), dec.cut(dec.div(most, price), 0)), units) : undefined

/** The most shares of a single order that sells them for no more than `most`. */
export const largestSale = (units: Units, price: Figure, most: Figure): string | undefined => {
  const shares = dec.cut(dec.div(most, dec.mul(price, usable)), 0)
  return units.market === 'HK' ? wholeLots(shares, units.lot) : shares
}

/** What a purchase of shares costs about, fees included, never told too low. */
export const purchaseCost = (shares: Figure, price: Figure): string | undefined =>
  dec.raise(dec.mul(dec.mul(shares, price), '1.005'), 2)

/** Where a limit lies usually; nothing without a latest price. */
export function priceBand(last: Figure): { low: string; high: string } | undefined {
  const [low, high] = [dec.mul(last, '0.85'), dec.mul(last, '1.15')]
  return low && high && dec.isPositive(last) ? { low, high } : undefined
}
