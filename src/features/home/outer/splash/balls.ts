export interface Ball {
  id: string
  src: string
  size: number
  radius: number
  /** A fixed turn in degrees; the coins slide and never spin. */
  rot: number
  x: number
  y: number
  /** In px a frame of 16 ms. */
  vx: number
  vy: number
}

export interface Field {
  width: number
  height: number
  /** Kept free for the phone's own bar. */
  safeBottom: number
}

export const floorGap = 8
const designWidth = 512

type Row = [id: string, x: number, y: number, radius: number, turn: number]

/** The heap as it was drawn, on a field 512 units wide. Later coins lie on top. */
const heap: Row[] = [
  ['dowjones', 474.5, 876.5, 36.5, 80],
  ['tesla', 127, 895, 36.1, -8],
  ['mastercard', 312, 889.5, 30, 245],
  ['msci', 379, 907.5, 40, -10],
  ['visa', 201.5, 919, 44.5, -10],
  ['eth', 275, 936.5, 27.9, 110],
  ['xrp', 82.5, 955.5, 40.5, 50],
  ['nvidia', 454.5, 965.5, 55.5, 20],
  ['amazon', 336.5, 976.5, 43.5, 20],
  ['sol', 20.5, 980.5, 29.2, -5],
  ['nasdaq', 153, 988, 38, -8],
  ['usdc', 225.5, 994.5, 34.5, 45],
  ['usdt', 46, 1053, 48, 5],
  ['btc', 402, 1057, 52, 5],
  ['microsoft', 285, 1058, 53, -8],
  ['apple', 125, 1064.5, 43, -7],
  ['bnb', 200, 1075, 36, -10],
]

/** The lower limit wins when the two cross. */
export const clamp = (value: number, low: number, high: number) => Math.max(low, Math.min(high, value))

/** Every coin at rest in its place. */
export function initBalls({ width, height, safeBottom }: Field): Ball[] {
  const scale = width / designWidth
  const rollBottom = Math.floor(height - safeBottom - floorGap)
  return heap.map(([id, x, y, designRadius, rot]) => {
    const size = Math.round(2 * designRadius * scale)
    const radius = size / 2
    return {
      id,
      src: `static/startup/coins/${id}.png`,
      size,
      radius,
      rot,
      x: clamp(x * scale, radius, width - radius),
      y: clamp(y * scale, radius, rollBottom - radius),
      vx: 0,
      vy: 0,
    }
  })
}
