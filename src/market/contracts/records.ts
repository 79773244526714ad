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

/** An open position of the user; a text in place of a figure means that there is none yet. */
export interface ContractPosition {
  positionId: string | number
  contractId: number
  /** Such as "E-BTC-USDT". */
  contractName: string
  side: Side
  leverageLevel: number
  /** In contracts, like what open orders are about to close of it. */
  volume: Figure
  pendingCloseVolume: Figure
  avgPrice: Figure
  /** Coins in one contract. */
  multiplier: Figure
  pricePrecision: number
  /** Its margin. */
  holdAmount: Figure
  /** At this price it is closed by force. */
  reducePrice: Figure
  otoProfitPrice?: Figure
  otoLossPrice?: Figure
  /** Its place in the queue for forced reduction, 1 to 5. */
  adlRiskLevel?: number
  createAt: number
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
  [field: string]: unknown
}
