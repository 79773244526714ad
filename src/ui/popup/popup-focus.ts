/** What lies beneath the highest open popup takes neither focus nor taps. */
export function settleLayer(layer: Element | null | undefined): void {
  const parts = [...(layer?.children ?? [])]
  const top = parts.findLastIndex(part => part.hasAttribute('data-modal'))
  for (const [position, part] of parts.entries()) part.toggleAttribute('inert', position < top)
}

/** Focus goes into the popup and back to where it was. A text field stays alone, or the keyboard would come up. */
export function createFocusKeeper() {
  let opener: Element | null = null
  return {
    remember: () => (opener = document.activeElement),
    moveTo(panel: HTMLElement) {
      const first = panel.querySelector<HTMLElement>('[autofocus]') ?? panel
      first.focus({ preventScroll: true })
    },
    giveBack() {
      if (opener instanceof HTMLElement && !opener.matches('input, textarea')) opener.focus({ preventScroll: true })
      opener = null
    },
  }
}
