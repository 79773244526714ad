import { defineStore } from 'pinia'
import { shallowRef } from 'vue'
import { $api } from '@/api'
import { storage } from '@/host/storage'
import { showToast } from '@/host/toast'
import { setters } from './setters'

type Price = string | number

/** What belongs to the stock on screen and is unknown again when another one is chosen. */
const liveFields = () => ({
  uslatestPrice: '' as Price,
  oneLatestPrice: '' as Price,
  usDepth: {} as Record<string, unknown>,
  stock_best_price_buy: '' as Price,
  stock_best_price_sell: '' as Price,
  hqbdList: {} as Record<string, unknown>,
  /** Bars and session of the chart. */
  Kline: [] as unknown[],
  timeLine: [] as unknown[],
  preClose: 0 as Price,
})

const initialState = () => ({
  stockcode: 'TSLA',
  stockname: '特斯拉',
  stock_us_or_hk: 'US',
  ...liveFields(),
  stockNavTitle: { price: '' as Price, name: '', market: '' },
  stockLastPrices: {} as Record<string, Price>,
  Kline: shallowRef<unknown[]>([]),
  timeLine: shallowRef<unknown[]>([]),
  stockorder: {} as Record<string, unknown>,
  stockclosepositionfilled: {} as Record<string, unknown>,
  currentPanSession: '',
  marketStatus: '',
  stockTab: 2,
  isStock: 0,
  showKLintPoint: {} as { left?: number; top?: number; show?: boolean },
  isKChartOkShowX: false,
  isScrollDisabled: false,
  stockVolume: { hand: 0, vol: 0, ratefee: true },
  totalNum: 0 as Price,
  holdNum: 0,
  maxBuyUsdAmount: 0,
  maxSellUsdAmount: 0,
  spreadScale: 2,
  resetMoneyBool: false,
  popStockShowIntroduce: false,
  popStockShowMode: false,
  popStockMode: 'MARKET',
  popStockShowPeriodSelect: false,
  popStockPeriodSelect: 'day',
  popStockShowMethod: false,
  popStockMethod: 'MARKET',
})

/** The stock on screen, its live quotes and the choices of the order form. */
export const useStock = defineStore('stock', {
  state: initialState,
  actions: {
    ...setters<ReturnType<typeof initialState>>()({
      changeStockname: 'stockname',
      changeUslatestPrice: 'uslatestPrice',
      changeOneLatestPrice: 'oneLatestPrice',
      setStockNavTitle: 'stockNavTitle',
      changehqbdList: 'hqbdList',
      changeUsDepth: 'usDepth',
      changezyjg_buy: 'stock_best_price_buy',
      changezyjg_sell: 'stock_best_price_sell',
      changePreClose: 'preClose',
      changeStockorder: 'stockorder',
      changeStockclosepositionfilled: 'stockclosepositionfilled',
      changeCurrentPanSession: 'currentPanSession',
      setMarketStatus: 'marketStatus',
      setStockTab: 'stockTab',
      setIsStock: 'isStock',
      changeIsKChartOkShowX: 'isKChartOkShowX',
      changeIsScrollDisabled: 'isScrollDisabled',
      setStockVolume: 'stockVolume',
      SET_TOTAL_NUM: 'totalNum',
      SET_HOLD_NUM: 'holdNum',
      setSpreadScale: 'spreadScale',
      changePopShowIntroduce: 'popStockShowIntroduce',
      changePopShowMode: 'popStockShowMode',
      changePopStockMode: 'popStockMode',
      changePopShowPeriodSelect: 'popStockShowPeriodSelect',
      changePopStockPeriodSelect: 'popStockPeriodSelect',
      changePopShowMethod: 'popStockShowMethod',
      changePopStockMethod: 'popStockMethod',
    }),
    changeStockcode(code: string) {
      if (code !== this.stockcode) Object.assign(this, liveFields(), { stockcode: code })
    },
    changeStock_us_or_hk(market: string) {
      if (market !== this.stock_us_or_hk) Object.assign(this, liveFields(), { stock_us_or_hk: market })
    },
    changeKline(bars: unknown[]) {
      this.Kline = bars
    },
    changeTimeLine(line: unknown[]) {
      this.timeLine = line
    },
    showKLineMarker(point: { left?: number; top?: number; show?: boolean }) {
      this.showKLintPoint = point
    },
    updateStockLastPrices(prices: Record<string, Price>) {
      this.stockLastPrices = { ...this.stockLastPrices, ...prices }
    },
    setStockLimits(limits: { maxBuyUsdAmount: number; maxSellUsdAmount: number }) {
      this.maxBuyUsdAmount = limits.maxBuyUsdAmount
      this.maxSellUsdAmount = limits.maxSellUsdAmount
    },
    /** Tells the order form to load its balances again. */
    setResetMoneyBool() {
      this.resetMoneyBool = !this.resetMoneyBool
    },

    /** The shares of this stock that can be sold; an answer for an earlier stock is dropped. */
    async getStockHoldSellFun(): Promise<number> {
      const { stockcode: symbol, stock_us_or_hk: market } = this
      const reply = await $api.getStockHoldSell<{ balance: Price }[] | null>({ symbol, market })
      const held = reply?.code === 200 ? Number(reply.result?.[0]?.balance) || 0 : 0
      if (symbol !== this.stockcode || market !== this.stock_us_or_hk) return this.holdNum
      this.SET_HOLD_NUM(held)
      return held
    },
    /** The cash for stocks of this market; rejects when the platform did not answer. */
    async getSymbolAvailableBalance(): Promise<string | null> {
      const market = this.stock_us_or_hk
      const symbol = market === 'US' ? 'USD' : 'HKD'
      const reply = await $api.symbolAvailableBalance<{ balance?: Price } | null>({ account: 'FUNDS', symbol })
      if (!reply) throw new Error('No answer')
      if (reply.code !== 200) {
        showToast(reply.msg, { duration: 3000 })
        return null
      }
      const balance = Number(reply.result?.balance ?? 0).toFixed(2)
      if (market === this.stock_us_or_hk) this.SET_TOTAL_NUM(balance)
      return balance
    },
  },
})

export interface SelectedStock {
  code: string
  name: string
  market: string
}

function showStock({ code, name, market }: SelectedStock): void {
  const stock = useStock()
  stock.changeStockcode(code)
  stock.changeStock_us_or_hk(market)
  stock.changeStockname(name)
}

/** The one way to choose a stock: the store and the phone's memory change together. */
export function selectStock(stock: SelectedStock): void {
  storage.set('currentStock', stock.code)
  storage.set('currentStockName', stock.name)
  storage.set('currentStockMarket', stock.market)
  showStock(stock)
}

export function restoreStock(): void {
  showStock({
    code: storage.get<string>('currentStock') || 'TSLA',
    name: storage.get<string>('currentStockName') || '特斯拉',
    market: storage.get<string>('currentStockMarket') || 'US',
  })
}
