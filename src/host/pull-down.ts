import { type ShallowRef, shallowRef, watch } from 'vue'
import type { OpenPage } from './pages'

/** So far the indicator comes down before letting go refreshes the page. */
export const refreshDistance = 64

/** Pulling a page down at its beginning refreshes it. The indicator stays until the page's listeners are done. */
export function usePullDown(scroller: Readonly<ShallowRef<HTMLElement | null>>, page: OpenPage) {
  const distance = shallowRef(0)
  const isRefreshing = shallowRef(false)
  let startedAt: number | undefined

  function start({ touches }: TouchEvent) {
    const isAtBeginning = scroller.value?.scrollTop === 0 && touches.length === 1 && !isRefreshing.value
    startedAt = isAtBeginning ? touches[0]?.clientY : undefined
  }

  function move(event: TouchEvent) {
    if (startedAt === undefined) return
    const way = (event.touches[0]?.clientY ?? 0) - startedAt
    if (way > 0 && event.cancelable) event.preventDefault()
    distance.value = Math.min(refreshDistance * 1.5, Math.max(0, way / 2))
  }

  async function end() {
    startedAt = undefined
    if (distance.value >= refreshDistance && !isRefreshing.value) {
      isRefreshing.value = true
      distance.value = refreshDistance
      await page.events.pullDown.run()
      isRefreshing.value = false
    }
    if (!isRefreshing.value) distance.value = 0
  }

  watch(scroller, box => {
    box?.addEventListener('touchstart', start, { passive: true })
    box?.addEventListener('touchmove', move, { passive: false })
    box?.addEventListener('touchend', end)
    box?.addEventListener('touchcancel', end)
  })

  return { distance, isRefreshing }
}
