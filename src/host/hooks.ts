/** A list of functions that are called together, in the order in which they came. One that fails holds up no other. */
export interface Hook<Arguments extends unknown[] = []> {
  add(listener: (...details: Arguments) => unknown): () => void
  call(...details: Arguments): void
  /** True when a listener said that it took care of the matter. The last to come is asked first. */
  ask(...details: Arguments): boolean
  /** Resolves when all that the listeners started has ended. */
  run(...details: Arguments): Promise<void>
  readonly size: number
}

export function createHook<Arguments extends unknown[] = []>(): Hook<Arguments> {
  const listeners = new Set<(...details: Arguments) => unknown>()

  function attempt(listener: (...details: Arguments) => unknown, details: Arguments): unknown {
    try {
      return listener(...details)
    } catch (error) {
      console.error(error)
      return undefined
    }
  }

  return {
    add(listener) {
      listeners.add(listener)
      return () => listeners.delete(listener)
    },
    call(...details) {
      for (const listener of [...listeners]) attempt(listener, details)
    },
    ask: (...details) => [...listeners].toReversed().some(listener => attempt(listener, details) === true),
    async run(...details) {
      await Promise.allSettled([...listeners].map(listener => attempt(listener, details)))
    },
    get size() {
      return listeners.size
    },
  }
}
