/*
 * Checks that the swiper and its page agree on the current slide, and that slides turn by
 * themselves just when a pause is given. Since nothing is laid out here, `show` fakes positions,
 * width and scrolling.
 */
import { beforeEach, expect, it, vi } from 'vitest'
import { h, nextTick, provide, ref } from 'vue'
import { pageKey } from '@/host/page'
import { pages } from '@/host/pages'
import { mount } from '../../../scripts/mount'
import AppSwiper from './AppSwiper.vue'

beforeEach(() => {
  vi.useFakeTimers()
  pages.define([{ path: 'home' }], 'home')
  pages.relaunch('home')
})

/** Slides of a hundred pixels, which pass by one after the other as they do on a screen. */
async function show(first: number, pause?: number) {
  const index = ref(first)
  const passed: number[] = []
  vi.spyOn(HTMLElement.prototype, 'offsetLeft', 'get').mockImplementation(function (this: HTMLElement) {
    return [...(this.parentElement?.children ?? [])].indexOf(this) * 100
  })
  vi.spyOn(HTMLElement.prototype, 'scrollWidth', 'get').mockReturnValue(400)
  // Moves in steps of 50 px with an event at each, so slides in between pass by as in a smooth
  // scroll. A target that isn't a multiple of 50 would never be reached.
  vi.spyOn(HTMLElement.prototype, 'scrollTo').mockImplementation(function (this: HTMLElement, to) {
    const { left = 0 } = to as ScrollToOptions
    while (this.scrollLeft !== left) {
      this.scrollLeft += Math.sign(left - this.scrollLeft) * 50
      this.dispatchEvent(new Event('scroll'))
    }
  })
  const swiper = () =>
    h(AppSwiper<string>, {
      name: 'Offers',
      items: ['a', 'b', 'c', 'd'],
      pause,
      index: index.value,
      'onUpdate:index': (slide: number) => {
        // Holds just what the swiper reports, not what a test sets.
        passed.push(slide)
        index.value = slide
      },
    })
  const { host } = mount(() => h({ setup: () => (provide(pageKey, pages.top()!), swiper) }))
  await nextTick()
  return { index, passed, row: host.querySelector('.row')! }
}

// From 300 to 0 the row passes slides 2 and 1, and may report neither, or the page's choice would
// be overwritten. A scroll that the page didn't ask for is reported.
it('stands on the slide that the page asks for, and passes others in silence', async () => {
  const { index, passed, row } = await show(3)
  expect(row.scrollLeft).toBe(300)
  index.value = 0
  await nextTick()
  expect([row.scrollLeft, index.value, passed]).toEqual([0, 0, []])
  row.scrollTo({ left: 100 })
  expect(index.value).toBe(1)
})

// With a pause of 3000 ms, turns fall at 3000 and 6000, so 6100 ms end on slide 2.
it.each([
  [undefined, 0],
  [3000, 2],
])('turns by itself only when asked to: after %s ms', async (pause, slide) => {
  const { index } = await show(0, pause)
  await vi.advanceTimersByTimeAsync(6100)
  expect(index.value).toBe(slide)
})
