/** Which order a page is about. Whoever opens it may hand a whole record on: only its numbers are believed. */
export function readOrderIds(item = ''): { id: string; contractId?: string } {
  try {
    const { id = '', contractId } = JSON.parse(item) as { id?: unknown; contractId?: unknown }
    return { id: String(id), contractId: contractId === undefined ? undefined : String(contractId) }
  } catch {
    return { id: '' }
  }
}
