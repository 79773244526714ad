/*
 * Walks through three checkouts, of which the first and last are paid, and checks which orders
 * remain to be followed, newest first.
 */
import { expect, test, vi } from 'vitest'
import { router } from '@/router/router'
import { followedOrder, forgetOrder, markPaid, openCheckout, wasPaid } from './checkout'

test('a paid order is followed to its end, whatever is bought meanwhile', () => {
  vi.spyOn(router, 'push').mockReturnValue(true)
  const buy = (orderId: string) => openCheckout(orderId, 'https://provider.example/')
  buy('paid')
  markPaid('paid')
  // Never marked as paid, so opening the next checkout drops it.
  buy('given up')
  buy('newest')
  markPaid('newest')
  const found: unknown[] = []
  for (let order = followedOrder(); order; order = followedOrder()) {
    found.push([order.orderId, wasPaid(order.orderId)])
    forgetOrder(order.orderId)
  }
  expect(found).toEqual([
    ['newest', true],
    ['paid', true],
  ])
})
