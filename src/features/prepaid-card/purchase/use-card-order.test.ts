/*
 * Follows card orders through payment, delivery and removal, across changes of login and reopened
 * pages. `openPage` stands for a visit: it sets what the service says of each order, ends the
 * visit before and runs `useCardOrder` in a new scope. Orders pass from one visit to the next
 * through the phone's storage, which is emptied before each test. Orders are numbered Z1, Z2 and
 * so on as they are made, so the expected steps can name them.
 */
import { createPinia, setActivePinia } from 'pinia'
import { effectScope, type EffectScope } from 'vue'
import { beforeEach, expect, test, vi } from 'vitest'
import { storage } from '@/host/storage'
import { endSession, expireSession, startSession } from '@/store/session-life'
import { cards } from '../service'
import { useCardOrder } from './use-card-order'

// Only `cards` is replaced; the other exports of the service stay real.
vi.mock('../service', async original => ({
  ...(await original<object>()),
  cards: { order: vi.fn(), status: vi.fn(), deliver: vi.fn() },
}))

/**
 * A token in three parts, with the user's id as Base64 JSON in the middle one.
 */
const signIn = (uid: string) => startSession(`head.${btoa(JSON.stringify({ uid }))}.`)
const wish = (value: string) => ({ value, payWith: 'crypto', coin: 'USDT', chain: 'ERC-20' }) as const
const settle = () => new Promise(resolve => void setTimeout(resolve))

let last: EffectScope | undefined

/** What the page offers to whoever opens it now, as the service tells of each order. */
async function openPage(statuses: Record<string, string> = {}) {
  vi.mocked(cards.status).mockImplementation(async orderNo => ({ result: { status: statuses[orderNo] ?? 'waiting' } }))
  // Without this the earlier visit's watchers would run on beside the new one.
  last?.stop()
  last = effectScope()
  const purchase = last.run(useCardOrder)!
  await settle()
  // `steps` reads the list when it is called, so it also tells of what changed after the page was
  // opened.
  return { ...purchase, steps: () => purchase.open.value.map(({ orderNo, step }) => `${orderNo} ${step}`) }
}

// A new store, an empty storage and a counter back at zero: otherwise an order of one test would
// turn up in the next.
beforeEach(() => {
  setActivePinia(createPinia())
  storage.remove(...storage.keys())
  let orders = 0
  vi.mocked(cards.order).mockImplementation(async () => ({
    result: { orderNo: `Z${++orders}`, payAddress: '0x1', coin: 'USDT', chain: 'ERC-20' },
  }))
})

test('a paid card waits for its buyer, whatever is ordered and whoever signs in meanwhile', async () => {
  const visitor = await openPage()
  await visitor.buy.run(wish('500'))
  await visitor.buy.run(wish('100'))
  expect(visitor.steps()).toEqual(['Z1 paying', 'Z2 paying'])

  // The orders were made without a login and become lin's here. That is why neither a visitor nor
  // noor finds them afterwards, and lin does.
  signIn('lin')
  const paid = { Z1: 'paid', Z2: 'expired' }
  expect((await openPage(paid)).steps()).toEqual(['Z1 email', 'Z2 expired'])
  endSession()
  expect((await openPage(paid)).steps()).toEqual([])
  signIn('noor')
  expect((await openPage(paid)).steps()).toEqual([])
  signIn('lin')
  expect((await openPage(paid)).steps()).toEqual(['Z1 email', 'Z2 expired'])
})

test('a login that is ended from elsewhere takes its orders off the page, also one whose answer is still to come', async () => {
  signIn('lin')
  const page = await openPage({ Z1: 'paid' })
  await page.buy.run(wish('500'))
  // Not awaited yet: the login has to end while this order is still on its way.
  const late = page.buy.run(wish('100'))
  expireSession()
  await late
  expect([page.steps(), page.isShown.value, (await openPage({ Z1: 'paid' })).steps()]).toEqual([[], false, []])
  signIn('lin')
  // Sorted, since the test is about which orders are kept and not about their sequence.
  expect((await openPage({ Z1: 'paid' })).steps().toSorted()).toEqual(['Z1 email', 'Z2 paying'])
})

