export interface ChartMoves {
  pan(distance: number): void
  zoom(scale: number, x: number): void
  /** The cross cursor stands here; without a place it goes. */
  point(place?: { x: number; y: number }): void
}

const holdTime = 300
const moveTolerance = 6
const slowest = 0.05
/** What is left of a fling's speed after one millisecond. */
const friction = 0.996

/**
 * Turns touches and the mouse into moves of a chart: drag to pan, pinch or wheel to zoom, hold (or hover) for the
 * cross cursor. A vertical drag stays the page's own.
 */
export function followGestures(element: HTMLElement, moves: ChartMoves): () => void {
  const ending = new AbortController()
  const fingers = new Map<number, PointerEvent>()
  let holding: ReturnType<typeof setTimeout> | undefined
  let pointing = false
  let speed = 0
  let fling = 0

  const place = (event: MouseEvent) => {
    const box = element.getBoundingClientRect()
    return { x: event.clientX - box.left, y: event.clientY - box.top }
  }
  const span = () => {
    const [one, other] = [...fingers.values()]
    return one && other ? Math.hypot(one.clientX - other.clientX, one.clientY - other.clientY) : 0
  }
  const middle = () => {
    const xs = [...fingers.values()].map(finger => place(finger).x)
    return xs.reduce((sum, x) => sum + x, 0) / xs.length
  }
  const stopHolding = () => {
    clearTimeout(holding)
    holding = undefined
  }
  const on = <Name extends keyof HTMLElementEventMap>(
    name: Name,
    listener: (event: HTMLElementEventMap[Name]) => void,
    passive = true,
  ) => element.addEventListener(name, listener, { signal: ending.signal, passive })

  function glide(last: number): void {
    fling = requestAnimationFrame(now => {
      const passed = Math.max(1, now - last)
      speed *= friction ** passed
      if (Math.abs(speed) < slowest) return
      moves.pan(speed * passed)
      glide(now)
    })
  }

  on('pointerdown', event => {
    if (event.button !== 0) return
    cancelAnimationFrame(fling)
    speed = 0
    fingers.set(event.pointerId, event)
    stopHolding()
    if (event.pointerType === 'mouse') element.setPointerCapture(event.pointerId)
    else if (fingers.size === 1) {
      holding = setTimeout(() => {
        pointing = true
        moves.point(place(event))
      }, holdTime)
    }
  })

  on('pointermove', event => {
    const last = fingers.get(event.pointerId)
    if (!last) {
      if (event.pointerType === 'mouse') moves.point(place(event))
      return
    }
    if (pointing) {
      moves.point(place(event))
      return
    }
    const distance = event.clientX - last.clientX
    if (holding !== undefined && Math.abs(distance) < moveTolerance) return
    stopHolding()
    const before = span()
    fingers.set(event.pointerId, event)
    if (fingers.size === 2) moves.zoom(span() / Math.max(1, before), middle())
    else if (fingers.size === 1) {
      moves.pan(distance)
      speed = distance / Math.max(1, event.timeStamp - last.timeStamp)
    }
  })

  const release = (event: PointerEvent) => {
    const last = fingers.get(event.pointerId)
    if (!last) return
    fingers.delete(event.pointerId)
    stopHolding()
    if (pointing) moves.point()
    else if (event.type === 'pointerup' && event.timeStamp - last.timeStamp < 50) glide(performance.now())
    pointing = false
  }
  on('pointerup', release)
  on('pointercancel', release)
  on('pointerleave', event => event.pointerType === 'mouse' && moves.point())
  on('touchmove', event => (pointing || fingers.size > 1) && event.preventDefault(), false)
  on('contextmenu', event => event.preventDefault(), false)
  on(
    'wheel',
    event => {
      event.preventDefault()
      if (Math.abs(event.deltaX) > Math.abs(event.deltaY)) moves.pan(-event.deltaX)
      else moves.zoom(Math.exp(-event.deltaY / 500), place(event).x)
    },
    false,
  )

  return () => {
    ending.abort()
    stopHolding()
    cancelAnimationFrame(fling)
  }
}
