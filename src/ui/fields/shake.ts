import type { Directive } from 'vue'
import { glide, isCalm } from '../calm'

const steps = [0, -6, 6, -5, 5, -3, 3, 0].map(x => ({ transform: `translateX(${x}px)` }))

/**
 * Shakes an element for half a second each time its value changes, as a field does when its entry is refused. The button
 * may lie far below it, and would seem dead if the field weren't seen.
 */
export const vShake: Directive<HTMLElement, number | undefined> = {
  created: element => void (element.style.scrollMarginTop = 'var(--gap-2)'),
  updated(element, { value, oldValue }) {
    if (value === oldValue) return
    element.scrollIntoView({ block: 'nearest', behavior: glide() })
    if (!isCalm()) element.animate(steps, 500)
  },
}
