import { reactive } from 'vue'
import type { RequestOptions } from '@/api'
import { patience } from '@/host/http'

/** Gives the answer, whenever it comes, and calls `late` when that takes too long. */
export async function waitFor<Answer>(answer: Promise<Answer>, late: () => void): Promise<Answer> {
  const timer = setTimeout(late, patience)
  try {
    return await answer
  } finally {
    clearTimeout(timer)
  }
}

/**
 * Options that all requests of one change share: what has no answer in time counts as lost, and nothing is sent after the
 * user has heard that nobody knows.
 */
export function inTime(): RequestOptions & { signal: AbortSignal } {
  const ending = new AbortController()
  setTimeout(() => ending.abort(new DOMException('No answer in time', 'TimeoutError')), patience)
  return { signal: ending.signal }
}

/** Tells of which things a change is under way. Each is free again once there is an answer, or when that is late. */
export function createTurns<Key>() {
  const taken = reactive(new Map<Key, symbol>())
  return {
    isTaken: (key: Key): boolean => taken.has(key),
    freeAll: () => taken.clear(),
    async take<Answer>(key: Key, send: () => Promise<Answer>, late?: () => void): Promise<Answer> {
      const turn = Symbol()
      taken.set(key, turn)
      // A late answer to one change doesn't end the next.
      const free = () => void (taken.get(key) === turn && taken.delete(key))
      try {
        return await waitFor(send(), () => {
          free()
          late?.()
        })
      } finally {
        free()
      }
    },
  }
}
