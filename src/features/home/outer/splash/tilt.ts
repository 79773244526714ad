import { clamp } from './balls'

export interface Vector {
  x: number
  y: number
}

const deadZone = 0.03
const none: Vector = { x: 0, y: 0 }
const length = ({ x, y }: Vector) => Math.hypot(x, y)

function perAxis(change: (axis: 'x' | 'y') => number): Vector {
  return { x: change('x'), y: change('y') }
}

/** Small tilts count as none; larger ones begin softly from there. */
export function applyVectorSoftDeadzone(tilt: Vector, radius: number): Vector {
  const size = length(tilt)
  return size <= radius ? none : perAxis(axis => (tilt[axis] * (size - radius)) / size)
}

/** Turns the accelerometer's readings, on which gravity is 1, into a push; a phone that lies still pushes nothing. */
export function createTilt() {
  let bias = none
  let smooth = none
  let isActive = false
  let rising = 0
  let falling = 0

  /** Tilt begins and ends only after some frames that agree. */
  function decide(size: number): void {
    if (isActive) falling = size < 0.01 ? falling + 1 : 0
    else rising = size > 0.05 ? rising + 1 : 0
    if (falling < 8 && rising < 2) return
    isActive = !isActive
    falling = rising = 0
  }

  return {
    /** The push in px a frame, each frame; nothing while the phone isn't tilted. */
    read(raw: Vector): Vector | undefined {
      const reading = perAxis(axis => clamp(raw[axis], -1.2, 1.2))
      const offset = () => perAxis(axis => reading[axis] - bias[axis])
      if (!isActive && length(offset()) < 0.04) {
        const rest = bias
        bias = perAxis(axis => 0.98 * rest[axis] + 0.02 * reading[axis])
      }
      const keep = isActive ? 0.82 : 0.9
      const [earlier, now] = [smooth, offset()]
      smooth = perAxis(axis => keep * earlier[axis] + (1 - keep) * now[axis])
      const tilt = applyVectorSoftDeadzone(smooth, deadZone)
      decide(length(tilt))
      if (!isActive) return undefined
      const { x, y } = perAxis(axis => (Math.abs(tilt[axis]) < 0.035 ? 0 : tilt[axis]))
      return { x: -0.52 * x, y: 0.52 * y }
    },
  }
}
