/** Two taps closer than this are a slip; further apart than the first number, as a label's tap reaches its field too. */
const slip = { from: 30, to: 300, reach: 32 }

const controlOf = (target: EventTarget | null) =>
  target instanceof Element ? (target.closest('button, a, label, input, [role]') ?? target) : target

/**
 * A second tap at once is meant for what the first one hit. What came in its place meanwhile doesn't get it, be it the
 * next page, a question or another row of a list: nobody confirms or removes something that they haven't seen.
 */
export function refuseSecondTaps(): void {
  let first: { event: MouseEvent; control: EventTarget | null } | undefined

  function isSlip({ timeStamp, clientX, clientY }: MouseEvent): boolean {
    if (!first) return false
    const { event, control } = first
    const gap = timeStamp - event.timeStamp
    if (gap < slip.from || gap > slip.to) return false
    if (Math.hypot(clientX - event.clientX, clientY - event.clientY) > slip.reach) return false
    // Keys beside each other are hit fast, and stay where they are.
    return controlOf(document.elementFromPoint(event.clientX, event.clientY)) !== control
  }

  addEventListener(
    'click',
    event => {
      // Clicks from a key or from code come without a count.
      if (event.detail === 0) return
      if (isSlip(event)) {
        event.stopImmediatePropagation()
        event.preventDefault()
      } else first = { event, control: controlOf(event.target) }
    },
    { capture: true },
  )
}
