import { defineStore } from 'pinia'
import { shallowRef } from 'vue'
import { storage } from '@/host/storage'
import type { ContractSymbol, DepthBook, KlineBar, MarketTickerMap } from './records'
import { setters } from './setters'

const storedPeriod = () => storage.get<number>('kline_period_value') || 6

/** What belongs to the contract on screen and is unknown again when another one is chosen. */
const liveFields = () => ({
  /** Price of the latest trade. */
  realprice: '' as string | number,
  dealNum: [] as unknown[],
  Depths: {} as DepthBook,
  rose: '' as string | number,
  /** Index price. */
  Bprice: '' as string | number,
  /** Next funding rate. */
  indexprice: '0.00' as string | number,
  /** Funding rate in force. */
  fundrate: '' as string | number,
})

const initialState = () => ({
  symbol: 'btcusdt',
  base: 'BTC',
  quote: 'USDT',
  /** The step of the order book's prices, not a number of decimals. */
  pricePrecision: 0,
  side: 'BUY',
  ...liveFields(),
  dealNum: shallowRef<unknown[]>([]),
  Depths: shallowRef<DepthBook>({}),
  klinedata: shallowRef<KlineBar[]>([]),
  detailsPriceNew: 0 as string | number,
  market_ticker_data: shallowRef<MarketTickerMap>({}),
  indexpriceList: shallowRef<Record<string, unknown>>({}),
  rateall: shallowRef<Record<string, unknown>>({}),
  user_position: shallowRef<unknown>({}),
  mainIndicator: 'MA',
  CAKLineTab: storedPeriod(),
  period: storedPeriod(),
  unit: 'QUOTE' as 'QUOTE' | 'BASE' | 'CONTRACT',
  longslider: 3,
  shortslider: 3,
  userLike: { coin: '', fiat: true },
  usindexPrice: '' as string | number,
  contractExperienceGoldReminder: {} as Record<string, unknown>,
})

/** The perpetual contract on screen, its live figures and the choices of the order form. */
export const useContract = defineStore('contract', {
  state: initialState,
  actions: {
    ...setters<ReturnType<typeof initialState>>()({
      changeBase: 'base',
      changeQuote: 'quote',
      changePricePrecision: 'pricePrecision',
      changePrice: 'realprice',
      changeSide: 'side',
      changeDetailsPriceNew: 'detailsPriceNew',
      changeIndexPrice: 'indexprice',
      changeFundRate: 'fundrate',
      changeRose: 'rose',
      changeBprice: 'Bprice',
      setMainIndicator: 'mainIndicator',
      changeCAKLineTab: 'CAKLineTab',
      changePeriod: 'period',
      changeUnit: 'unit',
      changelongslider: 'longslider',
      changeshortslider: 'shortslider',
      changeUsindexPrice: 'usindexPrice',
      changeContractExperienceGoldReminder: 'contractExperienceGoldReminder',
    }),
    changeDealNum(trades: unknown[]) {
      this.dealNum = trades
    },
    changeDepths(book: DepthBook) {
      this.Depths = book
    },
    changeKlineFeature(bars: KlineBar[]) {
      this.klinedata = bars
    },
    changeMarket_ticker_data(tickers: MarketTickerMap) {
      this.market_ticker_data = tickers
    },
    setIndexPriceList(prices: Record<string, unknown>) {
      this.indexpriceList = prices
    },
    changeRateall(rates: Record<string, unknown>) {
      this.rateall = rates
    },
    changeUser_position(position: unknown) {
      this.user_position = position
    },
    changeUserLikecoin(coin: string) {
      this.userLike.coin = coin
    },
    changeUserLikefiat(fiat: boolean) {
      this.userLike.fiat = fiat
    },
    /** Figures of the earlier contract must not size an order for the new one. */
    changeSymbol(symbol: string) {
      if (symbol.toLowerCase() === this.symbol.toLowerCase()) return
      Object.assign(this, liveFields(), { symbol: symbol.toLowerCase(), detailsPriceNew: '--' })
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
  if (symbol) contract.changeSymbol(symbol)
  if (base) contract.changeBase(base)
  if (quote) contract.changeQuote(quote)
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
