import type { Figure } from '@/lib/decimal'

export type Side = 'BUY' | 'SELL'

/** A trade between anybody. */
export interface Trade {
  id: string | number
  price: Figure
  side: Side
  /** In units of the base coin. */
  volume: Figure
  /** The platform's clock, such as "09:30:05". */
  time?: string
}

export interface DepthRow {
  price: string | number
  /** In contracts. */
  amount: string | number
}

export interface DepthBook {
  buy?: DepthRow[]
  sell?: DepthRow[]
}

/** The last price of a contract, and its change since a day ago as a fraction of 1. */
export interface ContractQuote {
  price: Figure
  change: Figure
}

/** A contract with all that its orders are held to; amounts are in contracts. */
export interface ContractRules {
  id: number | string
  /** Such as "E-BTC-USDT". */
  contractName: string
  base: string
  /** Coins in one contract. */
  multiplier: Figure
  minPiece: Figure
  maxPiece: Figure
  /** Decimals of its price. */
  pricePrecision: number
  makerFee?: Figure
  takerFee?: Figure
  /** How far from the last price orders may be, as fractions of 1. */
  marketPriceLimit?: Figure
  limitPriceLimit?: Figure
  /** The largest position, in contracts. */
  totalPiece?: Figure
  /** Since a day ago; the amount in its quote. */
  highPrice?: Figure
  lowPrice?: Figure
  amount?: Figure
}

export interface KlineBar {
  idx: number
  open: number
  high: number
  low: number
  close: number
  vol: number
}

export interface MarketTicker {
  open?: number
  close?: number
  kline?: number[]
  [field: string]: unknown
}

export type MarketTickerMap = Record<string, MarketTicker>

export interface ContractSymbol {
  id?: number | string
  name?: string
  contractName?: string
  symbol?: string
  base?: string
  quote?: string
  baseCoin?: string
  quoteCoin?: string
  pricePrecision?: number
  /** Its last price, and the day's change in percent. */
  closePrice?: Figure
  chg?: Figure
  [field: string]: unknown
}

declare module '@/api/operations' {
  interface Operations {
    getContractSymbol: { sends: { id: number | string }; gives: ContractSymbol }
  }
}
