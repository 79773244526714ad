/** Two taps closer than this, in milliseconds and pixels, are a slip. */
const slip = { time: 300, reach: 32 }

/** No finger is so fast: a label passes its tap on to its field. */
const sameTap = 30

const controlOf = (target: EventTarget | null) =>
  target instanceof Element ? (target.closest('button, a, label, input, [role]') ?? target) : target

/**
 * A second tap at once is meant for what the first one hit. What came in its place meanwhile doesn't get it, be it the
 * next page, a question or another row of a list: nobody confirms or removes something that they haven't seen.
 */
export function refuseSecondTaps(): void {
  let first: { event: MouseEvent; control: EventTarget | null } | undefined

  const sinceFirst = (event: MouseEvent) => (first ? event.timeStamp - first.event.timeStamp : Infinity)

  function isSlip(second: MouseEvent): boolean {
    if (!first || sinceFirst(second) > slip.time) return false
    const { event, control } = first
    if (Math.hypot(second.clientX - event.clientX, second.clientY - event.clientY) > slip.reach) return false
    // Keys beside each other are hit fast, and stay where they are.
    return controlOf(document.elementFromPoint(event.clientX, event.clientY)) !== control
  }

  addEventListener(
    'click',
    event => {
      // Clicks from a key or from code come without a count.
      if (event.detail === 0 || sinceFirst(event) < sameTap) return
      if (isSlip(event)) {
        event.stopImmediatePropagation()
        event.preventDefault()
      } else first = { event, control: controlOf(event.target) }
    },
    { capture: true },
  )
}
