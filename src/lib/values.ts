export function safeParseJSON(text: string | null | undefined, label = ''): unknown {
  if (!text || text === 'undefined') return null
  try {
    return JSON.parse(text)
  } catch (error) {
    console.error(label, error, text)
    return null
  }
}

/** A record, also one that travelled as its JSON text; undefined for all else. Its fields may be missing. */
export function readRecord<Shape extends object = object>(value: unknown): Partial<Shape> | undefined {
  try {
    const record: unknown = typeof value === 'string' ? JSON.parse(value) : value
    return typeof record === 'object' && record !== null ? record : undefined
  } catch {
    return undefined
  }
}

/** Whether a record holds more than empty fields and zeros. */
export const saysAnything = (record: object | undefined): boolean =>
  Object.values(record ?? {}).some(value => Boolean(value) && Number(value) !== 0)
