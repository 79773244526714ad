/*
 * Checks the axis values as plain numbers, and the chart's touch handling through a mounted
 * component. The touch tests share one helper that mounts the chart with a two-way bound mark and
 * gives it a measured box 100 wide, so that an x reads as a percentage of the width. Events go in
 * one at a time, and the tests look at the bound index that comes out.
 */
import { afterEach, expect, it, test, vi } from 'vitest'
import { h, nextTick, ref } from 'vue'
import { mount } from '../../../../scripts/mount'
import LineChart from './LineChart.vue'
import { axisValues } from './shape'

// The last test sets the system time, which would otherwise stay set.
afterEach(() => void vi.useRealTimers())

// The second row worked through: 1091 / 5.5 is about 198, so the step is 200, and its multiples
// within the bounds run from 486 * 200 to 491 * 200. The last row holds the bounds that an empty
// list has.
test.each([
  [0, 100, [0, 20, 40, 60, 80, 100]],
  [97_113, 98_204, [97_200, 97_400, 97_600, 97_800, 98_000, 98_200]],
  [0.00001, 0.00005, [0.00001, 0.00002, 0.00003, 0.00004, 0.00005]],
  [-10, 5, [-10, -5, 0, 5]],
  [7, 7, [7]],
  [Infinity, -Infinity, []],
])('the axis from %d to %d says %j', (min, max, values) => {
  expect(axisValues({ min, max })).toEqual(values)
})

function draw(keeps: boolean, onClick = () => {}) {
  const values = ref([1, 2, 3, 4, 5])
  const chosen = ref<number>()
  const { host } = mount(() =>
    h(
      LineChart,
      {
        values: values.value,
        keeps,
        chosen: chosen.value,
        'onUpdate:chosen': (index?: number) => (chosen.value = index),
      },
      () => chosen.value !== undefined && h('button', { onClick }),
    ),
  )
  const chart = host.querySelector('[role=slider]')!
  chart.getBoundingClientRect = () => new DOMRect(0, 0, 100, 50)
  const touch = async (...events: [type: string, x: number][]) => {
    for (const [type, clientX] of events) {
      chart.dispatchEvent(new PointerEvent(type, { clientX, pointerType: 'touch' }))
      // The chosen index has to come back into the chart as a prop before the next event.
      await nextTick()
    }
    return chosen.value
  }
  return { host, values, touch, chosen }
}

it('marks a point while the finger lies on it', async () => {
  const { touch } = draw(false)
  // Five values stand at 0, 25, 50, 75 and 100, so x 50 is index 2.
  expect(await touch(['pointerdown', 0], ['pointermove', 50])).toBe(2)
  expect(await touch(['pointerup', 50], ['pointerleave', 50])).toBeUndefined()
})

it('keeps the mark when the finger lifts, and the earlier one when it scrolls the page', async () => {
  const { touch, values, chosen } = draw(true)
  expect(await touch(['pointerdown', 0], ['pointermove', 50], ['pointerup', 50], ['pointerleave', 50])).toBe(2)
  // The browser sends pointercancel when it takes a touch for scrolling. The mark must then be
  // back at 2, not at the touched index 4.
  expect(await touch(['pointerdown', 100], ['pointercancel', 100], ['pointerleave', 100])).toBe(2)
  // Index 2 still holds 3, so the mark stays. In the next list it holds 4.
  values.value = [1, 2, 3, 4, 6]
  await nextTick()
  expect(chosen.value).toBe(2)
  values.value = [2, 3, 4, 6, 7]
  await nextTick()
  expect(chosen.value, 'a mark must not go over to another value').toBeUndefined()
})

it('leaves a button alone that appeared under the finger that marked a point', async () => {
  let taps = 0
  const { host, touch } = draw(true, () => void taps++)
  await touch(['pointerdown', 50], ['pointerup', 50])
  // An event of the very millisecond in which it appeared never reaches it.
  vi.setSystemTime(Date.now() + 1)
  const button = host.querySelector('button')!
  const click = (detail: number) => button.dispatchEvent(new MouseEvent('click', { detail, bubbles: true }))
  // No pointerdown on the button came before this click, so it belongs to the touch that marked
  // the point.
  click(1)
  expect(taps).toBe(0)
  button.dispatchEvent(new PointerEvent('pointerdown', { bubbles: true }))
  click(1)
  expect(taps).toBe(1)
})
