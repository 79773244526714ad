/** What the browser would not take, because its storage is full or forbidden: it lasts as long as the app is open. */
const unsaved = new Map<string, string>()

/** Browsers that forbid storage throw at every touch of it. */
function tryStorage<Result>(use: (storage: Storage) => Result): Result | undefined {
  try {
    return use(localStorage)
  } catch {
    return undefined
  }
}

/** As this tab found or left them. Every tab of a browser writes to the same storage. */
const watched = new Map<string, string | null>()
const note = (key: string, text: string | null) => watched.has(key) && watched.set(key, text)

/** The browser's storage of texts. It never throws, and never gives an older text than the one that was set last. */
export const entries = {
  get: (key: string) => unsaved.get(key) ?? tryStorage(storage => storage.getItem(key)) ?? null,
  set(key: string, text: string): void {
    const save = () => tryStorage(storage => (storage.setItem(key, text), true))
    unsaved.delete(key)
    if (!save()) {
      entries.remove(key)
      if (!save()) unsaved.set(key, text)
    }
    note(key, text)
  },
  remove(key: string): void {
    note(key, null)
    unsaved.delete(key)
    tryStorage(storage => storage.removeItem(key))
  },
  /** From now on `isReplaced` tells when another tab has changed it. */
  watch: (key: string) => void watched.set(key, entries.get(key)),
  isReplaced: (key: string) => watched.has(key) && watched.get(key) !== entries.get(key),
  keys: () => [...new Set([...unsaved.keys(), ...(tryStorage(Object.keys) ?? [])])],
}
