import type { Figure } from '@/lib/decimal'

/** A trade between anybody. */
export interface Trade {
  id: string | number
  price: Figure
  side: string
}

export interface DepthRow {
  price: string | number
  amount: string | number
}

export interface DepthBook {
  buy?: DepthRow[]
  sell?: DepthRow[]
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
