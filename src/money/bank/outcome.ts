export type BankOutcome = 'done' | 'waiting' | 'failed'

/**
 * What became of a transfer, a payment or an exchange that the bank has taken, by its own word. Any other word, or none,
 * leaves it on its way.
 */
export function outcomeOf(result: { status?: string } | null | undefined): BankOutcome {
  if (result?.status === 'REJECTED') return 'failed'
  return result?.status === 'POSTED' || result?.status === 'ACCEPTED' ? 'done' : 'waiting'
}
