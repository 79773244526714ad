import type { Figure } from '@/lib/decimal'

/** Where a coin comes in for the user, on one network. */
export interface DepositAddress {
  address: string
  /** Must be sent along where the network uses one; else empty. */
  memo: string
  /** The least that may come in. */
  minAmount: Figure
}

declare module '@/api/operations' {
  interface Operations {
    getWalletAddress: {
      /** Another user's address is for whoever was asked for money by them; no login is needed. */
      sends: { symbol: string; network: string; uid?: string; cuid?: string; isReceive?: 1 }
      gives: DepositAddress
    }
  }
}
