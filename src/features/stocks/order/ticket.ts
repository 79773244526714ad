import { reactive } from 'vue'
import { createHook } from '@/host/hooks'
import type { Side } from '@/market/contracts/records'
import { sessionEnd } from '@/store/session-life'

const initialState = () => ({ side: 'BUY' as Side, isLimit: false, price: '' })

/** What the user has chosen for the next order, where the order book and the stock's own page may choose too. */
export const ticket = reactive(initialState())
sessionEnd.add(() => Object.assign(ticket, initialState()))

/** A tap on a price in the order book. */
export function takePrice(price: string): void {
  Object.assign(ticket, { isLimit: true, price })
}

/** An order was accepted. It waits among the open ones, unless it went to a market that trades now. */
export const orderPlaced = createHook<[{ waits: boolean }]>()
