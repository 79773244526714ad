import { computed, onScopeDispose, ref } from 'vue'

const closingDistance = 80
const flight = 280

/** A card that follows the finger upwards and leaves the screen when it was pushed far enough. */
export function useSwipeAway(close: () => void) {
  const startY = ref<number>()
  const dragY = ref(0)
  let wasMoved = false
  let closing: ReturnType<typeof setTimeout> | undefined
  onScopeDispose(() => clearTimeout(closing))

  function end(): void {
    if (startY.value === undefined) return
    startY.value = undefined
    if (dragY.value < -closingDistance) {
      dragY.value = -500
      closing = setTimeout(close, flight)
    } else dragY.value = 0
  }

  return {
    dragY,
    isDragging: computed(() => startY.value !== undefined),
    /** The click that ends a drag is no tap. */
    wasDragged: () => wasMoved,
    touches: {
      pointerdown(event: PointerEvent) {
        startY.value = event.clientY
        dragY.value = 0
        wasMoved = false
      },
      pointermove(event: PointerEvent) {
        if (startY.value === undefined) return
        dragY.value = Math.min(0, Math.max(-500, event.clientY - startY.value))
        wasMoved ||= dragY.value < -5
      },
      pointerup: end,
      pointercancel: end,
      pointerleave: end,
    },
  }
}
