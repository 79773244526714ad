import { onScopeDispose } from 'vue'

/** Gives an answer only when no newer question was asked meanwhile and the page is still open. */
export function useLatest() {
  let newest = 0
  onScopeDispose(() => (newest = Number.NaN))
  return async function latest<Result>(ask: Promise<Result>): Promise<{ answer: Result } | undefined> {
    const mine = ++newest
    const answer = await ask
    return mine === newest ? { answer } : undefined
  }
}
