import { readRecord } from '@/lib/values'

/** Which order a page is about. Whoever opens it may hand a whole record on: only its numbers are believed. */
export function readOrderIds(item = ''): { id: string; contractId?: string } {
  const { id = '', contractId } = readRecord<{ id: unknown; contractId: unknown }>(item) ?? {}
  return { id: String(id), contractId: contractId === undefined ? undefined : String(contractId) }
}
