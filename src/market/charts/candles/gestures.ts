/**
 * Follows pointers, touches and the wheel on an element and reports them as pans, zooms and places
 * of the cross cursor. A press starts a timer; moving sideways before it ends makes the press a
 * drag, otherwise the cross cursor appears and follows until release. A second finger turns the
 * drag into a pinch, and a quick release lets the pan glide on. The handlers share the pressed
 * fingers, the timer and the speed, and the returned function ends everything.
 */
interface Place {
  x: number
  y: number
}

export interface ChartMoves {
  pan(distance: number): void
  zoom(scale: number, x: number): void
  /** The cross cursor stands here; without a place it goes. */
  point(place?: Place): void
}

const holdTime = 300
const moveTolerance = 6
/**
 * In pixels per millisecond; a glide ends below it. One that starts at 1 lasts about 750 ms.
 */
const slowest = 0.05
/** What is left of a fling's speed after one millisecond. */
const friction = 0.996

/** Where an event is in the element, also when the page has given the element a quarter turn clockwise. */
export function placeIn(element: HTMLElement, { clientX, clientY }: MouseEvent): Place {
  const { left, top, right, width } = element.getBoundingClientRect()
  // The bounding box shows the turn while the offset sizes ignore it: an element of 600 by 300
  // then looks 300 wide. A square one can't be told apart and counts as not turned.
  const isTurned = Math.abs(width - element.offsetHeight) < 1 && Math.abs(width - element.offsetWidth) > 1
  return isTurned ? { x: clientY - top, y: right - clientX } : { x: clientX - left, y: clientY - top }
}

/**
 * Turns touches and the mouse into moves of a chart: drag to pan, pinch or wheel to zoom, hold (or hover) for the
 * cross cursor. A vertical drag stays the page's own.
 */
export function followGestures(element: HTMLElement, moves: ChartMoves): () => void {
  const ending = new AbortController()
  // The pressed pointers, each with the last place and time that counted as a move.
  const fingers = new Map<number, Place & { time: number }>()
  let holding: ReturnType<typeof setTimeout> | undefined
  let pointing = false
  let speed = 0
  let fling = 0

  const pinch = () => {
    const [one, other] = [...fingers.values()]
    if (!one || !other) return undefined
    // The span is at least 1, because it becomes a divisor.
    return { span: Math.max(1, Math.hypot(one.x - other.x, one.y - other.y)), middle: (one.x + other.x) / 2 }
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
      // Slowed by elapsed time, not by pictures, so a glide is equally long at any refresh rate.
      // After 16 ms about 94% of the speed is left.
      speed *= friction ** passed
      if (Math.abs(speed) < slowest) return
      moves.pan(speed * passed)
      glide(now)
    })
  }

  on('pointerdown', event => {
    if (event.button !== 0) return
    cancelAnimationFrame(fling)
    stopHolding()
    speed = 0
    const place = placeIn(element, event)
    fingers.set(event.pointerId, { ...place, time: event.timeStamp })
    // Capture keeps a mouse drag going outside the element. Only a lone finger starts the hold
    // timer.
    if (event.pointerType === 'mouse') element.setPointerCapture(event.pointerId)
    else if (fingers.size === 1) {
      holding = setTimeout(() => {
        pointing = true
        moves.point(place)
      }, holdTime)
    }
  })

  on('pointermove', event => {
    const last = fingers.get(event.pointerId)
    const place = placeIn(element, event)
    if (pointing || (!last && event.pointerType === 'mouse')) return moves.point(place)
    // Small moves during the wait are not stored, so they add up and a slow drag still gets past
    // the tolerance.
    if (!last || (holding !== undefined && Math.abs(place.x - last.x) < moveTolerance)) return
    stopHolding()
    // Measured before and after this finger's new place is stored; a span growing from 100 to 110
    // zooms by 1.1.
    const before = pinch()
    fingers.set(event.pointerId, { ...place, time: event.timeStamp })
    const after = pinch()
    if (before && after) return moves.zoom(after.span / before.span, after.middle)
    speed = (place.x - last.x) / Math.max(1, event.timeStamp - last.time)
    moves.pan(place.x - last.x)
  })

  const release = (event: PointerEvent) => {
    const last = fingers.get(event.pointerId)
    if (!last) return
    fingers.delete(event.pointerId)
    stopHolding()
    // A finger that rested for 50 ms or more before lifting does not fling.
    if (pointing) moves.point()
    else if (event.type === 'pointerup' && event.timeStamp - last.time < 50) glide(performance.now())
    pointing = false
  }
  on('pointerup', release)
  on('pointercancel', release)
  on('pointerleave', event => event.pointerType === 'mouse' && moves.point())
  // Must not be passive, or the page could scroll under the cross cursor or a pinch.
  on('touchmove', event => (pointing || fingers.size > 1) && event.preventDefault(), false)
  on('contextmenu', event => event.preventDefault(), false)
  on(
    'wheel',
    event => {
      event.preventDefault()
      // The stronger direction decides. The exponential lets opposite turns cancel out: 100 down
      // gives 0.82, 100 up gives 1.22.
      if (Math.abs(event.deltaX) > Math.abs(event.deltaY)) moves.pan(-event.deltaX)
      else moves.zoom(Math.exp(-event.deltaY / 500), placeIn(element, event).x)
    },
    false,
  )

  return () => {
    // Removes every listener at once; the timer and the glide have to be stopped separately.
    ending.abort()
    stopHolding()
    cancelAnimationFrame(fling)
  }
}
