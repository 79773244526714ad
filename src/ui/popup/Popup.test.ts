/*
 * Mounts popups whose open state lives in a ref outside them, then clicks, drags or changes that
 * ref under fake timers. The checks follow three things that move at different speeds: the
 * caller's flag, the content on screen, and the inert mark on what lies beneath. The flag and the
 * event list are shared by the tests and emptied before each one.
 */
import { beforeEach, expect, it, vi } from 'vitest'
import { h, nextTick, ref } from 'vue'
import { useNotice } from '@/store/notice'
import { mount } from '../../../scripts/mount'
import Popup from './Popup.vue'

const shown = ref(false)
const events: string[] = []

beforeEach(() => {
  vi.useFakeTimers()
  shown.value = false
  events.length = 0
  // The drag handle captures the pointer on pointerdown, but the events made here belong to no
  // real pointer, so capturing does nothing.
  Element.prototype.setPointerCapture = () => {}
})

function mountPopup(settings: Record<string, unknown> = {}) {
  return mount(() =>
    h(
      Popup,
      {
        mode: 'bottom',
        modelValue: shown.value,
        'onUpdate:modelValue': (value: boolean) => (shown.value = value),
        onOpen: () => events.push('open'),
        onClose: () => events.push('close'),
        ...settings,
      },
      () => 'content',
    ),
  )
}

/**
 * Searches the whole document rather than the host, which is expected to be inert while a popup is
 * open.
 */
const find = (selector: string) => document.querySelector<HTMLElement>(selector)
const turn = async (isShown: boolean) => {
  shown.value = isShown
  // Moving the clock by 0 ms lets Vue render the change and runs timers that are already due.
  await vi.advanceTimersByTimeAsync(0)
}

it('tells the caller at once when the user closes it, and keeps its content until it has moved out', async () => {
  mountPopup()
  await turn(true)
  find('.mask')?.click()
  expect(shown.value).toBe(false)
  // Moving out takes 250 ms: the flag falls with the click, but the content and the close event
  // wait for the end.
  await vi.advanceTimersByTimeAsync(249)
  expect(find('[role=dialog]')?.textContent).toContain('content')
  expect(events).toEqual(['open'])
  await vi.advanceTimersByTimeAsync(1)
  expect(find('[role=dialog]')).toBeNull()
  expect(events).toEqual(['open', 'close'])

  await turn(true)
  expect(find('[role=dialog]')).not.toBeNull()
})

it('stays when it is opened again on its way out', async () => {
  mountPopup()
  await turn(true)
  await turn(false)
  // Less than the 250 ms of moving out. The long wait after reopening shows that the earlier
  // closing no longer removes the popup, and no close event is sent.
  await vi.advanceTimersByTimeAsync(100)
  await turn(true)
  await vi.advanceTimersByTimeAsync(1000)
  expect(find('.shown [role=dialog]')).not.toBeNull()
  expect(events).toEqual(['open', 'open'])
})

it('takes the open flag away with it when its page goes', async () => {
  const { unmount } = mountPopup()
  await turn(true)
  expect(useNotice().isUPopupOpen).toBe(true)
  unmount()
  expect(useNotice().isUPopupOpen).toBe(false)
})

it('can only be left by the caller when neither mask, cross nor handle close it', async () => {
  mountPopup({ maskCloseAble: false })
  await turn(true)
  find('.mask')?.click()
  find('[role=dialog]')?.dispatchEvent(new KeyboardEvent('keydown', { key: 'Escape', bubbles: true }))
  expect(shown.value).toBe(true)
})

// Closing takes more than 50 px, so 50 stays open and 51 closes. A pull upwards counts as 0: -80
// moves the pointer from 300 to 220, and the offset is held at zero.
it.each([
  [50, true],
  [51, false],
  [-80, true],
])('pulled by %i px it is open: %s', async (way, isOpen) => {
  mountPopup({ draggable: true })
  await turn(true)
  for (const [name, clientY] of [
    ['pointerdown', 300],
    ['pointermove', 300 + way],
    ['pointerup', 300 + way],
  ] as const) {
    find('.handle')?.dispatchEvent(new PointerEvent(name, { clientY, bubbles: true }))
  }
  expect(shown.value).toBe(isOpen)
})

it('leaves nothing unreachable when its owner takes it away with the tap that closes it', async () => {
  const { host } = mount(() =>
    shown.value
      ? h(Popup, { modelValue: true, 'onUpdate:modelValue': value => (shown.value = value) }, () => '')
      : h('p'),
  )
  await turn(true)
  expect(host.inert).toBe(true)
  find('.mask')?.click()
  await vi.advanceTimersByTimeAsync(0)
  expect([find('[role=dialog]'), host.inert]).toEqual([null, false])
})

it('makes what lies beneath the highest popup unreachable', async () => {
  const { host } = mountPopup()
  const second = ref(true)
  await turn(true)
  mount(() => h(Popup, { modelValue: second.value, mode: 'left', title: 'second' }, () => ''))
  await vi.advanceTimersByTimeAsync(0)
  // The second popup has the mode "left", so this selector finds only the first.
  const first = find('.bottom')
  expect([host.inert, first?.inert]).toEqual([true, true])
  second.value = false
  await vi.advanceTimersByTimeAsync(0)
  expect([host.inert, first?.inert]).toEqual([true, false])
  await turn(false)
  await nextTick()
  expect(host.inert).toBe(false)
})
