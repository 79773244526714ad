/** A list of functions that are called together, in the order in which they came. */
export interface Hook<Arguments extends unknown[] = []> {
  add(listener: (...details: Arguments) => unknown): () => void
  call(...details: Arguments): void
  /** True when a listener said that it took care of the matter. */
  ask(...details: Arguments): boolean
  readonly size: number
}

export function createHook<Arguments extends unknown[] = []>(): Hook<Arguments> {
  const listeners = new Set<(...details: Arguments) => unknown>()
  return {
    add(listener) {
      listeners.add(listener)
      return () => listeners.delete(listener)
    },
    call(...details) {
      for (const listener of [...listeners]) listener(...details)
    },
    ask: (...details) => [...listeners].toReversed().some(listener => listener(...details) === true),
    get size() {
      return listeners.size
    },
  }
}
