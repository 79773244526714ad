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
  /** What the phone's own bars cover. */
  top?: number
  bottom?: number
}

/** Widths are those on a screen of this width, and grow with it as the letters do. */
const drawnAt = 375
const gap = 20
const edge = 12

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

/**
 * Where a popover of that height stands, and how far along its side the arrow points at the window. One that has no room
 * on its side takes the other. Where neither has any it covers a part of the window, and nothing points.
 */
export function placePopover(
  window: Box,
  { placement = 'bottom', popoverWidth = 250 }: GuideStep,
  { top: covered = 0, bottom: coveredBelow = 0, ...screen }: Screen,
  height: number,
) {
  const width = Math.min((popoverWidth * screen.width) / drawnAt, screen.width - 2 * edge)
  const centre = window.left + window.width / 2
  const [highest, lowest] = [covered + edge, screen.height - coveredBelow - edge - height]
  const above = window.top - gap - height
  const below = window.top + window.height + gap

  const hasRoom = { top: above >= highest, bottom: below <= lowest, left: true, right: true }
  const sides = [placement, placement === 'top' ? 'bottom' : 'top'] as const
  const side = sides.find(one => hasRoom[one])

  const wanted = {
    top: { left: centre - width / 2, top: above },
    bottom: { left: centre - width / 2, top: below },
    left: { left: window.left - width - gap, top: window.top + (window.height - height) / 2 },
    right: { left: window.left + window.width + gap, top: window.top + (window.height - height) / 2 },
  }[side ?? placement]
  const left = between(edge, wanted.left, screen.width - width - edge)
  return { side, width, left, top: between(highest, wanted.top, lowest), arrow: between(24, centre - left, width - 24) }
}
