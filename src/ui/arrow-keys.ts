/** Arrow keys move the focus through a row of choices; gives the one that it comes to. */
export function moveWithArrows<Value>(event: KeyboardEvent, values: Value[]): Value | undefined {
  const step = { ArrowRight: 1, ArrowDown: 1, ArrowLeft: -1, ArrowUp: -1 }[event.key]
  const row = event.currentTarget
  if (!step || !(row instanceof Element)) return undefined
  event.preventDefault()
  const buttons = [...row.querySelectorAll('button')]
  const position = buttons.findIndex(button => button === document.activeElement)
  const next = (position + step + values.length) % values.length
  buttons[next]?.focus()
  return values[next]
}
