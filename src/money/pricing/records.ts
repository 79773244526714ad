/** A currency in which the user can read prices. */
export interface PricingCoin {
  id: number | string
  name: string
  fiat: boolean
  symbol: string
  images: string
}

declare module '@/api/operations' {
  interface Operations {
    getCoinList: {
      sends: { pageNum?: number; pageSize?: number; fiat?: boolean; hideZeroAsset?: boolean }
      gives: PricingCoin[]
    }
  }
}
