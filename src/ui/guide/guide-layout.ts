export interface Box {
  left: number
  top: number
  width: number
  height: number
}

export interface GuideStep {
  /** The element that the step explains, or its place. */
  selector?: string
  rect?: Box
  padding?: number
  radius?: number
  placement?: 'top' | 'bottom' | 'left' | 'right'
  popoverWidth?: number
  title?: string
  content?: string
  /** The counter's figures, for a tour that goes on over several screens. */
  step?: number
  total?: number
}

interface Screen {
  width: number
  height: number
}

const gap = 20
const edge = 12
const popoverHeight = 120

/** The window in the dimmed screen: the target with some room around it. */
export function windowAround(target: Box, { padding = 8 }: GuideStep, screen: Screen): Box {
  return {
    left: Math.max(0, target.left - padding),
    top: Math.max(0, target.top - padding),
    width: Math.min(screen.width, target.width + 2 * padding),
    height: Math.min(screen.height, target.height + 2 * padding),
  }
}

const between = (lowest: number, value: number, highest: number) => Math.max(lowest, Math.min(value, highest))

/** Where the popover stands, and how far along its side the arrow points at the window. */
export function placePopover(window: Box, { placement = 'bottom', popoverWidth = 250 }: GuideStep, screen: Screen) {
  const width = Math.min(popoverWidth, screen.width - 2 * edge)
  const centre = window.left + window.width / 2
  const wanted = {
    top: centre - width / 2,
    bottom: centre - width / 2,
    left: window.left - width - gap,
    right: window.left + window.width + gap,
  }
  const left = between(edge, wanted[placement], screen.width - width - edge)
  const arrow = between(24, centre - left, width - 24)
  if (placement === 'top') return { width, left, arrow, bottom: screen.height - window.top + gap }
  const top =
    placement === 'bottom' ? window.top + window.height + gap : window.top + (window.height - popoverHeight) / 2
  return { width, left, arrow, top: between(edge, top, screen.height - popoverHeight) }
}
