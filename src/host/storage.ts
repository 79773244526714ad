/** The phone's key-value store: synchronous, and it keeps types. A damaged entry reads as absent. */
export const storage = {
  get<T = unknown>(key: string): T | undefined {
    const text = localStorage.getItem(key)
    if (text === null) return undefined
    try {
      return JSON.parse(text) as T
    } catch {
      return undefined
    }
  },
  set(key: string, value: unknown): void {
    if (value === undefined) localStorage.removeItem(key)
    else localStorage.setItem(key, JSON.stringify(value))
  },
  remove(...keys: string[]): void {
    for (const key of keys) localStorage.removeItem(key)
  },
  keys(): string[] {
    return Object.keys(localStorage)
  },
}
