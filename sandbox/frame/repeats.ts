import { perWorld, type World } from './index.ts'

const times = perWorld(() => new Map<string, number[]>())

/** How often something has happened within so many milliseconds: what can be guessed or annoys is limited by it. */
export function lately(world: World, what: string, length: number): { count: number; add(): void } {
  const now = world.clock.now()
  const recent = (times(world).get(what) ?? []).filter(time => now - time < length)
  return { count: recent.length, add: () => void times(world).set(what, [...recent, now]) }
}
