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
  const list = effectScope(true).run(() => usePagedList(load, row => row[0], options))!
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

it('lets no row of a long list come or go by itself, but tells what has changed on its first page and its last', async () => {
  const { list, asked, state } = openList()
  const pages = ['e', 'd', 'c', 'b waits'].map(row => ({ rows: [row], hasNext: true }))
  for (const [number, page] of pages.entries()) {
    if (number) void list.loadMore()
    await asked[number]!.answer(page)
  }
  const renewed = ['f', 'e', 'c', 'b is done'].map(row => ({ rows: [row], hasNext: row !== 'b is done' }))
  dispatchEvent(new Event('online'))
  for (const { page, answer } of asked.slice(4)) await answer(renewed[page - 1])
  expect([asked.length, ...state(), list.hasNext.value]).toEqual([7, 'ready', 'e', 'd', 'c', 'b is done', false])
  void list.renew()
  for (const { page, answer } of asked.slice(7)) await answer(renewed[page - 1])
  expect(state()).toEqual(['ready', 'f', 'e', 'c', 'b is done'])
})

it('pushes no row away from under a finger where a tap can do something to it', async () => {
  const { list, asked, state } = openList({ isSteady: true })
  await asked[0]!.answer({ rows: ['c', 'b', 'a'], hasNext: false })
  void list.renew()
  await asked[1]!.answer({ rows: ['e', 'd', 'c', 'a'], hasNext: false })
  expect(state()).toEqual(['ready', 'c', 'a', 'e', 'd'])
  void list.refresh()
  await asked[2]!.answer({ rows: ['e', 'd', 'c', 'a'], hasNext: false })
  expect(state()).toEqual(['ready', 'e', 'd', 'c', 'a'])
})

it('shows another order also when the next page comes between, or the first answer to it fails', async () => {
  const { list, asked, state } = openList({ isSteady: true })
  await asked[0]!.answer({ rows: ['a', 'b'], hasNext: true })
  void list.refresh()
  void list.loadMore()
  await asked[1]!.answer({ rows: ['c', 'b'], hasNext: true })
  await asked[2]!.answer({ rows: ['a'], hasNext: false })
  for (const { answer } of asked.slice(3)) await answer()
  dispatchEvent(new Event('online'))
  for (const { page, answer } of asked.slice(5)) await answer({ rows: page === 1 ? ['c', 'b'] : ['a'], hasNext: false })
  expect(state()).toEqual(['ready', 'c', 'b', 'a'])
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
