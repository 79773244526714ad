/*
 * Mounts the slider with a parent that stores what it emits, then drags its knobs to see which
 * limits come back.
 */
import { expect, test } from 'vitest'
import { h, nextTick, ref } from 'vue'
import { mount } from '../../../../scripts/mount'
import RangeSlider from './RangeSlider.vue'

test('moves two limits in whole steps, which never cross', async () => {
  const range = ref<[string, string]>(['20', '80'])
  const { host } = mount(() =>
    h(RangeSlider, {
      min: '10',
      max: '90.5',
      step: '0.01',
      name: 'Limits',
      modelValue: range.value,
      'onUpdate:modelValue': (value: [string, string]) => (range.value = value),
    }),
  )
  const [low, high] = host.querySelectorAll('input')
  async function drag(knob: HTMLInputElement | undefined, place: number) {
    knob!.value = String(place)
    knob!.dispatchEvent(new Event('input'))
    await nextTick()
    return range.value
  }
  // Knobs run from 0 to 1000: 10 + 80.5 × 0.125 is 20.0625, cut to the step as 20.06.
  expect(await drag(low, 125)).toEqual(['20.06', '80'])
  expect(await drag(high, 1000)).toEqual(['20.06', '90.5'])
  // Place 10 would mean about 10.8, below the low limit, so the range stays.
  expect(await drag(high, 10)).toEqual(['20.06', '90.5'])
  expect(high!.value, 'the knob goes back to where it was').toBe('1000')
})
