import { type Ref, shallowRef, watch } from 'vue'
import { isOwnDrag } from './own-drags'

/** So far the sign of it comes down before letting go refreshes. */
export const refreshDistance = 60

interface PullSettings {
  refresh: () => unknown
  isEnabled?: () => boolean
  /** How far the sign comes down for a finger's way. */
  damp?: (way: number) => number
  /** How far it has to come. */
  threshold?: number
}

/** Neither the area nor anything in it under the finger can be scrolled back. */
function isAtBeginning(area: Element, target: EventTarget | null): boolean {
  for (let part = target as Element | null; part; part = part.parentElement) {
    if (part.scrollTop > 0) return false
    if (part === area) return true
  }
  return false
}

/** The sign of it goes after so long, also when an answer never comes. */
const patience = 10_000

const halfWay = (way: number) => Math.min(refreshDistance * 1.5, way / 2)

/** Pulling a scrolling area down at its beginning refreshes it. The sign of it stays until that is done. */
export function usePullDown(
  scroller: Readonly<Ref<HTMLElement | null>>,
  { refresh, isEnabled = () => true, damp = halfWay, threshold = refreshDistance }: PullSettings,
) {
  const distance = shallowRef(0)
  const isRefreshing = shallowRef(false)
  let start: { x: number; y: number } | undefined

  function touch({ target, touches: [finger, another] }: TouchEvent) {
    const isFree = !another && !isRefreshing.value && isEnabled()
    const canPull = isFree && scroller.value && isAtBeginning(scroller.value, target)
    start = finger && canPull ? { x: finger.clientX, y: finger.clientY } : undefined
  }

  function pull(event: TouchEvent) {
    const finger = event.touches[0]
    if (!start || !finger) return
    const way = finger.clientY - start.y
    const aside = Math.abs(finger.clientX - start.x)
    if (distance.value === 0 && Math.max(Math.abs(way), aside) < 4) return
    // A finger that goes sideways or up first wants to move something else.
    if (distance.value === 0 && (way <= aside || isOwnDrag(event, 'y'))) return leave()
    if (event.cancelable) event.preventDefault()
    distance.value = damp(Math.max(0, way))
  }

  function letGo() {
    if (start && distance.value >= threshold) void run()
    else leave()
  }

  function leave() {
    start = undefined
    if (!isRefreshing.value) distance.value = 0
  }

  async function run() {
    if (isRefreshing.value || !isEnabled()) return
    start = undefined
    isRefreshing.value = true
    distance.value = threshold
    try {
      await Promise.race([refresh(), new Promise(resolve => setTimeout(resolve, patience))])
    } finally {
      isRefreshing.value = false
      distance.value = 0
    }
  }

  watch(
    scroller,
    box => {
      box?.addEventListener('touchstart', touch, { passive: true })
      box?.addEventListener('touchmove', pull, { passive: false })
      box?.addEventListener('touchend', letGo)
      box?.addEventListener('touchcancel', leave)
    },
    { immediate: true },
  )

  return { distance, isRefreshing, run }
}
