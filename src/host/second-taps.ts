/** Two taps closer than this are a slip; further apart than the first number, as a label's tap reaches its field too. */
const slip = { from: 30, to: 300, reach: 32 }

const controlAt = (target: EventTarget | null) =>
  target instanceof Element ? (target.closest('button, a, label, input, [role]') ?? target) : target

/**
 * A second tap at once is meant for what the first one hit. What came in its place meanwhile doesn't get it, be it the
 * next page, a question or another row of a list: nobody confirms or removes something that they haven't seen.
 */
export function refuseSecondTaps(): void {
  let first: { event: MouseEvent; control: EventTarget | null } | undefined

  function isSecond({ timeStamp, clientX, clientY }: MouseEvent): boolean {
    if (!first) return false
    const gap = timeStamp - first.event.timeStamp
    const distance = Math.hypot(clientX - first.event.clientX, clientY - first.event.clientY)
    return gap > slip.from && gap < slip.to && distance < slip.reach
  }

  addEventListener(
    'click',
    event => {
      // Clicks from a key or from code come without a count.
      if (event.detail === 0) return
      const control = controlAt(event.target)
      if (isSecond(event) && control !== first?.control) {
        event.stopImmediatePropagation()
        event.preventDefault()
      } else first = { event, control }
    },
    { capture: true },
  )
}
