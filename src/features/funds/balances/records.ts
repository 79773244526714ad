import type { Figure } from '@/lib/decimal'

/** For what a part of a balance is set aside. */
export type FreezeCategory =
  | 'STOCK_FREEZE'
  | 'P2P_FREEZE'
  | 'WITHDRAW_FREEZE'
  | 'FLASH_FREEZE'
  | 'CONTRACT_FREEZE'
  | 'RAIL_FREEZE'
  | 'TRANSFER_FREEZE'
  | 'OTHER_FREEZE'

export interface FrozenPart {
  /** The platform may know more than the app. */
  category: FreezeCategory | (string & {})
  amount: Figure
}

declare module '@/api/operations' {
  interface Operations {
    querySymbolFreezeDetail: { sends: { symbol: string }; gives: { breakdown?: (FrozenPart | null)[] } | null }
  }
}
