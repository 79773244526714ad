import { expect, it } from 'vitest'
import { effectScope } from 'vue'
import { type PageOfRows, usePagedList } from './paged-list'

type Answer = (page?: PageOfRows<string>) => Promise<void>

/** A list whose pages arrive when the test says so. */
function openList() {
  const asked: { page: number; answer: Answer }[] = []
  const load = (page: number) =>
    new Promise<PageOfRows<string> | undefined>(resolve => {
      const answer: Answer = async rows => {
        resolve(rows)
        await new Promise(done => setTimeout(done))
      }
      asked.push({ page, answer })
    })
  const list = effectScope(true).run(() => usePagedList(load))!
  return { list, asked, state: () => [list.state.value, ...list.rows.value] }
}

it('asks for the same page again after a failure', async () => {
  const { list, asked, state } = openList()
  void list.reload()
  await asked[0]!.answer({ rows: ['a'], hasNext: true })
  void list.loadMore()
  await asked[1]!.answer()
  expect(state()).toEqual(['failed', 'a'])
  void list.loadMore()
  await asked[2]!.answer({ rows: ['b'], hasNext: false })
  expect(asked.map(({ page }) => page)).toEqual([1, 2, 2])
  expect(state()).toEqual(['ready', 'a', 'b'])
})

it('renews quietly: a failure shows nothing, and the page that it overtook is dropped', async () => {
  const { list, asked, state } = openList()
  void list.reload()
  await asked[0]!.answer({ rows: ['a'], hasNext: true })
  void list.loadMore()
  void list.renew()
  await asked[1]!.answer({ rows: ['late'], hasNext: true })
  await asked[2]!.answer()
  expect(state()).toEqual(['ready', 'a'])
})
