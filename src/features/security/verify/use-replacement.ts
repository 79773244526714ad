import { fetchBindTime } from '../bind-time'

/**
 * For checks that may bind a new authenticator. The one that is bound stays in force until then, so its codes pass too:
 * only the time of binding tells whether the new one has taken its place.
 */
export function useReplacement(isReplacing: boolean) {
  let before: number | undefined

  return {
    /** To be asked before a code is sent. False when the platform can't be reached. */
    async isReady(): Promise<boolean> {
      if (isReplacing) before ??= await fetchBindTime('MFA')
      return !isReplacing || before !== undefined
    },
    /** To be asked after a right code. Nothing when the platform doesn't say; then a code can be sent again. */
    async isDone(): Promise<boolean | undefined> {
      if (!isReplacing) return true
      const now = await fetchBindTime('MFA')
      return now === undefined ? undefined : now !== before
    },
  }
}
