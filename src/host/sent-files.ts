import { storage } from './storage'

const key = 'sentFiles'

/** Remembers where the platform keeps a file of the user's, so that no record on the phone outlives the login with it. */
export function rememberSentFile(address: string): void {
  storage.set(key, [...(storage.get<string[]>(key) ?? []), address])
}

const sentFiles = () => new Set<unknown>(storage.get<string[]>(key))

/** The same record without the photographs and documents in it. */
export function withoutSentFiles<Record>(record: Record, sent = sentFiles()): Record | undefined {
  const rest = JSON.stringify(record, (_field, value: unknown) => {
    if (Array.isArray(value)) return value.filter(one => !sent.has(one))
    return sent.has(value) ? undefined : value
  })
  return rest === undefined ? undefined : (JSON.parse(rest) as Record)
}

/** Half-filled applications stay for their owner, but not the photographs and documents in them. */
export function forgetSentFiles(): void {
  const sent = sentFiles()
  storage.remove(key)
  if (sent.size === 0) return
  for (const name of storage.keys()) {
    const record = storage.get(name)
    const rest = withoutSentFiles(record, sent)
    if (JSON.stringify(rest) !== JSON.stringify(record)) storage.set(name, rest)
  }
}
