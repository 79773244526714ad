import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { type App, createApp, h, nextTick, ref } from 'vue'
import TradeSlider from './TradeSlider.vue'

const value = ref(0)
const inputs: number[] = []
const ends: number[] = []
let width = 200
let takesBack = false
let app: App
let thumb: HTMLElement

beforeEach(async () => {
  vi.useFakeTimers()
  vi.spyOn(Element.prototype, 'getBoundingClientRect').mockImplementation(() => new DOMRect(0, 0, width, 44))
  Element.prototype.setPointerCapture = () => {}
  width = 200
  takesBack = false
  value.value = 0
  inputs.length = ends.length = 0
  const host = document.createElement('div')
  app = createApp(() =>
    h(TradeSlider, {
      name: 'Share',
      modelValue: value.value,
      'onUpdate:modelValue': (told: number) => inputs.push((value.value = told)),
      onEnd: (told: number) => {
        ends.push(told)
        if (takesBack) value.value = 0
      },
    }),
  )
  app.mount(host)
  await nextTick()
  thumb = host.querySelector('[role=slider]')!
})

afterEach(() => {
  app.unmount()
  vi.useRealTimers()
})

const touch = (name: string, clientX = 0) =>
  thumb.dispatchEvent(new PointerEvent(name, { clientX, pointerId: 1, bubbles: true }))
const tap = (clientX: number) => thumb.parentElement!.dispatchEvent(new MouseEvent('click', { clientX, bubbles: true }))
const nextFrame = () => vi.advanceTimersByTime(20)

it('tells the newest place once a frame', () => {
  touch('pointerdown')
  for (let x = 1; x <= 60; x++) touch('pointermove', x)
  expect(inputs).toEqual([])
  nextFrame()
  expect(inputs).toEqual([30])
})

it('keeps what a drag set when the tap that ends it arrives', () => {
  touch('pointerdown')
  touch('pointermove', 100)
  touch('pointerup')
  tap(180)
  nextFrame()
  expect([inputs, ends]).toEqual([[50], [50]])
  vi.advanceTimersByTime(250)
  tap(180)
  nextFrame()
  expect([inputs, ends]).toEqual([
    [50, 90],
    [50, 90],
  ])
})

it('tells nothing while its track has no width', () => {
  width = 0
  touch('pointerdown')
  touch('pointermove', 50)
  touch('pointerup')
  vi.advanceTimersByTime(250)
  tap(50)
  nextFrame()
  expect([inputs, ends]).toEqual([[], []])
})

it('follows a form that takes the value back at the end of a drag', async () => {
  touch('pointerdown')
  touch('pointermove', 100)
  takesBack = true
  touch('pointerup')
  await nextTick()
  await nextTick()
  nextFrame()
  expect([value.value, thumb.getAttribute('aria-valuenow')]).toEqual([0, '0'])
})
