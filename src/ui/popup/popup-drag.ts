import { computed, ref } from 'vue'

const closingDistance = 50

/** Pulling a sheet down by its handle: it follows the finger, and closes or springs back when let go. */
export function useSheetDrag(close: () => void) {
  const startY = ref<number>()
  const offset = ref(0)

  function end() {
    const distance = offset.value
    startY.value = undefined
    offset.value = 0
    if (distance > closingDistance) close()
  }

  return {
    offset,
    isDragging: computed(() => startY.value !== undefined),
    handle: {
      pointerdown(event: PointerEvent) {
        if (event.currentTarget instanceof Element) event.currentTarget.setPointerCapture?.(event.pointerId)
        startY.value = event.clientY
      },
      pointermove(event: PointerEvent) {
        if (startY.value !== undefined) offset.value = Math.max(0, event.clientY - startY.value)
      },
      pointerup: end,
      pointercancel: end,
    },
  }
}
