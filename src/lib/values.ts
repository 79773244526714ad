/** Reads a switch that may have travelled as a text or a number. */
export function toBoolean(value: unknown, fallback = true): boolean {
  if (typeof value === 'boolean') return value
  if (typeof value === 'number') return value !== 0
  if (typeof value !== 'string') return fallback
  const text = value.toLowerCase()
  if (text === 'true' || text === '1') return true
  return text === 'false' || text === '0' ? false : fallback
}

export function safeParseJSON(text: string | null | undefined, label = ''): unknown {
  if (!text || text === 'undefined') return null
  try {
    return JSON.parse(text)
  } catch (error) {
    console.error(label, error, text)
    return null
  }
}
