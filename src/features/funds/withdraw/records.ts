import type { Figure } from '@/lib/decimal'
import type { InternalTransferRequest } from '../to-user/records'

/** What sends a coin to an address on a blockchain; beside it travels only the PIN, as it was encrypted. */
export interface WithdrawalOrder {
  withdrawType: 2
  symbol: string
  network: string
  address: string
  /** Tells the receiver's platform whose the coins are; empty where none is needed. */
  memo: string
  /** Leaves the account. The fee is taken out of it. */
  amount: string
  /** As the platform named it for exactly this network, address and amount. */
  fee: string
  symbolIcon: string
  networkIcon: string
}

export interface WithdrawDraft extends WithdrawalOrder {
  /** How many minutes the network takes; nothing when the platform doesn't say. */
  minutes?: number
}

/** The fee is also asked before there is an address or an amount: 1 stands in for each. */
interface TermsRequest {
  withdrawType: 2
  symbol: string
  network: string
  address: string | 1
  amount: string | 1
}

export interface WithdrawLimit {
  minWithdrawAmount: Figure
  maxWithdrawAmount: Figure
}

declare module '@/api/operations' {
  interface Operations {
    getWithdrawLimit: { sends: { symbol: string; withdrawType: 2 }; gives: WithdrawLimit }
    getWithdrawFee: { sends: TermsRequest; gives: Figure }
    /** Decimals of an amount. */
    getWithDrawPrecision: { sends: TermsRequest; gives: number }
    withdrawCheck: { sends: { amount: string }; gives: null }
    /** To a blockchain or to another user. */
    withdraw: {
      sends: (WithdrawalOrder | InternalTransferRequest) & { tradePass: string }
      gives: { transactionId: string } | null
    }
  }
}

declare module '@/kit/hand-over' {
  interface HandedRecords {
    /** Taken once, to be confirmed and sent. */
    withdraw: WithdrawDraft
    /** The last one that was sent; the address book can save its address. */
    sentWithdrawal: WithdrawDraft & { transactionId: string }
  }
}
