import type { BankTransferResult } from './transfer-records'

export type TransferOutcome = 'done' | 'waiting' | 'failed'

/** What became of a transfer that the bank has taken; without a word about it, it is still on its way. */
export function outcomeOf(result: BankTransferResult | undefined): TransferOutcome {
  if (result?.status === 'REJECTED') return 'failed'
  return result?.status === 'POSTED' || result?.status === 'ACCEPTED' ? 'done' : 'waiting'
}
