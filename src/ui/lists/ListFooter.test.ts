/*
 * Checks how often the footer of a list asks for further pages, and when it stops. The real paged
 * list and footer run against a fake observer, whose answers depend on the number of rows loaded
 * so far.
 */
import { expect, it, vi } from 'vitest'
import { h } from 'vue'
import { type LoadPage, type PagedList, usePagedList } from '@/kit/paged-list'
import { mount } from '../../../scripts/mount'
import ListFooter from './ListFooter.vue'

/** Shows a list on a screen with room for 25 rows, and tells how often it was asked for rows and how it ends. */
async function fill(load: LoadPage<number>) {
  let list!: PagedList<number>
  class Observer {
    constructor(private tell: (sights: { isIntersecting: boolean }[]) => void) {}
    /**
     * The answer comes later, as a browser's does, and counts the rows at that moment: under 25,
     * the end of the list is still in sight.
     */
    observe = () => setTimeout(() => this.tell([{ isIntersecting: list.rows.value.length < 25 }]))
    disconnect() {}
  }
  vi.stubGlobal('IntersectionObserver', Observer)
  const asked = vi.fn(load)
  const setup = () => {
    list = usePagedList(asked, row => row, { visitors: true })
    return () => h(ListFooter, { list })
  }
  mount(() => h({ setup }))
  for (let turn = 0; turn < 30; turn++) await new Promise(done => setTimeout(done))
  return [asked.mock.calls.length, list.rows.value.length, list.state.value]
}

const tenMore = (page: number) => Array.from({ length: 10 }, (_, index) => page * 10 + index)

// Pages count from 1. Ten rows a page fill the screen with the third, at 30. In the last case the
// first page brings the row, and three more that repeat it use up the patience: four calls, one
// row.
it.each<[string, LoadPage<number>, unknown[]]>([
  ['until the screen is full', async page => ({ rows: tenMore(page), hasNext: true }), [3, 30, 'ready']],
  ['until the list has ended', async page => ({ rows: tenMore(page), hasNext: page < 2 }), [2, 20, 'ready']],
  ['once when that fails', async page => (page === 1 ? { rows: [1], hasNext: true } : undefined), [2, 1, 'failed']],
  ['a few times when nothing new comes', async () => ({ rows: [1], hasNext: true }), [4, 1, 'ready']],
])('asks for further pages %s', async (_, load, outcome) => {
  expect(await fill(load)).toEqual(outcome)
})
