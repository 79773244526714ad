let offset = 0

/** Replies carry the server's time in whole seconds; half a second is the best guess within one. */
export function learnServerTime(date: string | null): void {
  const time = date ? Date.parse(date) : Number.NaN
  if (!Number.isNaN(time)) offset = time + 500 - Date.now()
}

/** The platform's time, for quotes and countdowns, whatever the phone's clock says. */
export const serverNow = () => Date.now() + (Math.abs(offset) < 1000 ? 0 : offset)
