import { type ShallowRef, watch } from 'vue'

/** The keyboard and the screen reader follow to the page on top, and find their place again when it comes back. */
export function followFocus(layer: Readonly<ShallowRef<HTMLElement | null>>, isTop: () => boolean): void {
  let left: HTMLElement | undefined

  watch(
    isTop,
    (shown, wasShown) => {
      const focused = document.activeElement
      if (!shown) left = focused instanceof HTMLElement && layer.value?.contains(focused) ? focused : undefined
      else
        // With the next picture: moving the focus before that would lay the page out twice.
        requestAnimationFrame(() => {
          if (layer.value?.contains(document.activeElement)) return
          const place = wasShown === undefined ? layer.value : (left ?? layer.value)
          place?.focus({ preventScroll: true })
        })
    },
    { immediate: true, flush: 'sync' },
  )
}
