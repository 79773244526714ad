/*
 * Drags a made-up finger over a list inside a pull-down area, and checks how often that refreshed
 * and whether the last move was taken from the browser.
 */
import { expect, it, vi } from 'vitest'
import { effectScope, shallowRef } from 'vue'
import { usePullDown } from './pull-down'

/** Moves a finger over a list in the area, in steps as a screen reports them. */
function drag({ x = 0, y = 0, scrolled = 0, lifted = 'touchend' }) {
  const area = document.createElement('div')
  const list = area.appendChild(document.createElement('ul'))
  list.scrollTop = scrolled
  const refresh = vi.fn<() => void>()
  effectScope().run(() => usePullDown(shallowRef(area), { refresh }))
  const touch = (name: string, part: number) => {
    const event = new Event(name, { bubbles: true, cancelable: true })
    list.dispatchEvent(Object.assign(event, { touches: [{ clientX: x * part, clientY: y * part }] }))
    return event.defaultPrevented
  }
  touch('touchstart', 0)
  // The first step stays under 4 pixels and decides nothing; the second settles the direction, as
  // with 13 aside against 12.5 down.
  const wasTaken = [0.01, 0.1, 0.5, 1].map(part => touch('touchmove', part)).at(-1)
  touch(lifted, 1)
  return [refresh.mock.calls.length, wasTaken]
}

// The sign comes down half the finger's way and has to reach 60: 120 pixels give exactly 60, 119
// only 59.5.
it.each([
  ['refreshes when it goes far enough', { y: 120 }, [1, true]],
  ['does nothing when it stops before', { y: 119 }, [0, true]],
  ['leaves a drag sideways to what it moves', { x: 130, y: 125 }, [0, false]],
  ['leaves a list in it that is scrolled alone', { y: 200, scrolled: 40 }, [0, false]],
  ['does nothing when the touch is broken off', { y: 200, lifted: 'touchcancel' }, [0, true]],
])('a pull %s', (_, way, outcome) => {
  expect(drag(way)).toEqual(outcome)
})
