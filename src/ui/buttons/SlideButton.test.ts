/*
 * The button is mounted with invented widths and driven by pointer events, and the calls of one
 * mock are counted. The reactive state feeds its props, so a test can change them after mounting.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { type App, createApp, h, nextTick, reactive } from 'vue'
import SlideButton from './SlideButton.vue'

const state = reactive({ loading: false, disabled: false })
const confirm = vi.fn<() => void>()
/**
 * Read anew at every measurement, so a test can change it while the button is mounted.
 */
let buttonWidth = 300
let app: App
let button: HTMLElement
let handle: HTMLElement

beforeEach(async () => {
  Object.assign(state, { loading: false, disabled: false })
  buttonWidth = 300
  confirm.mockReset()
  // Dispatched events have no active pointer behind them, and a real capture would throw for that.
  Element.prototype.setPointerCapture = () => {}
  vi.spyOn(HTMLElement.prototype, 'offsetWidth', 'get').mockImplementation(function (this: HTMLElement) {
    return this.tagName === 'BUTTON' ? buttonWidth : 48
  })
  const host = document.createElement('div')
  app = createApp(() => h(SlideButton, { ...state, onClick: confirm }))
  app.mount(host)
  button = host.querySelector('button')!
  handle = host.querySelector('.handle')!
  // Vue drops an event of the millisecond in which its listener came.
  await new Promise(resolve => setTimeout(resolve, 2))
})

afterEach(() => app.unmount())

/** A drag as browsers report it: a click on the button follows the release. */
function slide(distance: number): void {
  const touch = (name: string, clientX: number) =>
    handle.dispatchEvent(new PointerEvent(name, { clientX, pointerId: 1, bubbles: true }))
  touch('pointerdown', 20)
  touch('pointermove', 20 + distance)
  touch('pointerup', 20 + distance)
  // This click must not confirm a second time, nor make up for a slide that was too short.
  button.dispatchEvent(new MouseEvent('click', { detail: 1, bubbles: true }))
}

function tap(): void {
  button.dispatchEvent(new PointerEvent('pointerdown', { bubbles: true }))
  button.dispatchEvent(new MouseEvent('click', { detail: 1, bubbles: true }))
}

// The limit lies between 240 and 241 px. Sliding beyond the end still confirms just once.
it.each([
  [241, 1],
  [240, 0],
  [400, 1],
  [-50, 0],
])('a slide of %i px of 250 confirms %i times', (distance, times) => {
  slide(distance)
  expect(confirm).toHaveBeenCalledTimes(times)
})

it('confirms by a tap, also by an unsteady one on its arrow', () => {
  tap()
  slide(3)
  // One call comes from the tap and one from the slide of 3 px, although that one sends both a
  // release and a click.
  expect(confirm).toHaveBeenCalledTimes(2)
})

it.each([{ loading: true }, { disabled: true }])('is dead while %j', async change => {
  Object.assign(state, change)
  // The changed props reach the button only with the next render.
  await nextTick()
  slide(250)
  tap()
  expect(confirm).not.toHaveBeenCalled()
})

// Without a width, 10 px are already more than the whole way, and must not pass for a full slide.
it('ignores a release while it has no width', () => {
  buttonWidth = 0
  slide(10)
  expect(confirm).not.toHaveBeenCalled()
})
