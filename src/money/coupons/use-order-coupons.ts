import { computed } from 'vue'
import { $api, rowsOf, serverNow } from '@/api'
import { useLoaded } from '@/kit/loaded'
import { type CouponMarket, marketTypes, readOrderCoupon } from './order-coupon'

/** More than anybody has, so that one page holds them all. */
const pageSize = 21784

/** The coupons that the user's next order in a market can carry. */
export function useOrderCoupons(market: CouponMarket) {
  const query = { pageNum: 1, pageSize, marketType: marketTypes[market], status: 0, isUnlock: true }
  const found = useLoaded((_, options) => $api.userCouponList(query, options))
  return {
    ...found,
    market,
    coupons: computed(() => {
      const now = serverNow()
      return rowsOf(found.answer.value).flatMap(row => readOrderCoupon(row, market, now) ?? [])
    }),
  }
}

export type OrderCoupons = ReturnType<typeof useOrderCoupons>
