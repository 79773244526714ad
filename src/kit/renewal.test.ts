import { createPinia, setActivePinia } from 'pinia'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { createApp, effectScope } from 'vue'
import type { ApiResponse } from '@/api'
import { createHook } from '@/host/hooks'
import { pageKey } from '@/host/page'
import type { OpenPage } from '@/host/pages'
import { useConnection } from '@/store/connection'
import { useNotice } from '@/store/notice'
import { useSession } from '@/store/session'
import { useLoaded } from './loaded'
import { usePagedList } from './paged-list'
import { type Occasions, ordersUnderWay } from './renewal'

beforeEach(() => {
  setActivePinia(createPinia())
  useSession().changeIsLogin(true)
  vi.useFakeTimers()
})
afterEach(() => void vi.useRealTimers())

const pass = (milliseconds: number) => vi.advanceTimersByTimeAsync(milliseconds)

/** A page on screen, and something that it asks. */
function openPage<Result>(use: () => Result) {
  const [show, pullDown] = [createHook(), createHook()]
  const page = { isShown: true, events: { show, pullDown } }
  const app = createApp({})
  app.provide(pageKey, page as unknown as OpenPage)
  const scope = effectScope()
  const used = app.runWithContext(() => scope.run(use)!)
  const turn = (isShown: boolean) => {
    page.isShown = isShown
    if (isShown) show.call()
  }
  return { used, turn, pullDown, leave: () => scope.stop() }
}

/** The balance of a user who is paid something now and then. */
function watchBalance(options: Occasions<true, number> = {}) {
  const bank = { balance: 10, asked: 0, delay: 0, isDown: false }
  async function ask(): Promise<ApiResponse<number>> {
    const [result, code] = [bank.balance, bank.isDown ? 500 : 200]
    bank.asked++
    await new Promise(resolve => setTimeout(resolve, bank.delay))
    return { code, msg: '', result }
  }
  const page = openPage(() => useLoaded(ask, options))
  return { ...page, bank, shown: () => page.used.answer.value }
}

const tellNews = () => useNotice().setGlobalNoticePopup({ title: 'Money has come' })
const reopenFeed = () => void useConnection().gaps++
const findNetwork = () => dispatchEvent(new Event('online'))

test.each([
  ['the platform tells of news', tellNews],
  ['the feed is back, which may have told of it', reopenFeed],
  ['the network is back', findNetwork],
])('what stands on screen is right again when %s, and a hidden page once it is shown', async (_, happen) => {
  const { bank, shown, turn } = watchBalance()
  await pass(0)
  bank.balance = 20
  happen()
  await pass(0)
  expect(shown()).toBe(20)

  turn(false)
  bank.balance = 30
  happen()
  await pass(60_000)
  expect([shown(), bank.asked]).toEqual([20, 2])
  turn(true)
  await pass(0)
  expect([shown(), bank.asked]).toEqual([30, 3])
})

test('while an order is under way its user sees what there was to pay with, and then what is left', async () => {
  const { bank, shown } = watchBalance()
  await pass(0)
  ordersUnderWay.add('order')
  bank.balance = 0
  tellNews()
  await pass(60_000)
  expect(shown()).toBe(10)
  ordersUnderWay.clear()
  await pass(0)
  expect(shown()).toBe(0)
})

test('an answer that was on its way when news came is followed by another question', async () => {
  const { bank, shown } = watchBalance()
  bank.delay = 500
  await pass(0)
  useNotice().setGlobalNoticePopup(false)
  reopenFeed()
  await pass(100)
  bank.balance = 20
  tellNews()
  await pass(2000)
  expect(shown()).toBe(20)
})

test('a hanging answer holds up the next question for ten seconds, and counts until a younger one has come', async () => {
  const { bank, shown } = watchBalance({ every: 5000 })
  await pass(0)
  Object.assign(bank, { balance: 20, delay: 13_000 })
  await pass(5000)
  Object.assign(bank, { balance: 30, delay: 5000 })
  await pass(12_000)
  expect([shown(), bank.asked]).toEqual([10, 3])
  await pass(1000)
  expect(shown()).toBe(20)
  await pass(4000)
  expect(shown()).toBe(30)
})

test('an answer that comes when a younger question has failed already ends no asking', async () => {
  const { bank, shown } = watchBalance({ every: 5000 })
  await pass(0)
  Object.assign(bank, { balance: 20, delay: 13_000 })
  await pass(5000)
  Object.assign(bank, { delay: 0, isDown: true })
  await pass(14_000)
  expect(shown()).toBe(20)
  Object.assign(bank, { balance: 30, isDown: false })
  await pass(30_000)
  expect(shown()).toBe(30)
})

test.each([undefined, () => false as const, 60_000, Infinity])(
  'where no news comes, what stands on screen is right after half a minute, also with a pause of %s',
  async every => {
    const { bank, shown } = watchBalance({ every })
    await pass(0)
    bank.balance = 20
    await pass(29_000)
    expect([shown(), bank.asked]).toEqual([10, 1])
    await pass(2000)
    expect(shown()).toBe(20)
  },
)

test('it is asked more often only while something is under way, and never after the page is left', async () => {
  const { bank, leave } = watchBalance({ every: balance => balance < 20 && 5000 })
  await pass(11_000)
  expect(bank.asked).toBe(3)
  bank.balance = 20
  await pass(30_000)
  expect(bank.asked).toBe(4)
  bank.balance = 10
  tellNews()
  await pass(0)
  leave()
  expect(vi.getTimerCount()).toBe(0)
  findNetwork()
  tellNews()
  await pass(60_000)
  expect(bank.asked).toBe(5)
})

test('what hardly changes is asked for neither at each piece of news nor every half a minute', async () => {
  const { bank, turn } = watchBalance({ lifetime: 60_000 })
  await pass(0)
  tellNews()
  turn(true)
  await pass(60_000)
  expect(bank.asked).toBe(1)
  turn(true)
  expect(bank.asked).toBe(2)
})

test('a few pages of a list renew by themselves, and all when the user comes to the page or pulls it down', async () => {
  const asked: number[] = []
  const load = async (page: number) => (asked.push(page), { rows: [page], hasNext: true })
  const { used: list, pullDown, turn } = openPage(() => usePagedList(load))
  await pass(0)
  for (const _ of [2, 3, 4]) await list.loadMore()
  asked.length = 0
  for (const come of [() => pullDown.call(), () => turn(true)]) {
    come()
    await pass(0)
    expect(asked.splice(0)).toEqual([1, 2, 3, 4])
  }
  for (const come of [tellNews, reopenFeed, () => pass(30_000)]) {
    await come()
    await pass(0)
    expect(asked.splice(0)).toEqual([1, 3, 4])
  }
})

test('a list of a tab that isn’t open asks nothing, and has its rows at once when it is opened again', async () => {
  const connection = useConnection()
  const load = vi.fn(async () => ({ rows: ['a'], hasNext: false }))
  const { used: list } = openPage(() => usePagedList(load, row => row, { shown: () => connection.isLive }))
  await pass(0)
  expect([list.state.value, load.mock.calls.length]).toEqual(['fresh', 0])
  connection.isLive = true
  await pass(0)
  connection.isLive = false
  tellNews()
  await pass(0)
  expect([list.rows.value, load.mock.calls.length]).toEqual([['a'], 1])
  connection.isLive = true
  await pass(0)
  expect(load).toHaveBeenCalledTimes(2)
})
