import type { Directive } from 'vue'
import { glide, isCalm } from '../calm'

const steps = [0, -6, 6, -5, 5, -3, 3, 0].map(x => ({ transform: `translateX(${x}px)` }))

/**
 * Shakes an element for half a second each time its value changes, as a field does when its entry is refused. The button
 * may lie far below it, and would seem dead if the field weren't seen. `v-shake.still` moves no page under a finger that is
 * on something else, such as a slider.
 */
export const vShake: Directive<HTMLElement, number | undefined, 'still'> = {
  created: element => void (element.style.scrollMarginTop = 'var(--gap-2)'),
  updated(element, { value, oldValue, modifiers }) {
    if (value === oldValue) return
    if (!modifiers.still) element.scrollIntoView({ block: 'nearest', behavior: glide() })
    if (!isCalm()) element.animate(steps, 500)
  },
}
