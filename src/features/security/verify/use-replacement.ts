import { fetchBindTime } from '../bind-time'

/**
 * For checks that may bind a new authenticator. The one that is bound stays in force until then, so its codes pass too:
 * only the time of binding tells whether the new one has taken its place.
 */
export function useReplacement(isReplacing: boolean) {
  let before: number | undefined

  return {
    /** To be awaited before a code is sent. */
    async begin(): Promise<void> {
      if (isReplacing) before ??= await fetchBindTime('MFA')
    },
    /** To be asked after a right code. Nothing when the platform doesn't say: then neither entry may be deleted yet. */
    async isDone(): Promise<boolean | undefined> {
      if (!isReplacing) return true
      const now = await fetchBindTime('MFA')
      return now && before !== undefined ? now !== before : undefined
    },
  }
}
