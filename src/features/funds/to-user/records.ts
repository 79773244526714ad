import type { FoundUser } from '@/money/payees/records'

/** What pays another user; beside it travels only the PIN, as it was encrypted. */
export interface InternalTransferRequest {
  /** The payee's e-mail, or the user id: the other one is empty. */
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
    payee: FoundUser
    /** How a transfer to another user ended. */
    sentToUser: { payee: FoundUser; amount: string; symbol: string; problem?: string }
  }
}
