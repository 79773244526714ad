import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest'
import { type App, createApp, h, nextTick, ref } from 'vue'
import { pageKey } from '@/host/page'
import { pages } from '@/host/pages'
import { storage } from '@/host/storage'
import { createTabPage } from '@/host/tab'
import { t } from '@/i18n'
import { type GuideStep, placePopover, windowAround } from './guide-layout'
import GuideTour from './GuideTour.vue'

vi.mock('./guide-mask', () => ({ drawMask: () => {} }))

const screen = { width: 375, height: 812 }
const rect = { left: 0, top: 0, width: 40, height: 40 }

it('keeps window and popover on the screen', () => {
  const corner = windowAround(rect, {}, screen)
  expect(corner).toEqual({ left: 0, top: 0, width: 56, height: 56 })
  expect(placePopover(corner, {}, screen)).toMatchObject({ left: 12, top: 76, width: 250 })
  const bottomRight = { left: 335, top: 780, width: 40, height: 32 }
  expect(placePopover(bottomRight, { placement: 'top' }, screen)).toMatchObject({ left: 113, bottom: 52, arrow: 226 })
  expect(placePopover(bottomRight, { placement: 'right' }, screen)).toMatchObject({ left: 113, top: 692 })
})

describe('the tour', () => {
  const key = 'ZELVO_GUIDE_HOME'
  const tour = ref<InstanceType<typeof GuideTour>>()
  const onNext = vi.fn<(index: number) => void>()
  const onFinish = vi.fn<() => void>()
  let app: App

  function show(steps: GuideStep[], options = {}, page = createTabPage(pages.top()!, undefined)): void {
    app = createApp(() => h(GuideTour, { ref: tour, steps, onNext, onFinish, ...options }))
    app.config.globalProperties.$t = t
    app.provide(pageKey, page)
    page.show()
    app.mount(document.createElement('div'))
  }
  const title = () => document.querySelector('.guide h2')?.textContent
  async function tap(): Promise<void> {
    document.querySelector<HTMLElement>('.guide')?.click()
    await settle()
  }
  async function settle(): Promise<void> {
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
    tour.value?.start(1)
    await settle()
    expect(title()).toBe('three')
    expect(storage.get(key)).toBeUndefined()
    await tap()
    expect([onFinish.mock.calls.length, storage.get(key)]).toEqual([1, 1])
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
    vi.spyOn(target, 'getClientRects').mockReturnValue([{}] as unknown as DOMRectList)
    tab.show()
    await settle()
    expect(title()).toBe('one')

    tour.value?.pause()
    tour.value?.run()
    tour.value?.pause()
    vi.advanceTimersByTime(1000)
    await settle()
    expect(title()).toBeUndefined()
  })
})
