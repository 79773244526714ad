/*
 * Follows the splash scene from its parts to the whole: starting places, tilt, walls, collisions,
 * the rolling heap, and the sound of hits. The physics run on plain objects with made-up readings
 * and frame counts. Only the last test needs a clock, which it passes in and moves by hand.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { type Ball, initBalls } from './balls'
import { createImpacts } from './impacts'
import { applyRollBounds, createRoll, resolveBallCollisions } from './roll'
import { createTilt } from './tilt'

/**
 * The width gives a scale of 375 / 512 = 0.732421875, the factor in the expected places below.
 */
const field = { width: 375, height: 812, safeBottom: 34 }
/**
 * A resting coin of radius 20, away from all walls of `field`; a test names just what differs.
 */
const ball = (changes: Partial<Ball>): Ball => ({
  ...{ id: 'btc', src: '', size: 40, radius: 20, rot: 0, x: 100, y: 100, vx: 0, vy: 0 },
  ...changes,
})

test('coins lie where they were drawn, and above the floor of a short screen', () => {
  const balls = initBalls(field)
  expect(balls).toHaveLength(17)
  // The drawn radius of 55.5 gives round(2 * 55.5 * 0.7324) = 81, and the radius is half of that
  // rounded size.
  expect(balls.find(({ id }) => id === 'nvidia')).toMatchObject({ size: 81, radius: 40.5, x: 454.5 * 0.732421875 })
  // Scaled, this coin's x would be about 15, less than its radius of 21.5, so the left wall
  // decides.
  expect(balls.find(({ id }) => id === 'sol')).toMatchObject({ x: 21.5, y: 980.5 * 0.732421875 })
  // The floor of the short screen is 500 - 34 - 8 = 458.
  for (const { y, radius } of initBalls({ ...field, height: 500 })) expect(y).toBeLessThanOrEqual(458 - radius)
})

test('tilt begins after two frames that agree, and ends after eight', () => {
  const tilt = createTilt()
  const frames = (reading: number, count: number) =>
    Array.from({ length: count }, () => tilt.read({ x: reading, y: 0 }) !== undefined)
  // The smoothed reading is 0.1 and then 0.19; less the dead zone of 0.03, both exceed 0.05, so
  // the second frame switches the tilt on.
  expect(frames(1, 3)).toEqual([false, true, true])
  expect(tilt.read({ x: 5, y: 0 })?.x).toBeLessThan(0)
  const still = frames(0, 60)
  // The smoothed tilt has to fade first, and only then do the eight quiet frames count.
  expect(still.indexOf(false)).toBeGreaterThan(8)
  expect(still.at(-1)).toBe(false)
})

test('a small steady slant is taken for level', () => {
  const tilt = createTilt()
  // An offset under 0.04 is slowly learnt as the level, and it stays too small to begin a tilt.
  for (let frame = 0; frame < 500; frame++) expect(tilt.read({ x: 0.039, y: 0 })).toBeUndefined()
})

// Each strength is 1.3 * 2 = 2.6. Side walls return 0.62 of the speed and the floor 0.55; the
// floor stops this coin at 812 - 34 - 20 - 8 = 750.
test.each([
  [{ x: 10, vx: -2 }, { x: 20, vx: 1.24 }, 2.6],
  [{ x: 370, vx: 2 }, { x: 355, vx: -1.24 }, 2.6],
  [{ y: 800, vy: 2 }, { y: 750, vy: -1.1 }, 2.6],
])('a coin at a wall, %j', (before, after, strength) => {
  const hit = vi.fn()
  const coin = ball(before)
  applyRollBounds([coin], field, hit)
  expect(coin).toMatchObject(after)
  expect(hit).toHaveBeenCalledWith(strength)
})

test('coins that meet part, and bounce only when they were closing in', () => {
  const hit = vi.fn()
  const [left, right] = [ball({ vx: 2 }), ball({ x: 130 })]
  resolveBallCollisions([left, right], hit)
  // Centres 30 apart with radii of 20 overlap by 10, and each coin gives way by 5.
  expect([left.x, right.x]).toEqual([95, 135])
  expect(left.vx).toBeCloseTo(0.9)
  expect(right.vx).toBeCloseTo(1.1)
  expect(hit).toHaveBeenCalledWith(2)

  resolveBallCollisions([ball({ vx: -2 }), ball({ x: 130 })], hit)
  // The count is still the one from the first pair: coins that move apart are separated without a
  // hit.
  expect(hit).toHaveBeenCalledTimes(1)
})

test('a heap that lies still stays as it is, and a tilted one rolls down', () => {
  const balls = initBalls(field)
  const places = () => balls.map(({ x, y }) => [x, y])
  const before = places()
  const roll = createRoll(balls, field, vi.fn())
  // Nine steps stay below the ten after which places are rounded to half pixels, so exact equality
  // can be expected.
  for (let frame = 0; frame < 9; frame++) roll({ x: 0, y: 0 }, 1)
  expect(places()).toEqual(before)

  for (let frame = 0; frame < 300; frame++) roll({ x: 1, y: 0 }, 1)
  const middle = balls.reduce((sum, { x }) => sum + x, 0) / balls.length
  // A positive x reading pushes to the left, so the mean ends well left of the centre at 187.5.
  expect(middle).toBeLessThan(150)
})

let now = 0
beforeEach(() => (now = 1000))

test('hits are heard and felt by their strength, with a pause between two', () => {
  const play = vi.fn()
  const impacts = createImpacts({ play, end: vi.fn() }, () => now)
  // 1.4 is too weak, 1.5 plays at the lowest volume, and 8.5 falls into the pause that 1.5 began.
  // After exactly 90 ms the next one is heard.
  for (const strength of [1.4, 1.5, 8.5]) impacts.hit(strength)
  now += 90
  impacts.hit(8.5)
  expect(play.mock.calls).toEqual([[0.1], [expect.closeTo(0.45)]])
})
