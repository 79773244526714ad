/*
 * Moves the coins one step at a time: tilt becomes a push, the push changes speeds and places,
 * then coins are parted from each other and put back inside the walls. All of it changes the given
 * `Ball` objects in place, so whoever holds the same array sees the new places. Bounds come last,
 * because parting two coins can shove one of them over a wall.
 */
import { type Ball, type Field, floorGap } from './balls'
import { createTilt, type Vector } from './tilt'

/** Told how hard two coins, or a coin and a wall, have met. */
type Hit = (strength: number) => void

const halfPixel = (value: number) => Math.round(value * 2) / 2
const isMoving = ({ vx, vy }: Ball) => vx !== 0 || vy !== 0

function advance(ball: Ball, push: Vector | undefined, frames: number): void {
  // With a push the speed gains force and loses 1.5 percent; without one it drops to 65 percent a
  // step. Anything under 0.12 becomes exactly 0, which `isMoving` relies on: a speed of 1 goes
  // 0.65, 0.42, 0.27, 0.18 and then 0.
  const next = (speed: number, force: number | undefined) => {
    const result = force === undefined ? 0.65 * speed : 0.985 * (speed + force * frames)
    return Math.abs(result) < 0.12 ? 0 : result
  }
  ball.vx = next(ball.vx, push?.x)
  ball.vy = next(ball.vy, push?.y)
  ball.x += ball.vx * frames
  ball.y += ball.vy * frames
}

/** Overlapping coins are moved apart, and bounce if they were closing in. */
function collide(one: Ball, other: Ball, hit: Hit): void {
  let [dx, dy] = [other.x - one.x, other.y - one.y]
  let distance = Math.hypot(dx, dy)
  // Two coins on the same spot have no direction between them, and dividing by 0 would turn their
  // places into NaN, so a tiny diagonal is assumed.
  if (distance === 0) [dx, dy, distance] = [0.01, 0.01, 0.014]
  const overlap = one.radius + other.radius - distance
  if (overlap <= 0) return
  const [nx, ny] = [dx / distance, dy / distance]
  one.x -= (nx * overlap) / 2
  one.y -= (ny * overlap) / 2
  other.x += (nx * overlap) / 2
  other.y += (ny * overlap) / 2

  const [rx, ry] = [other.vx - one.vx, other.vy - one.vy]
  // Speed along the line between the centres; negative means that they approach. Slower approaches
  // than 0.08 are parted without a bounce or a hit.
  const closing = rx * nx + ry * ny
  if (closing > -0.08) return
  hit(Math.hypot(rx, ry))
  // A coin at speed 2 that meets a resting one head-on gets 1.1 * 2 / 2 = 1.1 taken off and keeps
  // 0.9, while the other leaves with 1.1.
  const impulse = (-1.1 * closing) / 2
  one.vx -= impulse * nx
  one.vy -= impulse * ny
  other.vx += impulse * nx
  other.vy += impulse * ny
}

export function resolveBallCollisions(balls: Ball[], hit: Hit): void {
  // Slicing after `index` takes each pair once and never pairs a coin with itself.
  for (const [index, one] of balls.entries()) for (const other of balls.slice(index + 1)) collide(one, other, hit)
}

/** Keeps the coins on the field. Without `hit` a wall only stops them. */
export function applyRollBounds(balls: Ball[], { width, height, safeBottom }: Field, hit?: Hit): void {
  const meet = (place: number, speed: number, low: number, high: number, bounce: number): [number, number] => {
    if (place >= low && place <= high) return [place, speed]
    hit?.(1.3 * Math.abs(speed))
    // The sign comes from the wall and not from the old speed, so the coin always leaves inwards.
    const away = hit ? bounce * Math.abs(speed) : 0
    return place < low ? [low, away] : [high, -away]
  }
  for (const ball of balls) {
    const { radius } = ball
    ;[ball.x, ball.vx] = meet(ball.x, ball.vx, radius, width - radius, 0.62)
    ;[ball.y, ball.vy] = meet(ball.y, ball.vy, radius, height - safeBottom - radius - floorGap, 0.55)
  }
}

/** A heap of coins that rolls with the phone. Each step covers so many frames of 16 ms. */
export function createRoll(balls: Ball[], field: Field, hit: Hit) {
  const tilt = createTilt()
  let idleFrames = 0

  function rest(): void {
    // Half pixels give the resting coins steady places; since rounding can cross a wall, the
    // bounds are applied again, silently.
    for (const ball of balls) Object.assign(ball, { vx: 0, vy: 0, x: halfPixel(ball.x), y: halfPixel(ball.y) })
    applyRollBounds(balls, field)
  }

  return function updateRoll(reading: Vector, frames: number): void {
    const push = tilt.read(reading)
    idleFrames = push ? 0 : idleFrames + 1
    // From the tenth step without a push, the coins are halted and nothing more is computed for
    // them until the next push.
    if (idleFrames >= 10) return rest()
    for (const ball of balls) advance(ball, push, frames)
    // Coins overlap slightly in the drawn heap, so resolving collisions while everything is still
    // would push the drawing apart.
    if (push || balls.some(isMoving)) resolveBallCollisions(balls, hit)
    applyRollBounds(balls, field, hit)
  }
}
