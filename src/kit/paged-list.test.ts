import { createPinia, setActivePinia } from 'pinia'
import { beforeEach, expect, it, vi } from 'vitest'
import { effectScope } from 'vue'
import { useSession } from '@/store/session'
import { type PageOfRows, usePagedList } from './paged-list'

beforeEach(() => {
  setActivePinia(createPinia())
  useSession().changeIsLogin(true)
})

type Answer = (page?: PageOfRows<string>) => Promise<void>

/** A list whose pages arrive when the test says so. */
function openList(options?: { isSteady: boolean }) {
  const asked: { page: number; answer: Answer }[] = []
  const load = (page: number) =>
    new Promise<PageOfRows<string> | undefined>(resolve => {
      const answer: Answer = async rows => {
        resolve(rows)
        await new Promise(done => setTimeout(done))
      }
      asked.push({ page, answer })
    })
  const list = effectScope(true).run(() => usePagedList(load, row => row, options))!
  return { list, asked, state: () => [list.state.value, ...list.rows.value] }
}

it('asks for the same page again after a failure', async () => {
  const { list, asked, state } = openList()
  await asked[0]!.answer({ rows: ['a'], hasNext: true })
  void list.loadMore()
  await asked[1]!.answer()
  expect(state()).toEqual(['failed', 'a'])
  void list.loadMore()
  await asked[2]!.answer({ rows: ['b'], hasNext: false })
  expect(asked.map(({ page }) => page)).toEqual([1, 2, 2])
  expect(state()).toEqual(['ready', 'a', 'b'])
})

it('can be tried again when no answer comes, which still counts should it come late', async () => {
  vi.useFakeTimers()
  const { asked, state } = openList()
  vi.advanceTimersByTime(10_000)
  vi.useRealTimers()
  expect(state()).toEqual(['failed'])
  await asked[0]!.answer({ rows: ['a'], hasNext: false })
  expect(state()).toEqual(['ready', 'a'])
})

it('renews quietly: a failure shows nothing, and the page that it overtook is dropped', async () => {
  const { list, asked, state } = openList()
  await asked[0]!.answer({ rows: ['a'], hasNext: true })
  void list.loadMore()
  void list.renew()
  await asked[1]!.answer({ rows: ['late'], hasNext: true })
  await asked[2]!.answer()
  expect(state()).toEqual(['ready', 'a'])
})

it('renews every page on screen, so that nobody loses the row that they are looking at', async () => {
  const { list, asked, state } = openList()
  await asked[0]!.answer({ rows: ['c', 'b'], hasNext: true, total: 3 })
  void list.loadMore()
  await asked[1]!.answer({ rows: ['a'], hasNext: false, total: 3 })
  void list.renew()
  await asked[3]!.answer({ rows: ['b', 'a'], hasNext: false, total: 4 })
  await asked[2]!.answer({ rows: ['d', 'c'], hasNext: true, total: 4 })
  expect(state()).toEqual(['ready', 'd', 'c', 'b', 'a'])
  expect(list.total.value).toBe(4)
})

it('tells of no new rows by itself in a long list, but of what has changed', async () => {
  const { list, asked, state } = openList()
  const pages = ['e', 'd', 'c', 'b', 'a'].map(row => ({ rows: [row], hasNext: true }))
  for (const number of [0, 1, 2, 3]) {
    if (number) void list.loadMore()
    await asked[number]!.answer(pages[number])
  }
  const renewed = ['f', 'e', 'c', 'b'].map(row => ({ rows: [row], hasNext: true }))
  dispatchEvent(new Event('online'))
  for (const number of [0, 1, 2, 3]) await asked[4 + number]!.answer(renewed[number])
  expect(state()).toEqual(['ready', 'e', 'c', 'b'])
  void list.renew()
  for (const number of [0, 1, 2, 3]) await asked[8 + number]!.answer(renewed[number])
  expect(state()).toEqual(['ready', 'f', 'e', 'c', 'b'])
})

it('pushes no row away from under a finger where a tap can do something to it', async () => {
  const { list, asked, state } = openList({ isSteady: true })
  await asked[0]!.answer({ rows: ['c', 'b', 'a'], hasNext: false })
  void list.renew()
  await asked[1]!.answer({ rows: ['e', 'd', 'c', 'a'], hasNext: false })
  expect(state()).toEqual(['ready', 'c', 'a', 'e', 'd'])
  void list.restart()
  await asked[2]!.answer({ rows: ['e', 'd', 'c', 'a'], hasNext: false })
  expect(state()).toEqual(['ready', 'e', 'd', 'c', 'a'])
})

it('can be tried again when the whole list was there and a reload failed', async () => {
  const { list, asked, state } = openList()
  await asked[0]!.answer({ rows: ['a'], hasNext: false })
  await list.loadMore()
  void list.reload()
  await asked[1]!.answer()
  void list.loadMore()
  await asked[2]!.answer({ rows: ['new', 'a'], hasNext: false })
  expect(asked.map(({ page }) => page)).toEqual([1, 1, 1])
  expect(state()).toEqual(['ready', 'new', 'a'])
})

it('shows a row once that a newer one has pushed onto the next page', async () => {
  const { list, asked, state } = openList()
  await asked[0]!.answer({ rows: ['c', 'b'], hasNext: true })
  void list.loadMore()
  await asked[1]!.answer({ rows: ['b', 'a'], hasNext: false })
  expect(state()).toEqual(['ready', 'c', 'b', 'a'])
})

it('ends in a failure that can be tried again when an answer makes no sense', async () => {
  const said = vi.spyOn(console, 'error').mockImplementation(() => {})
  const list = effectScope(true).run(() => usePagedList(() => Promise.reject(new TypeError('result is null'))))!
  await vi.waitFor(() => expect(list.state.value).toBe('failed'))
  expect(said).toHaveBeenCalled()
})
