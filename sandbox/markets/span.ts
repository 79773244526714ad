/** What happened to a price over some time. */
export interface Span {
  open: number
  high: number
  low: number
  close: number
  /** Units that changed hands. */
  volume: number
}

export function join(before: Span | undefined, after: Span): Span {
  if (!before) return after
  return {
    open: before.open,
    high: Math.max(before.high, after.high),
    low: Math.min(before.low, after.low),
    close: after.close,
    volume: before.volume + after.volume,
  }
}
