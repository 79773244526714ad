/*
 * Checks the guide in two parts: first the geometry of window and popover with plain numbers, then
 * the mounted tour. There `show` mounts a tour on a page, and the tests steer it by `autoStart`,
 * by its `run`, `start` and `pause`, and by taps. Time moves by fake timers, and `settle` has to
 * follow before the screen is read, since Vue renders later. Whether a tour was remembered is read
 * from storage.
 */
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest'
import { createPinia } from 'pinia'
import { type App, createApp, h, nextTick, ref } from 'vue'
import { pageKey } from '@/host/page'
import { pages } from '@/host/pages'
import { storage } from '@/host/storage'
import { createTabPage } from '@/host/tab'
import { t } from '@/i18n'
import { useNotice } from '@/store/notice'
import { type GuideStep, placePopover, windowAround } from './guide-layout'
import GuideTour from './GuideTour.vue'

vi.mock('./guide-mask', () => ({ drawMask: () => {} }))

const screen = { width: 375, height: 812 }
const rect = { left: 0, top: 0, width: 40, height: 40 }

// The padding of 8 on both sides makes 56 out of 40, while the corner, which would lie at -8, is
// held at 0.
it('keeps the window on the screen', () => {
  expect(windowAround(rect, {}, screen)).toEqual({ left: 0, top: 0, width: 56, height: 56 })
})

const small = { width: 375, height: 568, top: 20, bottom: 34 }

// The top of a text of 150 px may lie from 20 + 12 = 32 to 568 - 34 - 12 - 150 = 372. Above a
// target at 150 it would begin at 150 - 20 - 150 = -20, so it goes below, to 150 + 40 + 20 = 210.
// Beside a target at 500 it would begin at 455, and is held at 372.
it.each([
  ['where it is wanted', { top: 300, height: 40 }, 'top', { side: 'top', top: 130 }],
  ['below what lies too high', { top: 150, height: 40 }, 'top', { side: 'bottom', top: 210 }],
  ['above what lies too low', { top: 400, height: 40 }, 'bottom', { side: 'top', top: 230 }],
  ['over what leaves no room, clear of the top', { top: 60, height: 450 }, 'top', { side: undefined, top: 32 }],
  ['over what leaves no room, clear of the bottom', { top: 60, height: 450 }, 'bottom', { side: undefined, top: 372 }],
  ['beside it', { top: 500, height: 60 }, 'right', { side: 'right', top: 372 }],
] as const)('a text of 150 px stands %s', (_, place, placement, expected) => {
  // Centred on 360, a text of 250 px would pass the right edge, so it stops at 375 - 250 - 12 =
  // 113. The arrow would then be at 247, and is held 24 px from the end, at 226.
  expect(placePopover({ left: 345, width: 30, ...place }, { placement }, small, 150)).toMatchObject({
    ...expected,
    width: 250,
    left: 113,
    arrow: 226,
  })
})

describe('the tour', () => {
  const key = 'ZELVO_GUIDE_HOME'
  const tour = ref<InstanceType<typeof GuideTour>>()
  const onNext = vi.fn<(index: number) => void>()
  const onFinish = vi.fn<() => void>()
  let app: App

  // The default page is looked up at each call, so it is the one that `beforeEach` has just
  // launched.
  function show(steps: GuideStep[], options = {}, page = createTabPage(pages.top()!, undefined)): void {
    app = createApp(() => h(GuideTour, { ref: tour, steps, onNext, onFinish, ...options }))
    app.config.globalProperties.$t = t
    app.provide(pageKey, page)
    app.use(createPinia())
    page.show()
    app.mount(document.createElement('div'))
  }
  const title = () => document.querySelector('.guide h2')?.textContent
  async function tap(): Promise<void> {
    document.querySelector<HTMLElement>('.guide')?.click()
    await settle()
  }
  async function settle(): Promise<void> {
    // Updates that wait for one another need several ticks. This moves no fake timer, so a delayed
    // start stays pending.
    for (let turn = 0; turn < 6; turn++) await nextTick()
  }

  beforeEach(() => {
    vi.useFakeTimers()
    vi.spyOn(console, 'warn').mockReturnValue()
    onNext.mockReset()
    onFinish.mockReset()
    pages.define([{ path: 'home' }], 'home')
    pages.relaunch('home')
  })
  afterEach(() => {
    app.unmount()
    vi.useRealTimers()
  })

  it('waits for the page between steps, passes over what it can not find, and is remembered at its end', async () => {
    show([{ rect, title: 'one' }, { selector: '#gone' }, { rect, title: 'three' }])
    tour.value?.run()
    vi.advanceTimersByTime(1000)
    await settle()
    expect(title()).toBe('one')
    await tap()
    expect(onNext).toHaveBeenCalledWith(1)
    expect(title()).toBeUndefined()
    // Index 1 is the step whose element doesn't exist, so the tour goes on to the third. `start`
    // needs no time to pass, unlike `run` above.
    tour.value?.start(1)
    await settle()
    expect(title()).toBe('three')
    expect(storage.get(key)).toBeUndefined()
    await tap()
    expect([onFinish.mock.calls.length, storage.get(key)]).toEqual([1, 1])
  })

  it('waits until the user has read what popped up', async () => {
    show([{ rect, title: 'one' }], { autoStart: true })
    useNotice().setUPopupOpen(true)
    vi.advanceTimersByTime(3000)
    await settle()
    expect(title()).toBeUndefined()
    useNotice().setUPopupOpen(false)
    vi.advanceTimersByTime(1000)
    await settle()
    expect(title()).toBe('one')
  })

  it('runs once a phone, but starts when it is told to', async () => {
    storage.set(key, 1)
    show([{ rect, title: 'one' }], { autoStart: true })
    vi.advanceTimersByTime(1000)
    await settle()
    expect(title()).toBeUndefined()
    tour.value?.start()
    await settle()
    expect(title()).toBe('one')
  })

  it('keeps no record of a tour without steps, or of one that may be seen again', async () => {
    show([], { autoStart: true })
    vi.advanceTimersByTime(1000)
    await settle()
    expect([document.querySelector('.guide'), storage.get(key)]).toEqual([null, undefined])
    // `show` overwrites `app`, and `afterEach` unmounts just the last one, so the first has to go
    // here.
    app.unmount()
    show([{ rect }], { once: false })
    tour.value?.start()
    await settle()
    await tap()
    expect([onFinish.mock.calls.length, storage.get(key)]).toEqual([1, undefined])
  })
  it('skips no step while another tab is on screen, and does not begin once it was told to pause', async () => {
    const tab = createTabPage(pages.top()!, undefined)
    show([{ selector: '#only-on-this-tab', title: 'one' }], { autoStart: true }, tab)
    tab.hide()
    vi.advanceTimersByTime(1000)
    await settle()
    expect(storage.get(key)).toBeUndefined()
    const target = document.body.appendChild(document.createElement('p'))
    target.id = 'only-on-this-tab'
    // The target is made to report one rectangle, as an element does that is laid out.
    vi.spyOn(target, 'getClientRects').mockReturnValue([{}] as unknown as DOMRectList)
    tab.show()
    await settle()
    expect(title()).toBe('one')

    // The second pause comes while the start that `run` asked for is still pending, and has to
    // call it off: a second later nothing may show.
    tour.value?.pause()
    tour.value?.run()
    tour.value?.pause()
    vi.advanceTimersByTime(1000)
    await settle()
    expect(title()).toBeUndefined()
  })
})
