import { storage } from './storage'

const key = 'sentFiles'

/** Remembers where the platform keeps a file of the user's, so that no record on the phone outlives the login with it. */
export function rememberSentFile(address: string): void {
  storage.set(key, [...(storage.get<string[]>(key) ?? []), address])
}

/** Half-filled applications stay for their owner, but not the photographs and documents in them. */
export function forgetSentFiles(): void {
  const sent = new Set<unknown>(storage.get<string[]>(key))
  storage.remove(key)
  if (sent.size === 0) return
  const leaveOut = (_field: string, value: unknown) => {
    if (Array.isArray(value)) return value.filter(one => !sent.has(one))
    return sent.has(value) ? undefined : value
  }
  for (const name of storage.keys()) {
    const record = storage.get(name)
    const rest = JSON.stringify(record, leaveOut)
    if (rest !== JSON.stringify(record)) storage.set(name, rest && JSON.parse(rest))
  }
}
