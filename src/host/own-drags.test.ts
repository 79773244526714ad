/*
 * Checks that the swipe back and the pull down leave a drag to the control under the finger when
 * its data-drag claims that direction. For each kind of control, drag() is run once sideways and
 * once downwards on a freshly relaunched stack.
 */
import { expect, it, vi } from 'vitest'
import { effectScope, shallowRef } from 'vue'
import { pages } from './pages'
import { usePullDown } from './pull-down'
import { useSwipeBack } from './swipe-back'

vi.mock('./phone', () => ({ phone: { isApp: true, isReal: false, platform: 'ios' } }))

/** Draws a finger over a control on a page that can go back and be refreshed, and tells whether the page followed it. */
function drag(control: string, { x = 0, y = 0 }): boolean {
  pages.define([{ path: 'below' }, { path: 'top' }], 'below')
  pages.relaunch('/below')
  pages.open('/top')
  const stack = document.createElement('div')
  stack.innerHTML = `<section>${control}</section>`
  const finger = stack.querySelector('i')!
  const { swipe, pull } = effectScope().run(() => ({
    swipe: useSwipeBack(),
    pull: usePullDown(shallowRef(stack.querySelector('section')), { refresh() {} }),
  }))!
  // The composable only hands out its swipe listeners, so they are bound here, on an element above
  // the section.
  for (const [name, listener] of Object.entries(swipe.listeners))
    stack.addEventListener(name, listener as EventListener)

  // The finger starts at 0,0 and moves the whole way in one step, so x 80 gives a touchmove at
  // 80,0.
  for (const [name, part] of Object.entries({ touchstart: 0, touchmove: 1 })) {
    const touches = [{ clientX: x * part, clientY: y * part }]
    finger.dispatchEvent(Object.assign(new Event(name, { bubbles: true, cancelable: true }), { touches }))
  }
  return swipe.moved.value !== undefined || pull.distance.value > 0
}

// The nearest data-drag decides: the knob's "xy" keeps both ways, while the chart's "x" still lets
// the page be pulled down.
it.each([
  ['a plain text', '<i></i>', true, true],
  ['a chart', '<div data-drag="x"><i></i></div>', false, true],
  ['the knob of a slider', '<div data-drag="x"><i data-drag="xy"></i></div>', false, false],
])('the page follows a finger on %s as that allows', (_, control, sideways, down) => {
  expect([drag(control, { x: 80 }), drag(control, { y: 80 })]).toEqual([sideways, down])
})
