import { entries } from './entries'
import { keychain } from './keychain'

/** Stands here for a record in the phone's keychain; without it, what lies there is left from an earlier sign-in. */
const inKeychain = 'in the keychain'

function read(key: string): string | null {
  const text = entries.get(key)
  return text === inKeychain ? keychain.get(key) : text
}

/** The phone's key-value store: synchronous, and it keeps types. A damaged entry reads as absent. */
export const storage = {
  get<T = unknown>(key: string): T | undefined {
    const text = read(key)
    if (text === null) return undefined
    try {
      return JSON.parse(text) as T
    } catch {
      return undefined
    }
  },
  set(key: string, value: unknown): void {
    if (value === undefined) return storage.remove(key)
    const text = JSON.stringify(value)
    const isSecret = keychain.keeps(key)
    if (isSecret) keychain.set(key, text)
    entries.set(key, isSecret ? inKeychain : text)
  },
  remove(...keys: string[]): void {
    for (const key of keys) {
      entries.remove(key)
      if (keychain.keeps(key)) keychain.remove(key)
    }
  },
  keys: entries.keys,
}
