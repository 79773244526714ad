/** Reads a switch that may have travelled as a text or a number. */
export function toBoolean(value: unknown, fallback = true): boolean {
  if (typeof value === 'boolean') return value
  if (typeof value === 'number') return value !== 0
  if (typeof value !== 'string') return fallback
  const text = value.toLowerCase()
  if (text === 'true' || text === '1') return true
  return text === 'false' || text === '0' ? false : fallback
}

/** The page option `fiat`, which means yes when it is missing. */
export const parseFiat = (value: unknown): boolean => toBoolean(value)

export function safeParseJSON(text: string | null | undefined, label = ''): unknown {
  if (!text || text === 'undefined') return null
  try {
    return JSON.parse(text)
  } catch (error) {
    console.error(label, error, text)
    return null
  }
}

/** Reads a text with commas; "--" and anything unreadable are 0. */
export function parseFormattedNumber(text: string | null | undefined): number {
  return Number(text?.replaceAll(',', '')) || 0
}

/** Reads the number a text begins with, commas or not. */
export function thousandsToNumber(value: number | string | null | undefined): number {
  return typeof value === 'number' ? value : Number.parseFloat(value?.replaceAll(',', '') ?? '') || 0
}

/** The kind of device that requests name. */
export const getDeviceType = () => 'DEVICE_MOBILE'
