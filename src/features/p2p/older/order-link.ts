/** The order's number, alone or in the record that older links carry. */
export function orderNumberIn({ orderNo, item }: Record<string, string | undefined>): string {
  if (orderNo) return orderNo
  try {
    const record: unknown = JSON.parse(item ?? '')
    const number = (record as { orderNo?: unknown } | null)?.orderNo
    return typeof number === 'string' ? number : ''
  } catch {
    return ''
  }
}
