declare module '@/api/operations' {
  interface Operations {
    /** `phone` as it was typed, and apart from it the country's code without its plus. */
    useGoodsCoupon: {
      sends: { userCouponId: string; address: string; name: string; phone: string; phoneCode: string }
      gives: null
    }
  }
}

export {}
