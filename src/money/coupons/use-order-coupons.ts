import { computed, onScopeDispose } from 'vue'
import { $api, rowsOf, serverNow } from '@/api'
import { useLoaded } from '@/kit/loaded'
import { useMeant } from '@/kit/meant'
import { sessionEnd } from '@/store/session-life'
import { type CouponMarket, marketTypes, isGift, type OrderCoupon, readOrderCoupon } from './order-coupon'

/** More than anybody has, so that one page holds them all. */
const pageSize = 21784

/** The coupons that the user's next order in a market can carry, and the one that it does. */
export function useOrderCoupons(market: CouponMarket) {
  const query = { pageNum: 1, pageSize, marketType: marketTypes[market], status: 0, isUnlock: true }
  const found = useLoaded((_, options) => $api.userCouponList(query, options))
  const coupons = computed(() => {
    const now = serverNow()
    return rowsOf(found.answer.value).flatMap(row => readOrderCoupon(row, market, now) ?? [])
  })
  const choice = useMeant(() => found.answer.value && coupons.value, 'id', { usual: () => undefined })
  onScopeDispose(sessionEnd.add(() => (choice.key.value = undefined)))
  return {
    ...found,
    market,
    coupons,
    /** Free shares that wait to be taken. */
    hasGift: computed(() => rowsOf(found.answer.value).some(row => isGift(row, serverNow()))),
    coupon: computed({
      get: () => choice.chosen.value,
      set: (wanted: OrderCoupon | undefined) => (choice.key.value = wanted?.id),
    }),
    /** The chosen one was used elsewhere or has run out: nothing is ordered without it before the user has said so. */
    isGone: choice.isGone,
  }
}

export type OrderCoupons = ReturnType<typeof useOrderCoupons>
