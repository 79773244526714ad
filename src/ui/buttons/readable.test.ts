/*
 * Fake time runs against the real composable, outside any component. A popup's opening, new
 * content and the closing of a popup each start the waiting time of 700 ms again.
 */
import { expect, test, vi } from 'vitest'
import { createApp, effectScope, nextTick, ref } from 'vue'
import { closings, openingKey, useReadable } from './readable'

vi.unmock('@/ui/buttons/readable')

/** A button in a popup that confirms an order. */
function openPopup(order?: { amount: string }) {
  // The clock must be faked first, because useReadable starts its timer at once.
  vi.useFakeTimers()
  const [openings, confirmed] = [ref(1), ref(order)]
  const app = createApp({}).provide(openingKey, openings)
  // The app context lets inject find the openings, and the scope holds the watcher and the
  // clean-up.
  const isReadable = app.runWithContext(() => effectScope().run(() => useReadable(() => confirmed.value))!)
  return { openings, confirmed, isReadable }
}

test('a second tap half a second later confirms nothing', () => {
  const { openings, isReadable } = openPopup()
  vi.advanceTimersByTime(500)
  expect(isReadable.value).toBe(false)
  // 500 and 200 ms make exactly the 700 that are needed.
  vi.advanceTimersByTime(200)
  expect(isReadable.value).toBe(true)
  openings.value += 1
  expect(isReadable.value).toBe(false)
})

test('a figure that has just changed must be read anew, and one that is told again needn’t', async () => {
  const { confirmed, isReadable } = openPopup({ amount: '10' })
  vi.advanceTimersByTime(700)
  // A new object with the same content: contents are compared as JSON, so nothing restarts.
  confirmed.value = { amount: '10' }
  await nextTick()
  expect(isReadable.value).toBe(true)
  confirmed.value = { amount: '100' }
  // No tick is awaited, since the watcher runs synchronously.
  expect(isReadable.value).toBe(false)
})

test('a tap that closes a popup is followed by none on what lay beneath it', () => {
  const { isReadable } = openPopup({ amount: '10' })
  vi.advanceTimersByTime(700)
  closings.value += 1
  expect(isReadable.value).toBe(false)
})
