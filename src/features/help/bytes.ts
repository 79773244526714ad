const units = ['KB', 'MB', 'GB']

/** 1536 bytes read 1.50 KB. */
export function formatBytes(bytes: number | undefined): string {
  if (bytes === undefined) return '--'
  if (bytes < 1024) return `${bytes} B`
  const place = Math.min(units.length, Math.floor(Math.log2(bytes) / 10))
  return `${(bytes / 1024 ** place).toFixed(2)} ${units[place - 1]}`
}
