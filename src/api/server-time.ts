let offset: number | undefined

/** Replies carry the server's time in whole seconds; half a second is the best guess within one. */
export function learnServerTime(date: string | null): void {
  const time = date ? Date.parse(date) : Number.NaN
  if (!Number.isNaN(time)) offset = time + 500 - Date.now()
}

/** Until something was answered, the phone's clock is the only one, and that may be wrong by days. */
export const isServerTimeKnown = (): boolean => offset !== undefined

/** The platform's time, for quotes and countdowns, whatever the phone's clock says. */
export const serverNow = () => Date.now() + (Math.abs(offset ?? 0) < 1000 ? 0 : (offset ?? 0))
