/*
 * Checks what useTradeOrder reports after an order is sent, and where it points the user while no
 * answer has come. The API calls and the page around the order are replaced, while the order logic
 * itself runs for real. Each test puts terms on a confirmation through one helper; the first also
 * sends them and looks at the outcome.
 */
import { createPinia, setActivePinia } from 'pinia'
import { computed, effectScope, ref } from 'vue'
import { expect, onTestFinished, test, vi } from 'vitest'
import { $api } from '@/api'
import type { Quoting } from '@/money/quotes/quote'
import { standingOrders } from './leave'
import type { TradeOrder } from './trade'
import { useTradeOrder } from './use-trade-order'

vi.mock('@/host/page', () => ({ usePage: () => ({ isShown: true }), onPageShow: vi.fn(), onBackPress: vi.fn() }))
vi.mock('@/kit/place', () => ({ usePlace: () => ({ isOnTop: () => true, isOpen: () => true }) }))

/**
 * Holds only the fields these tests need; each row adds the quote, frequency or reached target
 * that decides the path.
 */
const sale = {
  deal: { side: 'sell', coin: 'BTC', money: 'USD' },
  paid: '1',
  received: '9',
  price: '9',
  request: { baseCoin: 'BTC' },
}

/** An order as it stands on its confirmation. */
function confirm(terms: Partial<TradeOrder>) {
  setActivePinia(createPinia())
  // The scope takes the place of a component, so that the effects made inside it end with the
  // test.
  const page = effectScope()
  onTestFinished(() => page.stop())
  const quoting = { refusal: ref(), problem: ref(), isAsking: ref(false), holdWhile() {}, drop() {}, refresh() {} }
  const done = vi.fn()
  // Expires a minute ahead, so the quote still holds while the test sends it.
  const next = computed(() => ({ ...sale, ...terms, expiresAt: Date.now() + 60_000 }) as unknown as TradeOrder)
  const order = page.run(() =>
    useTradeOrder({ quoting: quoting as unknown as Quoting, next, done, help: () => false }),
  )!
  order.confirm()
  return { order, done }
}

// A single exchange that is still pending has no outcome yet, while a recurring one counts as
// placed. Without a quoteId the order goes out as a subscription and is placed whatever status
// comes back.
test.each([
  [{ quoteId: '7', frequency: 'no' }, 'SUCCESS', 'filled'],
  [{ quoteId: '7', frequency: 'no' }, 'PENDING', undefined],
  [{ quoteId: '7', frequency: 'no' }, undefined, 'filled'],
  [{ quoteId: '7', frequency: '1W' }, 'SUCCESS', 'begun'],
  [{ quoteId: '7', frequency: '1W' }, undefined, 'begun'],
  [{ quoteId: '7', frequency: '1W' }, 'PENDING', 'placed'],
  [{ frequency: 'no' }, undefined, 'placed'],
] as const)('%j answered with %s is %s', async (terms, orderStatus, outcome) => {
  const taken = {
    code: 200,
    msg: '',
    result: { orderStatus: orderStatus ?? '', orderId: '1', id: '1', cryptoAmount: 1 },
  }
  // Both calls give the same answer, because the terms decide which of them is used.
  vi.spyOn($api, 'addOrder').mockResolvedValue(taken)
  vi.spyOn($api, 'addSubscription').mockResolvedValue(taken)
  const { order, done } = confirm(terms)
  await order.send()
  // An empty list proves that done was not called at all; in that case the order must be marked as
  // unknown instead.
  expect(done.mock.calls.map(([told]) => told)).toEqual(outcome ? [outcome] : [])
  expect(order.isUnknown.value).toBe(!outcome)
})

// Nothing is sent here: the summary is read straight after confirming. A target that is already
// reached is exchanged at once, so it has no place among the standing orders.
test.each([
  [{ quoteId: '7', frequency: 'no' }, undefined],
  [{ quoteId: '7', frequency: '1W' }, standingOrders],
  [{ frequency: 'no' }, standingOrders],
  [{ frequency: 'no', isReached: true }, undefined],
] as const)('without an answer, %j is looked for where it can appear', (terms, records) =>
  expect(confirm(terms).order.summary.value?.records).toEqual(records),
)
