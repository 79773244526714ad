/** Arrow keys move the focus through a row of choices, and may choose the one that it comes to. */
export function moveWithArrows<Choice>(event: KeyboardEvent, choices: Choice[], choose?: (choice: Choice) => void) {
  const step = { ArrowRight: 1, ArrowDown: 1, ArrowLeft: -1, ArrowUp: -1 }[event.key]
  const row = event.currentTarget
  if (!step || !(row instanceof Element)) return
  event.preventDefault()
  const buttons = [...row.querySelectorAll('button')]
  const position = buttons.findIndex(button => button === document.activeElement)
  const next = (position + step + choices.length) % choices.length
  buttons[next]?.focus()
  if (choices[next]) choose?.(choices[next])
}
