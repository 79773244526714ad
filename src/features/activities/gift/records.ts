export interface GrantedCoupon {
  couponId: string
  /** In the platform's own words: "体验金券" trial funds, "包赔券" money back after a loss. */
  couponType?: string
  /** Names the market: "股票" stocks, "合约" contracts. */
  couponName?: string
  amount?: string
  applicableRange?: string
  /** In milliseconds. */
  startTime?: number
  endTime?: number
}

export interface Welcome {
  success?: boolean
  couponList?: GrantedCoupon[]
  isAuthenticated?: boolean
  hasReceivedReward?: boolean
  authInfoUsedByOther?: boolean
  authReceivedByOther?: boolean
  /** The other account of the same person, as much of it as the platform tells. */
  accountInfo?: { email?: string }
  message?: string
}

declare module '@/api/operations' {
  interface Operations {
    checkUserIsFreshman: { sends: object; gives: { beFreshman?: boolean } | null }
    /** These answer with the record alone. */
    receiveReward: { sends: { uid: string }; gives: Welcome }
    receiveReward1: { sends: { uid: string }; gives: Welcome }
  }
}

declare module '@/kit/hand-over' {
  interface HandedRecords {
    grantedCoupons: GrantedCoupon[]
  }
}
