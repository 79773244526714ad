import { defineStore } from 'pinia'
import { shallowRef } from 'vue'
import { storage } from '@/host/storage'
import { currentLocale } from '@/i18n'
import type { Figure } from '@/lib/decimal'
import { sessionEnd } from '@/store/session-life'
import { isNearPrice } from './quotes'
import type {
  StockCloseFill,
  StockCompany,
  StockDepth,
  StockMarketStatus,
  StockQuote,
  StockSymbolInfo,
  StockTradeRule,
} from './records'

export interface SelectedStock {
  code: string
  name: string
  market: string
}

/** What belongs to the stock on screen and is unknown again when another one is chosen. */
const liveFields = () => ({
  price: undefined as Figure,
  /** The chart's tab, by its number in `lib/stock-tabs`: a stock begins with its days. */
  chartTab: 2,
  /** Of exactly this stock; `price` follows it. */
  quote: undefined as StockQuote | undefined,
  /** Always near the price, the best levels first. */
  book: undefined as StockDepth | undefined,
  bestBid: undefined as Figure,
  bestAsk: undefined as Figure,
  /** What orders are held to. Without them nothing can be ordered. */
  rule: undefined as StockTradeRule | undefined,
  /** Of its price; two until its rule is known. */
  decimals: 2,
  info: undefined as StockSymbolInfo | undefined,
  company: undefined as StockCompany | undefined,
})

/** Until its market has told what it is called. */
const firstName = () => (currentLocale() === 'en' ? 'Tesla' : '特斯拉')

const initialState = () => ({
  code: 'TSLA',
  name: firstName(),
  market: 'US',
  ...liveFields(),
  /** Whether its market trades now. */
  marketStatus: undefined as StockMarketStatus | undefined,
  /** Prices of the shares that the user holds, by code. */
  heldPrices: {} as Record<string, Figure>,
  /** The user's order that changed last, as the platform told it. A change means that lists of orders are out of date. */
  orderChange: shallowRef<unknown>(),
  /** Shares of the user that were just sold. */
  closeFill: shallowRef<StockCloseFill>(),
})

/** An answer counts only while the stock that it was asked for is still the one on screen. */
export async function forThisStock<Result>(ask: Promise<Result>): Promise<Result | undefined> {
  const stock = useStock()
  const { code, market } = stock
  const answer = await ask
  return code === stock.code && market === stock.market ? answer : undefined
}

/** The stock on screen and its live quotes. */
export const useStock = defineStore('stock', {
  state: initialState,
  actions: {
    /** A book that doesn't fit the new price belongs to an earlier one. */
    showQuote(quote: StockQuote) {
      this.quote = quote
      this.price = quote.latestPrice
      if (this.book && !isNearPrice(this.book, this.price)) this.book = undefined
    },
    forgetPrices() {
      Object.assign(this, {
        quote: undefined,
        price: undefined,
        book: undefined,
        bestBid: undefined,
        bestAsk: undefined,
      })
    },
    show({ code, name, market }: SelectedStock) {
      if (code !== this.code || market !== this.market) Object.assign(this, liveFields())
      if (market !== this.market) this.marketStatus = undefined
      Object.assign(this, { code, name, market })
    },
  },
})

/** The one way to choose a stock: the store and the phone's memory change together. */
export function selectStock(stock: SelectedStock): void {
  storage.set('currentStock', stock.code)
  storage.set('currentStockName', stock.name)
  storage.set('currentStockMarket', stock.market)
  useStock().show(stock)
}

export function restoreStock(): void {
  useStock().show({
    code: storage.get<string>('currentStock') || 'TSLA',
    name: storage.get<string>('currentStockName') || firstName(),
    market: storage.get<string>('currentStockMarket') || 'US',
  })
}

sessionEnd.add(() => {
  useStock().$reset()
  restoreStock()
})
