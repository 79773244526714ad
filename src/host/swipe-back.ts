import { shallowRef } from 'vue'
import { isOwnDrag } from './own-drags'
import { pages } from './pages'
import { phone } from './phone'

const edge = 24

/** On an iPhone a finger that comes from the screen's edge pulls the page away. The page is asked before it goes. */
export function useSwipeBack() {
  /** How far the top page has been moved; nothing when it lies still. */
  const moved = shallowRef<number>()
  /** The page goes the rest of its way, or back, by itself. */
  const isSettling = shallowRef(false)
  let start: { x: number; y: number; time: number } | undefined

  function begin({ touches, currentTarget }: TouchEvent) {
    const [finger] = touches
    const canGo = pages.stack.length > 1 && pages.top()?.definition.window?.swipeBack !== false
    if (!finger || touches.length > 1 || !canGo || isSettling.value) return
    const left = (currentTarget as HTMLElement).getBoundingClientRect().left
    if (finger.clientX - left <= edge) start = { x: finger.clientX, y: finger.clientY, time: Date.now() }
  }

  function move(event: TouchEvent) {
    const [finger] = event.touches
    if (!start || !finger) return
    const way = finger.clientX - start.x
    const isMeant = Math.abs(finger.clientY - start.y) <= Math.abs(way) && !isOwnDrag(event, 'x')
    if (moved.value === undefined && !isMeant) start = undefined
    else {
      if (event.cancelable) event.preventDefault()
      moved.value = Math.max(0, way)
    }
  }

  function end({ currentTarget }: TouchEvent) {
    if (!start || moved.value === undefined) return
    const width = (currentTarget as HTMLElement).clientWidth
    const isQuick = moved.value / (Date.now() - start.time) > 0.5
    const top = pages.top()
    start = undefined
    const goes = (moved.value > width / 2 || isQuick) && !top?.events.back.ask('key')
    isSettling.value = true
    moved.value = goes ? width : 0
    setTimeout(() => {
      if (goes && pages.top() === top) pages.close()
      isSettling.value = false
      moved.value = undefined
    }, 250)
  }

  const isOn = phone.isApp && phone.platform === 'ios'
  const listeners = isOn ? { touchstart: begin, touchmove: move, touchend: end, touchcancel: end } : {}
  return { moved, isSettling, listeners }
}
