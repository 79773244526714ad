import type { Directive } from 'vue'
import { isCalm } from '../calm'

const steps = [0, -6, 6, -5, 5, -3, 3, 0].map(x => ({ transform: `translateX(${x}px)` }))

/** Shakes an element for half a second each time its value changes, as a field does when its entry is refused. */
export const vShake: Directive<HTMLElement, number | undefined> = {
  updated(element, { value, oldValue }) {
    if (value !== oldValue && !isCalm()) element.animate(steps, 500)
  },
}
