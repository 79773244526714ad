import { reactive } from 'vue'
import { createHook } from '@/host/hooks'
import { useStock } from '@/market/stocks/stock'
import { sessionEnd } from '@/store/session-life'
import type { BestPrice } from './best-price'
import type { Entry } from './checks'

interface Ticket extends Entry {
  /** The stock for which price and amount were entered. */
  stock: string
  /** The user chose this price, so nothing else may change it. */
  isPriceChosen: boolean
  /** The price moves with the order book instead, at this level. */
  followsBook: boolean
  bestPrice: BestPrice
  /** Ends with the day's trade instead of after 90 days. */
  isForToday: boolean
}

const initialState = (): Ticket => ({
  stock: '',
  side: 'BUY',
  isLimit: false,
  price: '',
  isPriceChosen: false,
  followsBook: false,
  bestPrice: 'bestPriceOpposite1',
  isForToday: true,
  byAmount: false,
  amount: '',
  sellsAll: false,
})

/** What the user has chosen for the next order, where the order book and the stock's own page may choose too. */
export const ticket = reactive(initialState())
sessionEnd.add(() => Object.assign(ticket, initialState()))

/** Price and amount belong to one stock. */
export function startTicket(stock: string): void {
  if (stock !== ticket.stock) Object.assign(ticket, { stock, price: '', isPriceChosen: false, amount: '' })
}

/** A tap on a price in the order book. While the market rests, its book is an old one. */
export function takePrice(price: string): void {
  if (useStock().marketStatus?.status !== 'TRADING') return
  Object.assign(ticket, { isLimit: true, price, isPriceChosen: true, followsBook: false })
}

/** An order was accepted. It waits among the open ones, unless it went to a market that trades now. */
export const orderPlaced = createHook<[{ waits: boolean }]>()
