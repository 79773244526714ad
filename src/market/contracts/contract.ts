import { defineStore } from 'pinia'
import { shallowRef } from 'vue'
import { storage } from '@/host/storage'
import type { Figure } from '@/lib/decimal'
import { sessionEnd } from '@/store/session-life'
import type { ContractSymbol, DepthBook, MarketTickerMap, Trade } from './records'

/** What belongs to the contract on screen and is unknown again when another one is chosen. */
const liveFields = () => ({
  /** Of the latest trade. */
  price: undefined as Figure,
  /** Whether the latest trade was a purchase. */
  side: 'BUY',
  trades: [] as Trade[],
  book: {} as DepthBook,
  /** Since a day ago, a fraction of 1. */
  change: undefined as Figure,
  indexPrice: undefined as Figure,
  fundingRate: undefined as Figure,
  nextFundingRate: undefined as Figure,
})

const initialState = () => ({
  symbol: 'btcusdt',
  base: 'BTC',
  quote: 'USDT',
  /** Which of the order book's price steps is shown, from the finest on. */
  bookStep: 0,
  ...liveFields(),
  trades: shallowRef<Trade[]>([]),
  book: shallowRef<DepthBook>({}),
  /** Prices of all coins, read with `useTickers`. */
  tickers: shallowRef<MarketTickerMap>({}),
  indexPrices: shallowRef<Record<string, unknown>>({}),
  fundingRates: shallowRef<Record<string, unknown>>({}),
  /** The user's open positions, as the feed tells them. */
  positions: shallowRef<unknown>({}),
  /** A position that was opened with trial funds is about to be closed. */
  trialReminder: undefined as Record<string, unknown> | undefined,
})

/** The perpetual contract on screen and its live figures. */
export const useContract = defineStore('contract', {
  state: initialState,
  actions: {
    /** Figures of the earlier contract must not size an order for the new one. */
    show(symbol: string) {
      const wanted = symbol.toLowerCase()
      if (wanted !== this.symbol) Object.assign(this, liveFields(), { symbol: wanted })
    },
  },
})

/** The names of a contract's coins, from whichever fields its record has. */
export function contractNames(record: ContractSymbol): { symbol?: string; base?: string; quote?: string } {
  const [, base, quote] = record.contractName?.split('-') ?? []
  return {
    symbol: record.symbol?.replace('-', '') || (record.name && `${record.name}USDT`) || (base && quote && base + quote),
    base: record.base || record.baseCoin || base,
    quote: record.quote || record.quoteCoin || quote,
  }
}

function showContract(record: ContractSymbol): void {
  const { symbol, base, quote } = contractNames(record)
  const contract = useContract()
  if (symbol) contract.show(symbol)
  if (base) contract.base = base
  if (quote) contract.quote = quote
}

/** The one way to choose a contract: the store and the phone's memory change together. */
export function selectContract(record: ContractSymbol): void {
  storage.set('currentContract', record)
  showContract(record)
}

export function restoreContract(): void {
  const record = storage.get<ContractSymbol>('currentContract')
  if (record) showContract(record)
}

sessionEnd.add(() => {
  useContract().$reset()
  restoreContract()
})
