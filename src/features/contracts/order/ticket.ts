import { reactive } from 'vue'
import { createHook } from '@/host/hooks'
import { sessionEnd } from '@/store/session-life'

const initialState = () => ({
  isLimit: false,
  price: '',
  /** The contract that the price is for. */
  symbol: '',
})

/** What the user has chosen for the next order, where the order book and the menu may choose too. */
export const ticket = reactive(initialState())
sessionEnd.add(() => Object.assign(ticket, initialState()))

/** A tap on a price in the order book. */
export function takePrice(price: string): void {
  Object.assign(ticket, { isLimit: true, price })
}

/** An order was accepted; a limit order waits among the open ones. */
export const orderPlaced = createHook<[{ id: string; isLimit: boolean }]>()

/** An order had no answer. Nobody knows whether it was carried out, so lists of positions and orders are out of date. */
export const ordersInDoubt = createHook()
