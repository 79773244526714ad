import type { Payee } from '@/money/payees/records'

/** What pays another user; beside it travels only the PIN, as it was encrypted. */
export interface InternalTransferRequest {
  /** The payee's e-mail, or the user id, as the payer entered it: the other one is empty. */
  token: string
  destinationFrontUid: string
  amount: string
  memo: string
  symbol: string
  withdrawType: 3
  network: null
  address: null
  fee: 0
}

declare module '@/kit/hand-over' {
  interface HandedRecords {
    /** The user whom the payer has found. */
    payee: Payee
    /** How a transfer to another user ended. */
    sentToUser: { payee: Payee; amount: string; symbol: string; problem?: string }
  }
}
