type Order = 'asc' | 'desc'

/** A sorted copy. Texts that are numbers compare as numbers, and elements without a value come last. */
export function sortByKey<T extends object>(list: readonly T[], key: keyof T, order: Order = 'asc'): T[] {
  const direction = order === 'asc' ? 1 : -1
  return [...list].sort((a, b) => {
    const isMissing = [a[key] == null, b[key] == null]
    if (isMissing[0] || isMissing[1]) return Number(isMissing[0]) - Number(isMissing[1])
    return direction * compare(readSortable(a[key]), readSortable(b[key]))
  })
}

function readSortable(value: unknown): number | string {
  if (typeof value !== 'string') return Number(value)
  return Number.isNaN(Number(value)) ? value : Number.parseFloat(value)
}

function compare(a: number | string, b: number | string): number {
  if (a < b) return -1
  return a > b ? 1 : 0
}
