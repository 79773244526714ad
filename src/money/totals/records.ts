import type { Figure } from '@/lib/decimal'

/** What the user's assets have earned or lost in a period. Money that was moved or traded is neither. */
export interface AssetChange {
  incrementAmount: Figure
  /** A fraction: 0.05 is five percent. */
  increaseRate: Figure
}

/** What the assets in question are worth together. */
interface Worth {
  amount: Figure
  /**
   * How much of each coin there is.
   * @told
   */
  symbolAmounts?: Record<string, Figure>
}

interface AssetQuestion {
  /** 0 all accounts, 1 funds, 2 contracts, 3 and 4 US and HK stocks, 15 one coin, 16 currencies. */
  assetType: number
  /** The currency of the answer. */
  convertCoin: string
}

declare module '@/api/operations' {
  interface Operations {
    amount: {
      sends: AssetQuestion & { symbol?: string }
      gives: Worth | null
    }
    increaseRate: { sends: AssetQuestion & { recordType: string }; gives: AssetChange | null }
  }
}
