/** Arrow keys move through a row of choices; the chosen one takes the focus. */
export function moveWithArrows<Value>(event: KeyboardEvent, values: Value[], current: Value): Value | undefined {
  const step = { ArrowRight: 1, ArrowDown: 1, ArrowLeft: -1, ArrowUp: -1 }[event.key]
  if (!step || values.length === 0) return undefined
  event.preventDefault()
  const position = (values.indexOf(current) + step + values.length) % values.length
  const row = event.currentTarget
  if (row instanceof Element) row.querySelectorAll<HTMLElement>('button')[position]?.focus()
  return values[position]
}
