import { refreshDistance } from '@/host/pull-down'

const longestDistance = 100
const stiffness = 0.45

/** How far the header comes down for a finger's way: beyond the threshold ever less, and never past the end. */
export function dampPull(way: number): number {
  if (way <= refreshDistance) return Math.max(0, way)
  const room = longestDistance - refreshDistance
  return refreshDistance + room * (1 - Math.exp((-(way - refreshDistance) * stiffness) / room))
}
