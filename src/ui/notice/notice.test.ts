/*
 * Checks how long the notice card stays up, and how a swipe closes it. The tests put notices into
 * the store, move fake time and read from the same store whether the card is still up.
 */
import { createPinia, setActivePinia } from 'pinia'
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { type App, createApp, nextTick } from 'vue'
import { pageKey } from '@/host/page'
import { type OpenPage, pages } from '@/host/pages'
import { messages, t } from '@/i18n'
import { useNotice } from '@/store/notice'
import GlobalNoticePopup from './GlobalNoticePopup.vue'

// The text is cut down to its two figures, so that a test can look for `00:59`.
messages.en = { 'notice.confirmText': '{minutes}:{seconds}' }

let app: App
let host: HTMLElement
let page: OpenPage

beforeEach(() => {
  vi.useFakeTimers()
  const pinia = createPinia()
  // Makes `useNotice()` in the tests give the store that the mounted card uses.
  setActivePinia(pinia)
  host = document.createElement('div')
  app = createApp(GlobalNoticePopup).use(pinia)
  app.config.globalProperties.$t = t
  pages.define([{ path: 'home' }, { path: 'other' }], 'home')
  pages.relaunch('home')
  page = pages.top()!
  page.mounted()
  app.provide(pageKey, page)
})

afterEach(() => {
  app.unmount()
  vi.useRealTimers()
})

const isUp = () => useNotice().globalNoticePopup.show
async function after(seconds: number): Promise<void> {
  vi.advanceTimersByTime(seconds * 1000)
  await nextTick()
}

// 18 seconds after the first notice the card is still up, because the second began its own ten at
// second 9.
it('gives every notice its own ten seconds, also one that was up before the card', async () => {
  useNotice().setGlobalNoticePopup({ type: 1, title: 'first' })
  app.mount(host)
  await after(9)
  useNotice().setGlobalNoticePopup({ type: 1, title: 'second' })
  await nextTick()
  await after(9)
  expect(isUp()).toBe(true)
  await after(1)
  expect(isUp()).toBe(false)
})

it('keeps a trade that waits for the user, though another notice stood there before', async () => {
  app.mount(host)
  useNotice().setGlobalNoticePopup({ type: 1, title: 'first' })
  await after(9)
  useNotice().setGlobalNoticePopup({ type: 5, endTime: Math.floor(Date.now() / 1000) + 59 })
  await nextTick()
  expect(host.textContent).toContain('00:59')
  // Fake time moves `Date.now()` too, so the end passes after 59 seconds. The clock then stands at
  // zero instead of going below it, and the trade stays.
  await after(120)
  expect(host.textContent).toContain('00:00')
  expect(isUp()).toBe(true)
})

// The minute on the other page doesn't count: the ten seconds begin in full on the way back.
it('waits for the user to come back to its page', async () => {
  app.mount(host)
  pages.open('other')
  useNotice().setGlobalNoticePopup({ type: 1, title: 'first' })
  await after(60)
  expect(isUp()).toBe(true)
  pages.back()
  await nextTick()
  await after(9)
  expect(host.textContent).toContain('first')
  await after(1)
  expect(isUp()).toBe(false)
})

// The way has to be more than 80 px, so exactly 80 lets the card fall back.
it.each([
  [80, true],
  [81, false],
])('a swipe of %i px up leaves the card up: %j', async (distance, stays) => {
  useNotice().setGlobalNoticePopup({ type: 2 })
  app.mount(host)
  const card = host.querySelector('.card')!
  const touch = (name: string, clientY: number) =>
    card.dispatchEvent(new PointerEvent(name, { clientY, bubbles: true }))
  touch('pointerdown', 100)
  touch('pointermove', 100 - distance)
  touch('pointerup', 100 - distance)
  // The card closes 280 ms after the finger is lifted, just within these 300.
  await after(0.3)
  expect(isUp()).toBe(stays)
})
