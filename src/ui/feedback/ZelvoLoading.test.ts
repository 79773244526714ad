/*
 * Fake time checks when the loading sign disappears by itself and what brings it back.
 */
import { expect, it, vi } from 'vitest'
import { h, ref } from 'vue'
import { mount } from '../../../scripts/mount'
import ZelvoLoading from './ZelvoLoading.vue'

it('gives up after ten seconds from the last start, and comes back with the next one', async () => {
  vi.useFakeTimers()
  const show = ref(true)
  const autoClose = vi.fn<() => void>()
  const { host } = mount(() => h(ZelvoLoading, { show: show.value, onAutoClose: autoClose }))
  const turn = async (isShown: boolean) => {
    show.value = isShown
    // Advancing by nothing lets Vue render without using up any of the ten seconds.
    await vi.advanceTimersByTimeAsync(0)
  }
  const isDrawn = () => host.querySelector('[role=status]') !== null

  // These six seconds must not count for the second start, which gets its full 10,000 ms.
  await vi.advanceTimersByTimeAsync(6_000)
  await turn(false)
  expect(isDrawn()).toBe(false)
  await turn(true)
  await vi.advanceTimersByTimeAsync(9_999)
  expect(isDrawn()).toBe(true)
  await vi.advanceTimersByTimeAsync(1)
  expect(isDrawn()).toBe(false)
  expect(autoClose).toHaveBeenCalledTimes(1)

  // The prop is still true after the sign gave up, so only off and on again makes a new start.
  await turn(false)
  await turn(true)
  expect(isDrawn()).toBe(true)
})
