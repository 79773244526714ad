/*
 * Drives a mounted GifFrame through its play method, with fake timers and a picture loader that
 * settles after 100 ms and fails for sources beginning with "lost". The image sources found in the
 * host after each step of the clock tell which stage is on screen.
 */
import { beforeEach, expect, it, vi } from 'vitest'
import { h, ref } from 'vue'
import { mount } from '../../../scripts/mount'
import GifFrame from './GifFrame.vue'
import { loadPicture } from './picture-load'

vi.mock('./picture-load')

const finish = vi.fn<() => void>()
let host: HTMLElement
let frame: InstanceType<typeof GifFrame>

beforeEach(() => {
  vi.useFakeTimers()
  finish.mockReset()
  const reference = ref<InstanceType<typeof GifFrame>>()
  vi.mocked(loadPicture).mockImplementation(
    source =>
      new Promise((resolve, reject) => setTimeout(() => (source.startsWith('lost') ? reject() : resolve()), 100)),
  )
  host = mount(() =>
    h(GifFrame, { ref: reference, gifSrc: source.value, finalSrc: 'last.png', duration: 600, onFinish: finish }),
  ).host
  frame = reference.value!
})
/**
 * Not set back between tests, so the test that changes it stands last.
 */
const source = ref('hop.gif')
const pictures = () => [...host.querySelectorAll('img')].map(picture => picture.getAttribute('src'))

it('plays as soon as its pictures are there, each time from the first frame, and holds the last', async () => {
  frame.play()
  expect(pictures()).toEqual([])
  await vi.advanceTimersByTimeAsync(100)
  expect(pictures()).toEqual(['hop.gif?_play=1'])
  await vi.advanceTimersByTimeAsync(500)
  frame.play()
  // The first run appeared at 100 ms and would be over by about 700. At 1199 the second still
  // shows, so playing again has called off the first one's end.
  await vi.advanceTimersByTimeAsync(599)
  expect(pictures()).toEqual(['hop.gif?_play=2'])
  await vi.advanceTimersByTimeAsync(81)
  expect(pictures()).toEqual(['last.png'])
  expect(finish).toHaveBeenCalledTimes(1)
})

it('drops a play whose pictures cannot be had', async () => {
  source.value = 'lost.gif'
  await vi.advanceTimersByTimeAsync(0)
  frame.play()
  await vi.advanceTimersByTimeAsync(1000)
  expect(pictures()).toEqual([])
})