test('an email that was sent without an answer is not asked for for ever', async () => {
  const page = await openPage()
  await page.buy.run(wish('100'))
  const later = await openPage({ Z1: 'paid' })
  later.show(later.open.value[0]!)
  vi.mocked(cards.deliver).mockResolvedValue({ lost: true })
  await later.deliver.run('lin@example.com')
  // A lost answer doesn't show whether the address arrived, so the step stays. On the next visit
  // the service's `email_submitted` moves it on, with the address that was kept on the phone.
  expect(later.order.value?.step).toBe('email')
  const taken = await openPage({ Z1: 'email_submitted' })
  expect([taken.steps(), taken.open.value[0]?.email]).toEqual([['Z1 making'], 'lin@example.com'])
  expect((await openPage({ Z1: 'card_sent' })).steps()).toEqual([])
})

test('who switches from WeChat to coins keeps the order that support may take money for, and reads when it is paid', async () => {
  // Holds for one call only; the order after it gets Z1 from the usual answer.
  vi.mocked(cards.order).mockResolvedValueOnce({ result: { orderNo: 'W1', wechatManualFallback: true } })
  const page = await openPage()
  await page.buy.run({ ...wish('500'), payWith: 'wechat' })
  expect(page.order.value?.step).toBe('support')
  await page.buy.run(wish('500'))
  expect(page.steps()).toEqual(['W1 support', 'Z1 paying'])

  const later = await openPage({ W1: 'paid', Z1: 'expired' })
  // Nothing was opened by hand here: the paid order shows itself.
  expect(later.isShown.value && later.order.value).toMatchObject({ orderNo: 'W1', step: 'email' })
  await later.remove.run(later.open.value.find(({ orderNo }) => orderNo === 'Z1')!)
  expect(later.steps()).toEqual(['W1 email'])
})

test('a late order changes nothing on the sheet of the one that its buyer has opened since', async () => {
  const page = await openPage()
  await page.buy.run(wish('100'))
  page.isShown.value = false
  // Keeps the resolver, so that the test decides when the order is answered: after the buyer has
  // opened Z1.
  let answer!: (outcome: Awaited<ReturnType<typeof cards.order>>) => void
  vi.mocked(cards.order).mockReturnValueOnce(new Promise(resolve => (answer = resolve)))
  const late = page.buy.run(wish('500'))
  page.show(page.open.value[0]!)
  answer({ result: { orderNo: 'Z9' } })
  await late
  // The late order joins the list, but the sheet still shows Z1.
  expect([page.order.value?.orderNo, page.steps()]).toEqual(['Z1', ['Z1 paying', 'Z9 paying']])
})

// Only a clear 404 lets the order go. After an error, a foreign answer or a missing status it
// might still have been paid, so it is kept.
test.each([
  ['the service answers with an error', { refused: 'System error', code: 500 }, ['Z1 paying']],
  ['something else answers in its place', { refused: '' }, ['Z1 paying']],
  ['the service says nothing of its status', { result: {} }, ['Z1 paying']],
  ['the service knows no such order', { refused: '', code: 404 }, []],
])('when %s, removing an order leaves %j', async (_, outcome, steps) => {
  const page = await openPage()
  await page.buy.run(wish('100'))
  vi.mocked(cards.status).mockResolvedValue(outcome)
  await page.remove.run(page.open.value[0]!)
  expect(page.steps()).toEqual(steps)
})

// Removing asks for the status first. A payment found that way keeps the order and moves it to its
// next step; only the one still waiting goes.
test.each([
  ['paid', ['Z1 email']],
  ['email_submitted', ['Z1 making']],
  ['waiting', []],
])('an order that turns out to be %s while its buyer removes it leaves %j', async (status, steps) => {
  const page = await openPage()
  await page.buy.run(wish('500'))
  const asked = page.open.value[0]!
  vi.mocked(cards.status).mockResolvedValue({ result: { status } })
  await page.remove.run(asked)
  expect(page.steps()).toEqual(steps)
})

test('an order that had run out is asked about when it is opened, for it may have been paid a little late', async () => {
  const page = await openPage()
  await page.buy.run(wish('500'))
  // The visit itself finds the order expired. The answer changes only afterwards, so the new step
  // can come from nothing but the question that `show` asks.
  const later = await openPage({ Z1: 'expired' })
  vi.mocked(cards.status).mockResolvedValue({ result: { status: 'paid' } })
  later.show(later.open.value[0]!)
  await settle()
  expect(later.order.value?.step).toBe('email')
})
