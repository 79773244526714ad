/** A statement's months, "2026-01" to "2026-03", in seconds on the phone's clock: from the first day to the last, whole. */
export function monthRange(first: string, last: string): { beginTime: number; endTime: number } | undefined {
  const [from, until] = [first, last].map(month => month.split('-').map(Number) as [number, number])
  if (!from?.[1] || !until?.[1] || first > last) return undefined
  return {
    beginTime: new Date(from[0], from[1] - 1, 1, 0, 0, 1).getTime() / 1000,
    endTime: new Date(until[0], until[1], 0, 23, 59, 59).getTime() / 1000,
  }
}

export const monthOf = (time: Date): string => `${time.getFullYear()}-${String(time.getMonth() + 1).padStart(2, '0')}`
