type Use = { sends: { userCouponId: string }; gives: null }

declare module '@/api/operations' {
  interface Operations {
    /** 200 when the shares are there, 7777 when they come as soon as their market opens. */
    useStockCoupon: Use
    useCaseCoupon: Use
    useFeeCoupon: Use
  }
}

export {}
