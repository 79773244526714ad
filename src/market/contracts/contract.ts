import { defineStore } from 'pinia'
import { shallowRef } from 'vue'
import { storage } from '@/host/storage'
import type { Figure } from '@/lib/decimal'
import { sessionEnd } from '@/store/session-life'
import type {
  ContractQuote,
  ContractRules,
  ContractSymbol,
  DepthBook,
  MarketTickerMap,
  Side,
  Trade,
  TrialFundReminder,
} from './records'
import { contractIdOf, readRules } from './rules'

/** What belongs to the contract on screen and is unknown again when another one is chosen. */
const liveFields = () => ({
  /** Of the latest trade. */
  price: undefined as Figure,
  /** Whether the latest trade was a purchase. */
  side: 'BUY' as Side,
  /** Of anybody, the latest first. */
  trades: [] as Trade[],
  book: {} as DepthBook,
  /** Since a day ago, a fraction of 1. */
  change: undefined as Figure,
  indexPrice: undefined as Figure,
  /** What longs paid to shorts last, and what they will pay at the next funding time; fractions of 1. */
  fundingRate: undefined as Figure,
  nextFundingRate: undefined as Figure,
  /** What orders are held to. Without it nothing can be ordered, sized or converted. */
  rules: undefined as ContractRules | undefined,
  /** Which of the order book's price steps is shown, from the finest on; they are the contract's own. */
  bookStep: 0,
})

const initialState = () => ({
  symbol: 'btcusdt',
  base: 'BTC',
  quote: 'USDT',
  ...liveFields(),
  trades: shallowRef<Trade[]>([]),
  book: shallowRef<DepthBook>({}),
  /** Prices of all coins, read with `useTickers`. */
  tickers: shallowRef<MarketTickerMap>({}),
  /** Of every contract by its symbol, such as "btcusdt": the last price, and the mark price. */
  quotes: shallowRef<Record<string, ContractQuote>>({}),
  markPrices: shallowRef<Record<string, Figure>>({}),
  /** What the feed last told of the user's open positions. A change means that lists of them are out of date. */
  positions: shallowRef<unknown>({}),
  /** A position that was opened with trial funds is about to be closed. */
  trialReminder: undefined as TrialFundReminder | undefined,
})

/** The perpetual contract on screen and its live figures. */
export const useContract = defineStore('contract', {
  state: initialState,
  getters: {
    /** What it costs now: the latest trade, or what the list of all contracts says where nobody has traded for a while. */
    lastPrice: ({ price, quotes, symbol }): Figure => price ?? quotes[symbol]?.price,
  },
  actions: {
    /** Figures of the earlier contract must not size an order for the new one. */
    show(symbol: string) {
      const wanted = symbol.toLowerCase()
      if (wanted !== this.symbol) Object.assign(this, liveFields(), { symbol: wanted })
    },
    /** Prices of another step would be written with the wrong digits, so the book is empty until its own come. */
    chooseBookStep(step: number) {
      if (step !== this.bookStep) Object.assign(this, { bookStep: step, book: {} })
    },
  },
})

/** The names of a contract's coins, from whichever fields its record has. */
export function contractNames(record: ContractSymbol): { symbol?: string; base?: string; quote?: string } {
  const [, base, quote] = record.contractName?.split('-') ?? []
  return {
    symbol:
      record.symbol?.replace(/^E-/, '').replace('-', '') ||
      (record.name && `${record.name}USDT`) ||
      (base && quote && base + quote),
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
  contract.rules = readRules(record) ?? contract.rules
}

/**
 * The one way to choose a contract: the store and the phone's memory change together. What orders are held to may come
 * later (`useContractRules`); until then nothing is ordered. A record that doesn't say of which contract it is chooses none.
 */
export function selectContract(record: ContractSymbol): boolean {
  if (!contractIdOf(record) || !contractNames(record).symbol) return false
  storage.set('currentContract', record)
  showContract(record)
  return true
}

export function restoreContract(): void {
  const record = storage.get<ContractSymbol>('currentContract')
  if (record) showContract(record)
}

sessionEnd.add(() => {
  useContract().$reset()
  restoreContract()
})
