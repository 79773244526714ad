import { readRecord } from '@/lib/values'

/** The order's number, alone or in the record that older links carry. */
export function orderNumberIn({ orderNo, item }: Record<string, string | undefined>): string {
  if (orderNo) return orderNo
  const number = readRecord<{ orderNo: unknown }>(item)?.orderNo
  return typeof number === 'string' ? number : ''
}
