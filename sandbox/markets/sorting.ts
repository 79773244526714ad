import { textOf } from '../frame/index.ts'

/** Rows by a figure or text, up or down; any other direction leaves them as they are. */
export function sortRows<Row>(rows: Row[], key: (row: Row) => number | string, direction: unknown): Row[] {
  const sign = { asc: 1, desc: -1 }[textOf(direction)]
  if (!sign) return rows
  return [...rows].sort((a, b) => {
    const [first, second] = [key(a), key(b)]
    const order = typeof first === 'string' ? first.localeCompare(String(second)) : first - Number(second)
    return order * sign
  })
}
