import { computed } from 'vue'
import { $api, rowsOf } from '@/api'
import { usePage } from '@/host/page'
import { useLoaded } from '@/kit/loaded'
import { readReward } from '@/money/coupons/reward'

/** More than anybody has, so that one page holds them all. */
const pageSize = 21784

/** The coupon for goods that a link names. Only the platform's own record says what it is for. */
export function useGoods() {
  const { id = '' } = usePage().options
  const coupons = useLoaded((_, options) => $api.userCouponList({ pageNum: 1, pageSize }, options))
  const coupon = computed(() => {
    const row = rowsOf(coupons.answer.value).find(one => String(one.id) === id && one.type === 'GOODS')
    return row && readReward(row)
  })
  return { coupons, coupon, canRedeem: computed(() => coupon.value?.state === 'free' && coupon.value.isUnlocked) }
}
